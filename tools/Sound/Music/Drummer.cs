/*
 * Plays the drums of a bar from the three step strings of its Beat, with a random run in the last
 * bar of a phrase that fills. Play goes through the sixteen steps, and Force turns each letter
 * into a loudness, where 0 means no hit. Snares and toms are retuned to the song's key by Tuning,
 * while kick and cymbals only vary a little in speed.
 */
namespace VexoGame.Sound.Music;

static class Drummer
{
    const int FillBegins = 10;

    // The notes that the recorded drums have by nature
    static readonly Dictionary<float[], double> _notes = new()
    {
        [Kit.Snare] = 55.7,
        [Kit.SoftSnare] = 55.6,
        [Kit.HighTom] = 53.1,
        [Kit.MiddleTom] = 49,
        [Kit.LowTom] = 44.1,
    };

    public static void Play(Bar bar, Clip track)
    {
        var dice = bar.Dice;
        // Only at the start of a phrase whose bar number is a multiple of 8, so a phrase that
        // begins elsewhere gets no crash.
        if (bar.InPhrase == 0 && bar.Number % 8 == 0)
            track.Add(Kit.Crash, bar.At(0), 0.38, 0.35, Vary(dice));
        for (int step = 0; step < Bar.Steps; step++)
        {
            // From step 10 on the run replaces snare and cymbal, but the kick goes on beneath it.
            bool fills = bar.Phrase.Fills && bar.IsLast && step >= FillBegins;
            var (kick, snare, cymbal) = bar.Phrase.Drums;
            double kicked = Force(kick[step], dice);
            double snared = fills ? 0 : Force(snare[step], dice);
            double ticked = fills ? 0 : Force(cymbal[step], dice);
            if (kicked > 0)
            {
                // Kick and thud share one time: At is a little random, and a second call would
                // pull them apart.
                double at = bar.At(step);
                track.Add(Kit.Kick, at, 0.75 * kicked, 0, Vary(dice));
                track.Add(Tones.Thud(150, 52, 0.018, 0.25, 0.28), at, 0.4 * kicked);
            }
            if (snared > 0)
            {
                // With its variation an 'o' stays at 0.45 or more and a '-' near 0.2, so only '-'
                // takes the soft recording.
                float[] drum = snared > 0.4 ? Kit.Snare : Kit.SoftSnare;
                track.Add(drum, bar.At(step, 0.002), 0.75 * snared, -0.05, Tuning(drum, bar.Song) * Vary(dice));
            }
            if (ticked > 0)
                track.Add(Hat(cymbal[step], step), bar.At(step, -0.002), 0.2 * ticked, 0.3, Vary(dice));
            if (fills)
                Fill(bar, track, step);
        }
    }

    static float[] Hat(char letter, int step) =>
        letter == 'O' ? Kit.OpenHat
        : step % 4 == 2 ? Kit.PedalHat
        : Kit.ClosedHat;

    /// <summary>Never twice the same run; its last step stays free, so that the next bar has air.</summary>
    static void Fill(Bar bar, Clip track, int step)
    {
        var dice = bar.Dice;
        float[] drum = dice.Pick(Kit.Snare, Kit.HighTom, Kit.MiddleTom, Kit.LowTom);
        if (step < Bar.Steps - 1 && dice.Next() < 0.75)
            track.Add(
                drum,
                bar.At(step),
                dice.Range(0.45, 0.75),
                (step - 12) * 0.15,
                Tuning(drum, bar.Song) * Vary(dice)
            );
    }

    static double Force(char letter, Dice dice) =>
        letter switch
        {
            'X' => 1,
            'x' or 'O' => 0.72,
            'o' => 0.5,
            '-' => 0.2,
            _ => 0,
        } * dice.Range(0.9, 1.06);

    static double Vary(Dice dice) => dice.Range(0.992, 1.008);

    /// <summary>The speed at which a drum sounds the nearest note of the song's own triad.</summary>
    static double Tuning(float[] drum, Song song)
    {
        // The drum is looked up by the array itself, not by its content, so only the very arrays
        // held by Kit are found; a copy would throw.
        double own = _notes[drum];
        // In E minor the snare's 55.7 lies nearest to 55, a G, so it plays at 2^(-0.7 / 12), about
        // 0.96 of its speed.
        int nearest = Enumerable
            .Range(40, 24)
            .Where(note => (note - song.Tonic + 12) % 12 is 0 or 3 or 7)
            .MinBy(note => Math.Abs(note - own));
        return Math.Pow(2, (nearest - own) / 12);
    }
}
