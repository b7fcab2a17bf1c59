namespace VexoGame.Sound.Music;

/// <summary>A bar as the players read it.</summary>
/// <param name="Number">In the song.</param>
/// <param name="InPhrase">In its phrase.</param>
/// <param name="Next">The chord of the bar after it.</param>
sealed record Bar(Song Song, Phrase Phrase, int Number, int InPhrase, Chord Next, Dice Dice)
{
    public const int Steps = 16;

    static readonly int[] _minor = [0, 2, 3, 5, 7, 8, 10];

    public Chord Chord => Phrase.Bars[InPhrase];
    public bool IsLast => InPhrase == Phrase.Bars.Length - 1;

    /// <summary>Seconds of a sixteenth.</summary>
    public double Step => Song.Step;

    /// <summary>When a step really sounds: with swing and delay, and never quite exact.</summary>
    public double At(int step, double delay = 0)
    {
        double swung = step % 2 == 1 ? 2 * Song.Swing - 1 : 0;
        double time = (Number * Steps + step + swung) * Step + delay + 0.003 * Dice.Gauss();
        return Song.Loops ? time : Math.Max(0, time);
    }

    /// <summary>Passes a note on if it belongs to the chord or to the key. Patterns can't be wrong unnoticed.</summary>
    public int Fitting(int note) =>
        Chord.Has(note) || _minor.Any(tone => (Song.Tonic + tone) % 12 == note % 12)
            ? note
            : throw new InvalidOperationException($"Bar {Number + 1}: note {note} fits neither chord nor key.");
}
