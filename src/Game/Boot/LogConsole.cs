using System.Collections.Concurrent;
using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Boot;

/// <summary>
/// The log in the window itself, for testers. A tab at the edge opens it, and turns red at an error. It listens from the
/// first moment, and goes as soon as the settings are there and don't want it.
/// </summary>
sealed class LogConsole : Node
{
    const int MostEntries = 200;

    /// <summary>What was said, and how often in the same words.</summary>
    sealed class Entry
    {
        public Logger.LogDescriptor Last { get; set; }
        public int Times { get; set; }

        public string Words => $"{Last.Message}";
        public string Stack => Last.Exception?.StackTrace ?? "";
        public bool IsError => Last.LogLevel < Logger.LogLevel.Warning;
    }

    readonly GameCore _game;
    readonly ConcurrentQueue<Logger.LogDescriptor> _heard = new();
    readonly MultiKeyDictionary<string, string, Entry> _known = [];
    readonly List<Entry> _latest = []; // the newest first
    bool _isOpen;
    bool _hasNewError;

    public LogConsole(GameCore game)
    {
        (_game, Name, Layer) = (game, nameof(LogConsole), UILayer.System);
        Logger.Listener += _heard.Enqueue;
        Bind(Follow);
        Add(
            Stack(Scroll(Column(() => _isOpen ? _latest : [], Line)).Pad(24, 16).On(Theme.Paper))
                .Pad(64, 24, 24, 24)
                .With(sheet => sheet.Solid = true)
                .ShownIf(() => _isOpen),
            Press(null, () => Do(Toggle), [Text("Log", Theme.Strong).Centred().Middle()])
                .Named("OpenLog")
                .Size(46, 96)
                .Align(Side.Start, Side.Middle)
                .With(tab => tab.Bind(() => tab.Face = _hasNewError ? Theme.Danger : Theme.Chip))
        );
    }

    void Follow()
    {
        if (_game.Config is { DebugConfig.ConsoleEnabled: false })
            Destroy();
        Shown = _game.Config != null;
        while (_heard.TryDequeue(out var record))
            Keep(record);
    }

    void Keep(Logger.LogDescriptor record)
    {
        var entry = new Entry { Last = record };
        if (_known.ContainsKey(entry.Words, entry.Stack))
            _latest.Remove(entry = _known[entry.Words][entry.Stack]);
        (entry.Last, entry.Times) = (record, entry.Times + 1);
        _known[entry.Words][entry.Stack] = entry;
        _latest.Insert(0, entry);
        _hasNewError |= entry.IsError && !_isOpen;
        if (_latest.Count > MostEntries)
            Forget(_latest[^1]);
    }

    void Forget(Entry entry)
    {
        _latest.Remove(entry);
        var same = _known[entry.Words];
        same.Remove(entry.Stack);
        if (same.Count == 0)
            _known.Remove(entry.Words);
    }

    void Toggle() => (_isOpen, _hasNewError) = (!_isOpen, false);

    /// <summary>Fights colour their lines; yellow alone can't be read on paper.</summary>
    static Node Line(Entry entry) =>
        Text(
                () =>
                    (entry.Times > 1 ? $"{entry.Times} x " : "")
                    + $"{entry.Last}".Replace("<color=yellow>", "<color=#A86E00>"),
                Theme.Strong with
                {
                    Colour = entry.IsError ? Theme.Red : Theme.Ink,
                }
            )
            .Wrapped();

    protected override void OnEnd() => Logger.Listener -= _heard.Enqueue;
}
