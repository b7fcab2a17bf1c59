using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;
using VexoGame.Wrestling.Bodies;

namespace VexoGame.Wrestling.Motion;

/// <summary>Something that a move marks, such as a hit or a landing.</summary>
public readonly record struct Beat(float Time, string Name, float Power);

/// <summary>A clip ready to be performed. One that goes on after a start has the start's keys before its own.</summary>
public sealed class Choreography(ClipText text, ClipPhase phase)
{
    public ClipText Text { get; } = text;
    public ClipPhase Phase { get; } = phase;

    /// <summary>When the keys of this very phase begin; the approach isn't counted.</summary>
    public float Begins { get; init; }

    /// <summary>Seconds in which both walk into range, before everything else.</summary>
    public float Approach { get; init; }
    public required IReadOnlyList<Key> Attacker { get; init; }

    /// <summary>Empty if the attacker is alone.</summary>
    public required IReadOnlyList<Key> Defender { get; init; }
    public required IReadOnlyList<Beat> AttackerBeats { get; init; }
    public required IReadOnlyList<Beat> DefenderBeats { get; init; }

    public bool IsSolo => Defender.Count == 0;

    /// <summary>From the ring to the floor before it, or back.</summary>
    public bool LeadsOver => Text.Needs == EMovePositionType.ForceOut;

    /// <summary>Written for one place in the ring, and performed exactly there.</summary>
    public bool IsBound => Phase.Camera is not ("" or "special") || Text.Needs != EMovePositionType.None;

    /// <summary>What a picture of the move should show: where it says so, or else the lift, or the blow.</summary>
    public float BestMoment
    {
        get
        {
            var beats = AttackerBeats.Concat(DefenderBeats).ToList();
            foreach (string name in (string[])["picture", "lift", "hit", "land"])
                if (beats.Find(beat => beat.Name == name) is { Name: not null } beat)
                    return beat.Time;
            return Length / 2;
        }
    }

    /// <summary>Without keys: only time to get up.</summary>
    public bool IsRest => Attacker.Count == 0;

    public float Length => MathF.Max(IsRest ? 0 : Attacker[^1].Time, IsSolo ? 0 : Defender[^1].Time);
}

/// <summary>Everything that wrestlers can do: the clips with their poses.</summary>
public sealed class Repertoire
{
    readonly Dictionary<string, Choreography> _clips = [];

    /// <param name="faults">Takes what can't be performed; without it, the first fault is thrown.</param>
    public Repertoire(ClipBook book, PoseBook poses, ICollection<ClipException>? faults = null)
    {
        Book = book;
        Poses = poses;
        foreach (var text in book.Texts.Values)
            try
            {
                foreach (var phase in text.Phases)
                {
                    _clips[ClipBook.IdOf(text.Id, phase.Name)] = Read(text, phase);
                    foreach (var shot in phase.Shots)
                        Try(text, shot, () => Take.Expect(shot));
                }
            }
            catch (ClipException fault) when (faults != null)
            {
                faults.Add(fault);
            }
    }

    public ClipBook Book { get; }
    public PoseBook Poses { get; }
    public IReadOnlyDictionary<string, Choreography> Clips => _clips;

    /// <summary>The id of what shows a move by itself: moves in two parts end with a hit.</summary>
    public string Showing(string move) => _clips.ContainsKey(move) ? move : ClipBook.IdOf(move, "hit");

    /// <summary>A clip as somebody of this stance does it: <c>rise_acrobat</c>, or else <c>rise</c>.</summary>
    public Choreography ClipFor(Stance stance, string clip) =>
        _clips.GetValueOrDefault($"{clip}_{stance.ToString().ToLowerInvariant()}") ?? _clips[clip];

    /// <summary>The ids of all clips that show something by themselves.</summary>
    public IEnumerable<string> Playable =>
        _clips
            .Where(clip => !clip.Value.IsRest && clip.Value.Phase.Name is not ("start" or "beyond"))
            .Select(clip => clip.Key);

    public static Repertoire Load(string folder) => new(ClipBook.Load(folder), PoseBook.Load(folder));

    Choreography Read(ClipText text, ClipPhase phase) =>
        phase.Name switch
        {
            "start" => Join(text, phase, phase, text.Find("hit")),
            "hit" or "beyond" or "counter" or "evasion" => Join(text, phase, text.Find("start"), phase),
            _ => Join(text, phase, null, phase),
        };

    Choreography Join(ClipText text, ClipPhase shown, ClipPhase? start, ClipPhase? ending)
    {
        float cut = start?.Played ?? 0;
        return new Choreography(text, shown)
        {
            Begins = shown == start ? 0 : cut,
            Approach = (start ?? shown).Approach,
            Attacker = Read(text, start, ending, phase => phase.Attacker),
            Defender = Read(text, start, ending, phase => phase.Defender),
            AttackerBeats = [.. Beats(start?.Attacker, 0), .. Beats(ending?.Attacker, cut)],
            DefenderBeats = [.. Beats(start?.Defender, 0), .. Beats(ending?.Defender, cut)],
        };
    }

    List<Key> Read(ClipText text, ClipPhase? start, ClipPhase? ending, Func<ClipPhase, List<ClipKey>> track)
    {
        List<Key> keys = [];
        float cut = start?.Played ?? 0;
        if (start != null)
            Append(start, 0);
        if (keys.Count > 0 && keys[^1].Time < cut) // the shorter half waits for the longer
            keys.Add(keys[^1] with { Time = cut, Way = Way.Shift, Sharp = false });
        if (ending != null)
            Append(ending, cut);
        return keys;

        void Append(ClipPhase phase, float from)
        {
            foreach (var line in track(phase))
                Try(text, line, () =>
                {
                    if (keys.Count > 0 && line.Time <= 0)
                        throw new FormatException("Its first key must come later than 0, where the start ends.");
                    keys.Add(Poses.Read(line, keys.LastOrDefault(), from));
                });
        }
    }

    static void Try(ClipText text, ClipKey line, Action read)
    {
        try
        {
            read();
        }
        catch (FormatException fault)
        {
            throw new ClipException($"{text.Id}.txt", line.Line, fault);
        }
    }

    static IEnumerable<Beat> Beats(List<ClipKey>? track, float offset) =>
        (track ?? []).SelectMany(key => key.Marks).Select(mark => new Beat(offset + mark.Time, mark.Name, mark.Power));
}
