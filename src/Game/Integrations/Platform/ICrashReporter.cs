namespace VexoGame.Integrations.Platform;

/// <summary>Collects what led to a crash.</summary>
public interface ICrashReporter
{
    void Start();

    /// <summary>A fact that goes with every report.</summary>
    void SetAttribute(string key, string value);

    /// <summary>A fault that the game survived.</summary>
    void Report(Exception fault);
}
