using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace VexoGame.Base;

/// <summary>What a log line tells of a failed backend request.</summary>
public interface IErrorInfo
{
    string? Name { get; }
    string? Message { get; }
    int StatusCode { get; }
    Exception? Exception { get; }
}

/// <summary>
/// The one logging facade: callers on any thread enqueue, one background thread writes.
/// Messages begin with their source in square brackets and never hold a secret.
/// </summary>
public sealed class Logger
{
    /// <summary>How much a record matters, the worst first.</summary>
    public enum LogLevel
    {
        Off,
        Critical,
        Error,
        Warning,
        Debug,
        All,
    }

    /// <summary>One record, as queued and as listeners see it.</summary>
    public readonly record struct LogDescriptor(
        int Index,
        long TimeMs,
        LogLevel LogLevel,
        Exception? Exception,
        IErrorInfo? OrvixErrorInfo,
        object? Message,
        object? Context,
        string? RequestId,
        string? ProcessId,
        IReadOnlyDictionary<string, object?>? Payload
    )
    {
        public string? ContextAsString => Context as string ?? Context?.GetType().Name;

        public override string ToString()
        {
            var text = new StringBuilder().Append(
                CultureInfo.InvariantCulture,
                $"[{TimeMs / 1000f:0.000}][{LogLevel}] {Message}"
            );
            if (OrvixErrorInfo is { } info)
                text.Append($"\nName: {info.Name}\nMessage:{info.Message}\nStatusCode:{info.StatusCode}\n");
            if (Exception != null)
                text.Append($"\nException: {Exception.Message}\nStack Trace:{Exception.StackTrace}");
            if (Context != null)
                text.Append($" [Context: {ContextAsString}]");
            if (Payload != null)
                text.Append($"\nPayload: {Json.Encode(Payload)}");
            if (ProcessId != null)
                text.Append($" [ProcessId: {ProcessId}]");
            if (RequestId != null)
                text.Append($" [RequestId: {RequestId}]");
            return text.Replace("\n", Environment.NewLine).ToString();
        }
    }

    /// <summary>Hears of every record that is written.</summary>
    public delegate void LoggerListenerHandler(LogDescriptor record);

    const int kLogsTailCount = 100;
    const int kLastErrorsCount = 30;

    public static readonly ConsoleColor[] Colors =
    [
        ConsoleColor.Black,
        ConsoleColor.Magenta,
        ConsoleColor.Red,
        ConsoleColor.Yellow,
        ConsoleColor.Blue,
        ConsoleColor.White,
    ];

    static readonly ConcurrentQueue<LogDescriptor> _lastLogsErrors = new();
    static readonly TimeSpan _longestEnd = TimeSpan.FromSeconds(1);
    static Logger? _instance;
    static volatile bool _hasLostConsole;

    /// <summary>The least important level that is written; tools want to be quiet.</summary>
    public static LogLevel Threshold { get; set; } = LogLevel.All;

    readonly ConcurrentQueue<LogDescriptor> _logsQueue = new();
    readonly AutoResetEvent _queueSignal = new(false);
    readonly Stopwatch _stopwatch = Stopwatch.StartNew();
    readonly Thread _loggingThread;
    int _logsCount;
    volatile bool _stopSignal;

    Logger()
    {
        _loggingThread = new Thread(WriteLoop) { IsBackground = true, Name = "Logger" };
        _loggingThread.Start();
    }

    /// <summary>Sees every record when it is written, on the logging thread.</summary>
    public static event LoggerListenerHandler? Listener;

    /// <summary>The latest errors, the oldest first. They stay when the log ends, since a crash may end it.</summary>
    public static IReadOnlyCollection<LogDescriptor> LastErrors => _lastLogsErrors;

    public static void Setup()
    {
        Clean();
        _hasLostConsole = false;
        _lastLogsErrors.Clear();
        _instance = new Logger();
    }

    /// <summary>Writes what is pending and stops.</summary>
    public static void Clean()
    {
        if (Interlocked.Exchange(ref _instance, null) is not { } logger)
            return;
        logger._stopSignal = true;
        logger._queueSignal.Set();
        if (!logger._loggingThread.Join(_longestEnd))
            _hasLostConsole = true; // the terminal was told to wait
    }

    /// <summary>A line for whoever reads the console. Its terminal may be gone, or the disk full that it goes to.</summary>
    public static void Print(string? line, ConsoleColor? colour = null)
    {
        if (_hasLostConsole)
            return;
        try
        {
            if (colour is { } chosen)
                Console.ForegroundColor = chosen;
            Console.WriteLine(line);
            if (colour != null)
                Console.ResetColor();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            _hasLostConsole = true;
        }
    }

    public static void Log(
        object? message,
        object? context = null,
        IReadOnlyDictionary<string, object?>? payload = null,
        string? processId = null
    ) => Enqueue(LogLevel.Debug, message, context, payload, processId);

    public static void LogWarning(
        object? message,
        object? context = null,
        IReadOnlyDictionary<string, object?>? payload = null,
        string? processId = null,
        Exception? exception = null
    ) => Enqueue(LogLevel.Warning, message, context, payload, processId, exception);

    public static void LogError(
        object? message,
        object? context = null,
        IReadOnlyDictionary<string, object?>? payload = null,
        string? processId = null,
        Exception? exception = null
    ) => Enqueue(LogLevel.Error, message, context, payload, processId, exception);

    public static void LogException(
        Exception? exception,
        object? message = null,
        object? context = null,
        IReadOnlyDictionary<string, object?>? payload = null,
        string? processId = null
    ) => Enqueue(LogLevel.Critical, message, context, payload, processId, exception);

    public static void LogOrvixError(
        IErrorInfo? errorInfo,
        object? message = null,
        object? context = null,
        IReadOnlyDictionary<string, object?>? payload = null,
        string? processId = null
    ) => Enqueue(LogLevel.Critical, message, context, payload, processId, errorInfo?.Exception, errorInfo);

    static void Enqueue(
        LogLevel level,
        object? message,
        object? context,
        IReadOnlyDictionary<string, object?>? payload,
        string? processId,
        Exception? exception = null,
        IErrorInfo? info = null
    )
    {
        if (level > Threshold)
            return;
        if (_instance is not { } logger)
        {
            Print(message?.ToString());
            return;
        }
        int index = Interlocked.Increment(ref logger._logsCount) - 1;
        var record = new LogDescriptor(
            index,
            logger._stopwatch.ElapsedMilliseconds,
            level,
            exception,
            info,
            message,
            context,
            null,
            processId,
            payload
        );
        Keep(logger._logsQueue, record, kLogsTailCount);
        if (level < LogLevel.Warning)
            Keep(_lastLogsErrors, record, kLastErrorsCount);
        logger._queueSignal.Set();
    }

    static void Keep(ConcurrentQueue<LogDescriptor> queue, LogDescriptor record, int most)
    {
        queue.Enqueue(record);
        while (queue.Count > most)
            queue.TryDequeue(out _);
    }

    void WriteLoop()
    {
        while (true)
        {
            // Read before the queue, so that a record enqueued ahead of the stop is never left behind.
            bool stopping = _stopSignal;
            while (_logsQueue.TryDequeue(out var record))
                Write(record);
            if (stopping)
                return;
            _queueSignal.WaitOne();
        }
    }

    /// <summary>A record that can't be written, or a listener that throws, must not end the logging.</summary>
    static void Write(LogDescriptor record)
    {
        try
        {
            Print(record.ToString(), Colors[(int)record.LogLevel]);
            Listener?.Invoke(record);
        }
        catch (Exception e)
        {
            Print($"[Logger] A record could not be written: {e.Message}");
        }
    }
}
