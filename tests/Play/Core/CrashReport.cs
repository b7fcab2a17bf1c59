using VexoGame.Integrations.Platform;

namespace VexoGame.Tests.Play.Core;

/// <summary>What would go with a crash report.</summary>
sealed class CrashReport : Dictionary<string, string>, ICrashReporter
{
    public void Start() => Clear();

    public void Report(Exception fault) => this["fault"] = fault.Message;

    public void SetAttribute(string key, string value) => this[key] = value;
}
