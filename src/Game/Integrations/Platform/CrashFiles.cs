using System.Collections.Concurrent;
using VexoGame.Base;

namespace VexoGame.Integrations.Platform;

/// <summary>Writes a text file for every fault that nobody dealt with. It leaves the machine only if a player sends it.</summary>
public sealed class CrashFiles(string folder) : ICrashReporter
{
    const int Newest = 5;

    readonly ConcurrentDictionary<string, string> _facts = new();
    readonly HashSet<string> _known = [];
    readonly Lock _gate = new();
    bool _isWatching;

    public void Start()
    {
        _facts.Clear();
        if (_isWatching)
            return;
        _isWatching = true;
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => Report((Exception)crash.ExceptionObject);
        TaskScheduler.UnobservedTaskException += (_, crash) => Report(crash.Exception.GetBaseException());
    }

    public void SetAttribute(string key, string value) => _facts[key] = value;

    /// <summary>What fails in every frame is written once.</summary>
    public void Report(Exception fault)
    {
        lock (_gate)
            if (_known.Add($"{fault.GetType()} {fault.StackTrace}"))
                Write(fault);
    }

    void Write(Exception fault)
    {
        var now = DateTime.UtcNow;
        string facts = string.Join('\n', _facts.OrderBy(fact => fact.Key).Select(fact => $"{fact.Key}: {fact.Value}"));
        string errors = string.Join('\n', Logger.LastErrors);
        try
        {
            File.WriteAllText(
                DatedFiles.Next(folder, now, _known.Count, Newest),
                $"{now:u}\n{facts}\n\n{fault}\n\nLast errors in the log:\n{errors}\n"
            );
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Logger.LogWarning($"[CrashFiles] A report was dropped: {trouble.Message}");
        }
    }
}
