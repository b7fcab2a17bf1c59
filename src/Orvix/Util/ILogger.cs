/*
 * Defines the logging contract, shorthands for each level, and a console writer. The shorthands
 * only choose a level and tag and pass on to Log; the console writer turns both forms of Log into
 * one text and hands it to Write, which filters, stamps and prints it. Callers on several threads
 * share one gate, because the console colour belongs to the whole process.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace PellamGames.Orvix.Util;

/// <summary>How much a line matters, the worst first.</summary>
public enum LogLevel
{
    /// <summary>
    /// The numbers carry meaning: they are compared with MaxLevel and index the colour table, so a
    /// new level needs its place in both.
    /// </summary>
    Error = 0,
    Warning = 1,
    Information = 2,
    Debug = 3,
}

/// <summary>Where the client's log lines go. No line ever holds a credential.</summary>
public interface ILogger
{
    /// <summary>The least severe level that is written.</summary>
    LogLevel MaxLevel { get; set; }

    void Log(LogLevel level, string tag, string? message);

    void Log(LogLevel level, string tag, string? message, Exception exception);
}

/// <summary>One short call for each level.</summary>
public static class LoggerExt
{
    public static void Debug(this ILogger logger, string tag, string? message) =>
        logger.Log(LogLevel.Debug, tag, message);

    /// <summary>
    /// The compiler fills in the calling member's name, which serves as the tag.
    /// </summary>
    public static void DebugMember(this ILogger logger, string? message, [CallerMemberName] string caller = "") =>
        logger.Log(LogLevel.Debug, caller, message);

    public static void Info(this ILogger logger, string tag, string? message) =>
        logger.Log(LogLevel.Information, tag, message);

    public static void Warn(this ILogger logger, string tag, string? message) =>
        logger.Log(LogLevel.Warning, tag, message);

    public static void Error(this ILogger logger, string tag, string? message) =>
        logger.Log(LogLevel.Error, tag, message);

    public static void Error(this ILogger logger, string tag, string? message, Exception exception) =>
        logger.Log(LogLevel.Error, tag, message, exception);

    public static void Error(this ILogger logger, string tag, Exception exception) =>
        logger.Log(LogLevel.Error, tag, exception.Message, exception);
}

/// <summary>Writes coloured lines to the console.</summary>
public sealed class ConsoleLogger : ILogger
{
    /// <summary>
    /// Indexed by the level's number, so the order must follow LogLevel.
    /// </summary>
    static readonly ConsoleColor[] _colors =
    [
        ConsoleColor.Red,
        ConsoleColor.Yellow,
        ConsoleColor.Blue,
        ConsoleColor.Black,
    ];

    readonly Lock _gate = new();

    public LogLevel MaxLevel { get; set; } = LogLevel.Debug;

    public void Log(LogLevel level, string tag, string? message) => Write(level, $"{tag} - {message}");

    public void Log(LogLevel level, string tag, string? message, Exception exception) =>
        Write(level, $"{tag} - {message} - {exception}");

    void Write(LogLevel level, string text)
    {
        // With MaxLevel at Warning (1), Error (0) passes and Information (2) is dropped.
        if (level > MaxLevel)
            return;
        string time = DateTime.Now.ToString("s", CultureInfo.InvariantCulture);
        lock (_gate)
        {
            // Setting, writing and restoring stay under one lock, or another thread's line could
            // take this colour or save it as the one to restore.
            var before = Console.ForegroundColor;
            Console.ForegroundColor = _colors[(int)level];
            Console.WriteLine($"{time}: {level} - {text} - Thread:{Environment.CurrentManagedThreadId}");
            Console.ForegroundColor = before;
        }
    }
}
