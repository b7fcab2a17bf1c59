namespace VexoGame.Rules.Battle.Staging;

/// <summary>All moves of the clip folder, and the clips that the rules play them by.</summary>
public sealed class ClipBook
{
    const string DefenderSuffix = "_def";
    const string CameraSuffix = "_cam";

    /// <summary>The force from which the ground shakes.</summary>
    const float HeavyFall = 1.5f;

    readonly Dictionary<string, ClipText> _texts;
    readonly Dictionary<string, BattleClip> _clips = [];

    public ClipBook(IEnumerable<ClipText> texts)
    {
        _texts = texts.ToDictionary(text => text.Id);
        foreach (var text in _texts.Values)
        foreach (var phase in text.Phases)
            try
            {
                AddClips(IdOf(text.Id, phase.Name), phase);
            }
            catch (FormatException fault)
            {
                throw new ClipException($"{text.Id}.txt", phase.Line, fault);
            }
    }

    public IReadOnlyDictionary<string, ClipText> Texts => _texts;
    public IReadOnlyDictionary<string, BattleClip> Clips => _clips;

    /// <summary>Reads every text file of a folder but the poses.</summary>
    /// <param name="faults">Takes what can't be read; without it, the first fault ends the reading.</param>
    public static ClipBook Load(string folder, ICollection<ClipException>? faults = null)
    {
        var texts = new List<ClipText>();
        foreach (string file in Directory.EnumerateFiles(folder, "*.txt").Order(StringComparer.Ordinal))
            if (Path.GetFileName(file) != "poses.txt")
                Try(() => texts.Add(ClipText.Parse(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file))));
        var book = new ClipBook([]);
        if (faults is not { Count: > 0 }) // a clip may go on with one that is missing now
            Try(() => book = new(texts));
        return book;

        void Try(Action read)
        {
            try
            {
                read();
            }
            catch (ClipException fault) when (faults != null)
            {
                faults.Add(fault);
            }
        }
    }

    public static string IdOf(string text, string phase) => phase == "move" ? text : $"{text}_{phase}";

    /// <summary>The whole length: walking into range, the keys, getting up, and whatever follows.</summary>
    public float LengthOf(ClipPhase phase) => phase.Length + (Follower(phase) is { } next ? LengthOf(next) : 0);

    /// <summary>The phase that goes on where this one ends, within the same clip.</summary>
    public ClipPhase? Follower(ClipPhase phase)
    {
        if (phase.Then.Length == 0)
            return null;
        return _texts.GetValueOrDefault(phase.Then)?.Phases[0]
            ?? throw new FormatException($"\"then {phase.Then}\" names no clip.");
    }

    void AddClips(string id, ClipPhase phase)
    {
        float length = LengthOf(phase);
        _clips[id] = new BattleClip(id, length, [.. AttackerEvents(phase, 0)]);
        _clips[id + CameraSuffix] = new BattleClip(id + CameraSuffix, length, []);
        if (phase.Defender.Count > 0 || phase.Rest > 0)
            _clips[id + DefenderSuffix] = new BattleClip(id + DefenderSuffix, length, [.. DefenderEvents(phase, 0)]);
    }

    /// <summary>
    /// A pin starts with the first count; a submission has none. What hurts counts once a phase: the first blow, or
    /// where a throw has none, the thrown one's landing.
    /// </summary>
    /// <param name="isStruck">The blow was in the phase that this one follows.</param>
    IEnumerable<ClipEvent> AttackerEvents(ClipPhase phase, float offset, bool isStruck = false)
    {
        var marks = phase
            .Attacker.Concat(phase.Defender)
            .SelectMany(key => key.Marks)
            .OrderBy(mark => mark.Time)
            .ToList();
        float start = offset + phase.Approach;
        var events = OwnEvents(phase.Attacker, start).ToList();
        bool pins = marks.Exists(mark => mark.Name is "count" or "breakout") || Follower(phase) != null;
        var hit = marks.Find(mark => mark.Name == "hit");
        if (hit.Name == null && !pins && !isStruck)
            hit = phase.Defender.SelectMany(key => key.Marks).FirstOrDefault(mark => mark.Name == "land");
        if (hit.Name != null)
            events.Add(new ClipEvent(start + hit.Time, "UpdateEvent", "HitTime"));
        if (marks.Find(mark => mark.Name == "count") is { Name: not null } count)
            events.Add(new ClipEvent(start + count.Time, "UpdateEvent", "PinAnimationStarted"));
        if (marks.Find(mark => mark.Name == "breakout") is { Name: not null } breakout)
            events.Add(new ClipEvent(start + breakout.Time, "UpdateEvent", "submissionBreakOut"));
        foreach (var fall in marks.Where(mark => mark.Name == "land" && mark.Power >= HeavyFall))
            events.Add(new ClipEvent(start + fall.Time, "UpdateEvent", "CameraShake"));
        if (phase.Rest > 0)
            events.Add(new ClipEvent(start + phase.Played, "UpdateEvent", "RestTime"));
        if (Follower(phase) is { } next)
            events.AddRange(AttackerEvents(next, start + phase.Played + phase.Rest, hit.Name != null));
        return events.OrderBy(happening => happening.Time);
    }

    IEnumerable<ClipEvent> DefenderEvents(ClipPhase phase, float offset)
    {
        float start = offset + phase.Approach;
        var events = OwnEvents(phase.Defender, start);
        return Follower(phase) is { } next
            ? events.Concat(DefenderEvents(next, start + phase.Played + phase.Rest))
            : events;
    }

    /// <summary>What concerns one body: its landings, and the marks with a capital.</summary>
    static IEnumerable<ClipEvent> OwnEvents(List<ClipKey> track, float start) =>
        from mark in track.SelectMany(key => key.Marks)
        let happening = ClipEvent.Of(start + mark.Time, mark.Name == "land" ? "SpineLand" : mark.Name)
        where happening != null
        select happening.Value;
}
