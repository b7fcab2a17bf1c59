namespace VexoGame.Sound.Music;

/// <summary>Notes are MIDI numbers; a pitch class is a note without its octave, and 0 is C.</summary>
/// <param name="Tones">In half-tones above the root.</param>
sealed record Chord(int Root, int[] Tones)
{
    static readonly Dictionary<string, int[]> _kinds = new()
    {
        [""] = [0, 4, 7, 12],
        ["m"] = [0, 3, 7, 12],
        ["m7"] = [0, 3, 7, 10],
        ["7"] = [0, 4, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
    };

    /// <summary>From a name such as "Em7" or "Bb".</summary>
    public static Chord Parse(string name)
    {
        int root = "C D EF G A B".IndexOf(name[0]);
        string kind = name[1..];
        if (kind.StartsWith('b'))
            (root, kind) = ((root + 11) % 12, kind[1..]);
        return _kinds.TryGetValue(kind, out int[]? tones)
            ? new(root, tones)
            : throw new FormatException($"No chord is called {name}.");
    }

    public bool Has(int note) => Tones.Any(tone => (Root + tone) % 12 == note % 12);

    /// <summary>The lowest note of a pitch class that isn't below the floor.</summary>
    public static int From(int floor, int pitchClass) => floor + ((pitchClass - floor) % 12 + 12) % 12;

    /// <summary>The chord within the octave above a floor, so that neighbours lie close together.</summary>
    public IEnumerable<int> Above(int floor)
    {
        int[] notes = [.. Tones.Reverse().Select(tone => From(floor, (Root + tone) % 12)).Distinct().Order()];
        // A half-tone between two neighbours would grate, so the upper one rests
        return notes.Where((note, index) => index == 0 || note - notes[index - 1] > 1);
    }
}
