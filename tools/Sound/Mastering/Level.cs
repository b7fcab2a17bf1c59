namespace VexoGame.Sound.Mastering;

/// <summary>How loud a sound shall be, so that all of them fit together at full volume.</summary>
/// <param name="Lufs">Of its loudest moment, or of the whole.</param>
/// <param name="Peak">In decibels below the loudest that a file can hold.</param>
public readonly record struct Level(double Lufs, double Peak, Func<Clip, double> Measure)
{
    public static Level Loudest(double lufs, double peak = -4) => new(lufs, peak, Loudness.Loudest);

    public static Level Average(double lufs, double peak) => new(lufs, peak, Loudness.Average);

    /// <summary>Limiting makes it softer again, so it takes a few rounds.</summary>
    public Clip Bring(Clip clip)
    {
        clip.Each(side => side.High(22));
        for (int round = 0; round < 3; round++)
            clip.Times(Gain(Lufs - Measure(clip))).Limit(Gain(Peak));
        return clip;
    }
}
