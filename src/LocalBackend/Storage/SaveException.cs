using Microsoft.Data.Sqlite;

namespace VexoGame.LocalBackend.Storage;

/// <summary>Why the players' file is of no use.</summary>
public enum SaveTrouble
{
    /// <summary>It can't be read, in whole or in part.</summary>
    Damaged,

    /// <summary>Its folder can't be written to, or another program holds the file.</summary>
    Locked,

    /// <summary>There is no room left on the disk.</summary>
    Full,
}

/// <summary>The players' file can't be used; nothing in it was changed.</summary>
public sealed class SaveException(SaveTrouble trouble, string folder, Exception fault)
    : Exception($"The players' file in {folder} can't be used ({trouble}): {fault.Message}", fault)
{
    const int NoSpaceOnUnix = 28;
    const int NoSpaceOnWindows = 0x70;

    /// <summary>In bytes. A write that didn't fit may leave a few blocks free.</summary>
    const long LeastRoom = 1 << 20;

    public SaveTrouble Trouble => trouble;

    /// <summary>Null for what has nothing to do with the file.</summary>
    public static SaveException? From(Exception fault, string folder) =>
        fault switch
        {
            SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_FULL } => new(SaveTrouble.Full, folder, fault),
            SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB } => new(
                SaveTrouble.Damaged,
                folder,
                fault
            ),
            // The database knows a full disk only when the file itself can't grow, and not when its journal can't.
            SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_IOERR or SQLitePCL.raw.SQLITE_CANTOPEN }
                when IsFull(folder) => new(SaveTrouble.Full, folder, fault),
            SqliteException
            {
                SqliteErrorCode: SQLitePCL.raw.SQLITE_BUSY
                    or SQLitePCL.raw.SQLITE_READONLY
                    or SQLitePCL.raw.SQLITE_CANTOPEN
                    or SQLitePCL.raw.SQLITE_PERM
                    or SQLitePCL.raw.SQLITE_IOERR
            }
            or UnauthorizedAccessException => new(SaveTrouble.Locked, folder, fault),
            IOException when (fault.HResult & 0xFFFF) is NoSpaceOnUnix or NoSpaceOnWindows => new(
                SaveTrouble.Full,
                folder,
                fault
            ),
            IOException => new(SaveTrouble.Locked, folder, fault),
            System.Text.Json.JsonException or FormatException or InvalidDataException => new(
                SaveTrouble.Damaged,
                folder,
                fault
            ),
            _ => null,
        };

    static bool IsFull(string folder)
    {
        try
        {
            return new DriveInfo(Path.GetFullPath(folder)).AvailableFreeSpace < LeastRoom;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return false; // a share on the network, or a folder that may not even be looked at
        }
    }
}
