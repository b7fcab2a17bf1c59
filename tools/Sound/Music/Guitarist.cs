/*
 * Plays the guitar line of a bar, if the phrase has one. The letter decides the way: P and p go to
 * PowerChord, the others to Strum, and both pluck each string with Instruments.Pluck.
 */
namespace VexoGame.Sound.Music;

static class Guitarist
{
    public static void Play(Bar bar, Clip track)
    {
        if (bar.Phrase.Guitar is not { } part)
            return;
        string line = part[bar.InPhrase];
        foreach (var (step, letter) in Line.Notes(line))
        {
            // The full length up to the next letter or dot. Of the strummed chords only 'C' uses
            // it; the others stop after 0.85 of a step.
            double seconds = bar.Step * Line.Held(line, step);
            if (letter is 'P' or 'p')
                PowerChord(bar, track, step, seconds, muted: letter == 'p');
            else
                Strum(bar, track, step, letter == 'C' ? seconds : bar.Step * 0.85, scratches: letter == 'x');
        }
    }

    /// <summary>Root, fifth and octave through a loud amplifier, once on either side.</summary>
    static void PowerChord(Bar bar, Clip track, int step, double seconds, bool muted)
    {
        const int lowestString = 40;
        int root = Chord.From(lowestString, bar.Chord.Root);
        // Each side is plucked and timed anew, with its own detuning. The same sound on both sides
        // would merge into one in the middle.
        foreach (int side in (int[])[-1, 1])
        {
            // The strings are summed before the drive, so that it distorts the chord as a whole
            // and not each string alone.
            var sum = new float[Samples(seconds + 0.05)];
            foreach (int interval in (int[])[0, 7, 12])
            {
                // Fitting checks the whole note first; the detuning of up to 0.04 half-tones comes
                // after, as it takes no fractions.
                double note = bar.Fitting(root + interval) + 0.04 * bar.Dice.Bipolar();
                float[] wire = Instruments.Pluck(bar.Dice, note, seconds, muted ? 0.9 : 0.1, 0.55);
                for (int i = 0; i < Math.Min(sum.Length, wire.Length); i++)
                    sum[i] += wire[i];
            }
            float[] amplified = sum.High(110)
                .Drive(muted ? 3 : 4.5, 0.15)
                .High(90)
                .Boost(2300, 1, 3)
                .Low(4300)
                .Low(5200)
                .Fade(0.02);
            track.Add(amplified, bar.At(step, 0.002), 0.26, side * 0.75);
        }
    }

    /// <summary>A small chord high up, string after string; its colour is a little different each time.</summary>
    static void Strum(Bar bar, Clip track, int step, double seconds, bool scratches)
    {
        var dice = bar.Dice;
        // Colour and force are drawn once for the stroke, so all its strings sound like one
        // movement of the hand.
        double colour = dice.Range(950, 1900);
        double force = scratches ? dice.Range(0.35, 0.55) : dice.Range(0.8, 1);
        foreach (var (number, note) in bar.Chord.Above(57).Index())
        {
            float[] wire = Instruments
                .Pluck(dice, bar.Fitting(note), scratches ? 0.05 : seconds, scratches ? 1 : 0.2, 0.8)
                .Boost(colour, 1.2, 7)
                .High(250)
                .Low(6500);
            track.Add(wire, bar.At(step, number * 0.004), 0.32 * force, 0.5);
        }
    }
}
