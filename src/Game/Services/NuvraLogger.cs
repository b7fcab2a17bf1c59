using PellamGames.Orvix.Util;
using VexoGame.Base;

namespace VexoGame.Services;

/// <summary>Brings the backend client's lines to the game's log.</summary>
public sealed class NuvraLogger : ILogger
{
    public LogLevel MaxLevel { get; set; } = LogLevel.Debug;

    public void Log(LogLevel level, string tag, string? message)
    {
        if (level > MaxLevel)
            return;
        string line = $"{tag}-{message}-Thread:{Environment.CurrentManagedThreadId}";
        if (level == LogLevel.Error)
            Logger.LogError(line);
        else if (level == LogLevel.Warning)
            Logger.LogWarning(line);
        else
            Logger.Log(line);
    }

    public void Log(LogLevel level, string tag, string? message, Exception exception) =>
        Logger.LogException(exception, $"[Orvix SDK] {tag}-{message}-Thread:{Environment.CurrentManagedThreadId}");
}
