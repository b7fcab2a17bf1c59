using System.Collections;

namespace VexoGame.UI;

/// <summary>
/// Looks of a widget by name, for those that are told what to show instead of reading it. A name that isn't there
/// changes nothing.
/// </summary>
public sealed class StateEventInvoker : IEnumerable<string>
{
    readonly Dictionary<string, Action> _events = [];

    public string LastInvokedEvent { get; private set; } = "";

    public void Add(string name, Action apply) => _events.Add(name, apply);

    public void ExecuteEvent(string name)
    {
        if (!_events.TryGetValue(name, out var apply))
            return;
        LastInvokedEvent = name;
        apply();
    }

    public IEnumerator<string> GetEnumerator() => _events.Keys.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
