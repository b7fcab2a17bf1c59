using System.Collections;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>Whether and how the realtime channel is used.</summary>
public sealed class RealtimeConfig
{
    public bool Enabled { get; set; } = true;

    /// <summary>Leaves out servers without them, which may be all that a backend for tests has.</summary>
    public bool UseSecureWebsockets { get; set; } = true;

    public static RealtimeConfig ParseRealtimeConfigeConfig(IDictionary data, string key) =>
        HelperUtil.GetMap(data, key) is { } map
            ? new()
            {
                Enabled = HelperUtil.GetBoolean(map, "Enabled"),
                UseSecureWebsockets = HelperUtil.GetBoolean(map, "UseSecureWebsockets"),
            }
            : new();
}

/// <summary>What becomes of notifications once they are dispatched.</summary>
public sealed class NotificationsConfiguration
{
    /// <summary>Dispatched notifications are deleted on the backend.</summary>
    public bool AutoManageNotifications { get; set; } = true;

    public static NotificationsConfiguration ParseNotificationsConfig(IDictionary data, string key) =>
        HelperUtil.GetMap(data, key) is { } map
            ? new() { AutoManageNotifications = HelperUtil.GetBoolean(map, "AutoManageNotifications") }
            : new();
}

/// <summary>How many files are synchronised at once.</summary>
public sealed class FileSyncConfiguration
{
    public int MaxConcurrentSyncs { get; set; } = 4;
}

/// <summary>Where synchronised files lie, and how many move at once.</summary>
public sealed class FileSystemConfiguration
{
    public bool FileSystemEnabled { get; set; }
    public string? SyncHomeDirectory { get; set; } = "./FileSystem_Home";
    public int MaxConcurrentFileDownloads { get; set; } = 4;
    public int MaxConcurrentFileUploads { get; set; } = 4;
}

/// <summary>Where stored files are kept on this machine.</summary>
public sealed class FileStorageConfiguration
{
    public bool FileStorageEnabled { get; set; }
    public string? SyncHomeDirectory { get; set; } = "./FileStorage_Home";
    public int MaxConcurrentSyncs { get; set; } = 4;

    public static FileStorageConfiguration ParseStorageConfig(IDictionary data, string key) =>
        HelperUtil.GetMap(data, key) is { } map
            ? new()
            {
                FileStorageEnabled = HelperUtil.GetBoolean(map, "FileSyncEnabled"),
                SyncHomeDirectory = HelperUtil.GetString(map, "SyncHomeDirectory"),
                MaxConcurrentSyncs = (int)HelperUtil.GetInt64(map, "MaxConcurrentSyncs"),
            }
            : new();
}

/// <summary>Where crash reports are kept, and how they are sent.</summary>
public sealed class CrashDumpConfiguration
{
    public int MaxConcurrentFileDownloads { get; set; } = 4;
    public int MaxUploadChunkSize { get; set; } = 16384;
    public string CrashFileDownloadDirectory { get; set; } = "./CrashDump_Home";
}
