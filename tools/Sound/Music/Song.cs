namespace VexoGame.Sound.Music;

/// <summary>Some bars that belong together. What nobody names doesn't play.</summary>
/// <param name="Chords">One for each bar.</param>
/// <param name="Fills">The last bar ends with a run on the drums.</param>
sealed record Phrase(
    string Chords,
    Beat Drums,
    Line Bass,
    Line? Guitar = null,
    Line? Horns = null,
    Organ Organ = Organ.Rests,
    bool Fills = true
)
{
    public Chord[] Bars { get; } = [.. Chords.Split(' ').Select(Chord.Parse)];
}

/// <summary>All songs are in minor.</summary>
/// <param name="Tonic">The pitch class of the key.</param>
/// <param name="Swing">Where the second of two sixteenths falls: 0.5 is straight, 0.667 a shuffle.</param>
sealed record Song(double BeatsPerMinute, int Tonic, double Swing, bool Loops, params Phrase[] Phrases)
{
    public const int E = 4;
    public const int G = 7;
    public const int A = 9;

    /// <summary>Seconds of a sixteenth.</summary>
    public double Step => 15 / BeatsPerMinute;
    public int Bars => Phrases.Sum(phrase => phrase.Bars.Length);
    public double Seconds => Bars * Bar.Steps * Step;
}
