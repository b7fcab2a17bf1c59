using System.Globalization;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Staging;

/// <summary>
/// A moment that a clip marks, such as <c>!hit:1.2</c>: its time in the phase, its name and its force.
/// </summary>
public readonly record struct ClipMark(float Time, string Name, float Power);

/// <summary>One line of a track: at this time the body is in that pose, changed by the words behind it.</summary>
public sealed record ClipKey(
    int Line,
    float Time,
    string Pose,
    IReadOnlyList<string> Words,
    IReadOnlyList<ClipMark> Marks
);

/// <summary>Something in a text file of the clip folder says nothing that a wrestler could do.</summary>
public sealed class ClipException(string file, int line, Exception fault)
    : FormatException($"{file}, line {line}: {fault.Message}", fault)
{
    public string File => file;
    public int Line => line;
    public string Reason => InnerException!.Message;
}

/// <summary>One part of a move that the rules play as a clip of its own.</summary>
public sealed class ClipPhase(string name, int line)
{
    /// <summary>From the blow or the lift to the cut that shows the foe go over the ropes.</summary>
    const float FollowThrough = 0.12f;

    /// <summary>Where it begins in its file.</summary>
    public int Line => line;

    /// <summary>
    /// start, hit, beyond, counter, evasion, recover or loop; a move in one piece has the single phase "move".
    /// </summary>
    public string Name { get; } = name;

    /// <summary>Where the camera stands; empty means that it stays as it is.</summary>
    public string Camera { get; set; } = "";

    /// <summary>Begins with a new shot: both simply are where the clip wants them.</summary>
    public bool Cuts { get; set; }

    /// <summary>Runs from a corner post to the middle of the ring.</summary>
    public bool FromCorner { get; set; }

    public bool Loops { get; set; }

    /// <summary>Where this part takes the pair, as the attacker sees it.</summary>
    public EMoveEffect Shifts { get; set; }

    /// <summary>The clip that goes on after the blow when it drives the foe over the ropes.</summary>
    public string Beyond { get; set; } = "";

    /// <summary>Seconds before the first key, in which both walk into range.</summary>
    public float Approach { get; set; }

    /// <summary>Seconds after the last key, in which whoever lies on the canvas gets up.</summary>
    public float Rest { get; set; }

    /// <summary>A clip that follows in the same phase, such as the pin after a finisher.</summary>
    public string Then { get; set; } = "";

    public List<ClipKey> Attacker { get; init; } = [];
    public List<ClipKey> Defender { get; init; } = [];

    /// <summary>Who films from when on, where the move wants more than one camera.</summary>
    public List<ClipKey> Shots { get; init; } = [];

    /// <summary>Seconds that the keys themselves take.</summary>
    public float Played => _until ?? Math.Max(EndOf(Attacker), EndOf(Defender));

    /// <summary>Seconds from the first step to the last, without the clip that follows.</summary>
    public float Length => Approach + Played + Rest;

    float? _until;

    /// <summary>The same blow or throw as it is seen at the ropes, up to the cut; null if nobody is hit or lifted.</summary>
    public ClipPhase? LeadingBeyond()
    {
        var marks = Attacker.SelectMany(key => key.Marks);
        if (marks.FirstOrDefault(mark => mark.Name is "hit" or "lift") is not { Name: not null, Time: var blow })
            return null;
        float until = blow + FollowThrough;
        return new ClipPhase("beyond", Line)
        {
            Attacker = Cut(Attacker),
            Defender = Cut(Defender),
            Shifts = Shifts,
            Then = Beyond,
            _until = until,
        };

        // Both still move as if they went on, but nothing comes of it.
        List<ClipKey> Cut(List<ClipKey> track) =>
            [.. track.Select(key => key.Time <= until ? key : key with { Marks = [] })];
    }

    static float EndOf(List<ClipKey> track) => track.Count == 0 ? 0 : track[^1].Time;
}

/// <summary>A move as its text file tells it. What a pose looks like is no concern of the rules.</summary>
public sealed class ClipText
{
    /// <summary>Seconds, twice as many as any clip needs. What takes longer has lost a decimal point.</summary>
    const float LongestPhase = 15;

    static readonly string[] _phaseNames = ["start", "hit", "counter", "evasion", "recover", "loop"];

    ClipPhase? _phase;
    List<ClipKey>? _track;
    int _line;

    ClipText(string id) => Id = id;

    public string Id { get; }
    public List<ClipPhase> Phases { get; } = [];

    /// <summary>Where the pair has to stand before the move begins.</summary>
    public EMovePositionType Needs { get; private set; }

    /// <summary>Something that a wrestler does to another, and not only part of the show.</summary>
    public bool IsMove => Phases.Exists(phase => phase.Name == "start" || phase.Camera is "special" or "finisher");

    public ClipPhase? Find(string phase) => Phases.Find(candidate => candidate.Name == phase);

    /// <summary>Reads a file's text; a fault names file and line.</summary>
    public static ClipText Parse(string id, string text)
    {
        var clip = new ClipText(id);
        foreach (string line in text.Split('\n'))
        {
            clip._line++;
            string[] words = WordsOf(line);
            if (words.Length == 0)
                continue;
            try
            {
                clip.Take(words);
            }
            catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException)
            {
                throw new ClipException($"{id}.txt", clip._line, fault);
            }
        }
        if (clip.Find("hit") is { Beyond.Length: > 0 } hit)
            clip.Phases.Add(
                hit.LeadingBeyond()
                    ?? throw new ClipException(
                        $"{id}.txt",
                        hit.Line,
                        new FormatException("Only a !hit or a !lift leads beyond the ropes.")
                    )
            );
        return clip;
    }

    /// <summary>The words of a line, without its comment.</summary>
    public static string[] WordsOf(string line) =>
        line.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    public static float Number(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw new FormatException($"\"{word}\" is not a number.");

    void Take(string[] words)
    {
        if (_phaseNames.Contains(words[0]))
        {
            Begin(words[0]);
            return;
        }
        var phase = _phase ?? Begin("move");
        switch (words[0])
        {
            case "A":
                _track = phase.Attacker;
                break;
            case "B":
                _track = phase.Defender;
                break;
            case "C":
                _track = phase.Shots;
                break;
            case "cut":
                phase.Cuts = true;
                break;
            case "corner":
                phase.FromCorner = true;
                break;
            case "loops":
                phase.Loops = true;
                break;
            case "shifts" when phase.Name is "start" or "recover" or "loop":
                throw new FormatException("Only an ending shifts the pair, or a move in one piece.");
            case "shifts":
                phase.Shifts = Named<EMoveEffect>("", words[1]);
                break;
            case "beyond" when phase.Name != "hit":
                throw new FormatException("Only the hit of an everyday move leads beyond the ropes.");
            case "beyond":
                phase.Beyond = words[1];
                break;
            case "needs":
                Needs = Named<EMovePositionType>("Force", words[1]);
                break;
            case "camera":
                phase.Camera = words[1];
                break;
            case "approach":
                phase.Approach = Number(words[1]);
                break;
            case "rest":
                phase.Rest = Number(words[1]);
                break;
            case "then" when words[1] == Id:
                throw new FormatException("A clip can't go on with itself.");
            case "then":
                phase.Then = words[1];
                break;
            default:
                var track = _track
                    ?? throw new FormatException("A key stands before its track; write A, B or C first.");
                var key = ReadKey(words);
                if (track.Count > 0 && key.Time <= track[^1].Time)
                    throw new FormatException($"The key at {words[0]} doesn't come after the one above it.");
                track.Add(key);
                break;
        }
        if (phase.Length > LongestPhase)
            throw new FormatException($"With this it lasts {phase.Length} seconds; {LongestPhase} are the most.");
    }

    static T Named<T>(string prefix, string word)
        where T : struct, Enum =>
        Enum.TryParse(prefix + word, ignoreCase: true, out T value)
            ? value
            : throw new FormatException($"The ring knows no \"{word}\".");

    ClipPhase Begin(string name)
    {
        if (Find(name) != null)
            throw new FormatException($"The phase \"{name}\" is written twice.");
        _phase = new ClipPhase(name, _line);
        _track = null;
        Phases.Add(_phase);
        return _phase;
    }

    ClipKey ReadKey(string[] words)
    {
        float time = Number(words[0]);
        if (words.Length < 2)
            throw new FormatException("A key needs a pose behind its time.");
        var marks = words.Skip(2).Where(word => word[0] == '!').Select(word => ReadMark(time, word[1..]));
        return new ClipKey(_line, time, words[1], [.. words.Skip(2).Where(word => word[0] != '!')], [.. marks]);
    }

    static ClipMark ReadMark(float time, string word)
    {
        string[] parts = word.Split(':');
        return new ClipMark(time, parts[0], parts.Length > 1 ? Number(parts[1]) : 1);
    }
}
