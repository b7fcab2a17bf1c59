/*
 * Synthesises single notes of bass, horn, organ and plucked string as arrays of samples. Each
 * method sets up its phases, filters or string, then gives Make a function that computes the
 * sample at time t. These functions change the captured state with each call, so the samples must
 * be computed once each and in order. A fade ends each note, within the little time added to its
 * length, or earlier for long horn notes.
 */
namespace VexoGame.Sound.Music;

/// <summary>One note each. Notes may lie between two keys.</summary>
static class Instruments
{
    /// <param name="force">0 is soft and dull, 1 hard and bright.</param>
    public static float[] Bass(Dice dice, double note, double seconds, double force)
    {
        double hz = Hz(note);
        // Random starting phases, so that repeated notes don't begin with the same wave.
        double one = dice.Next();
        double other = dice.Next();
        double deep = 0;
        var first = new Filter();
        var second = new Filter();
        return Make(seconds + 0.04, t =>
            {
                // The filter closes as the note rings, and a harder note starts brighter and
                // closes later. At force 0.8 the cut begins 2420 Hz above its resting value and
                // falls with a time constant of 0.134 seconds.
                double open = Math.Exp(-t / (0.07 + 0.08 * force));
                double cut = 260 + hz * 2 + (900 + 1900 * force) * open;
                deep += 2 * Math.PI * hz / Rate;
                double saws = Tones.Saw(ref one, hz / Rate) * 0.6 + Tones.Saw(ref other, hz * 1.003 / Rate) * 0.3;
                double finger = 0.15 * dice.Bipolar() * Math.Exp(-t / 0.004);
                first.Set(cut, 1.5).Run(saws + finger);
                // The second filter takes the output of the first, which makes the slope steeper
                // than one alone.
                second.Set(cut * 1.5, 0.7).Run(first.Low);
                // Small speakers drop the lowest tone; the ear adds it again from the octave
                double tone = second.Low * 0.9 + 0.4 * Math.Sin(deep) + 0.5 * Math.Sin(2 * deep);
                return tone * Math.Exp(-t / 1.4) * Math.Min(1, t / 0.003);
            })
            .Fade(0.04);
    }

    /// <summary>One player: scoops into the note, opens up, and lets it tremble late.</summary>
    /// <param name="fall">How many half-tones it falls off at its end.</param>
    public static float[] Horn(Dice dice, double note, double seconds, double force, double fall = 0)
    {
        double hz = Hz(note + 0.06 * dice.Gauss());
        double one = dice.Next();
        double other = dice.Next();
        double tremble = dice.Range(4.9, 5.7);
        double scoop = dice.Range(0.25, 0.7);
        double attack = dice.Range(0.016, 0.028);
        var bell = new Filter();
        var body = new Filter().Set(1250, 1.4);
        var air = new Filter().Set(3000, 1);
        return Make(seconds + 0.06, t =>
            {
                // The bend in half-tones. The scoop starts below the note and is gone within a
                // tenth of a second; the tremble sets in after 0.25 seconds and is full at 0.65.
                // The fall starts at 45% of the note and grows with the square: with a fall of 5
                // it is 1.25 at 72.5% and 5 at the end.
                double bend =
                    -scoop * Math.Exp(-t / 0.022)
                    + 0.16 * Math.Clamp((t - 0.25) / 0.4, 0, 1) * Math.Sin(2 * Math.PI * tremble * t)
                    - fall * Math.Pow(Math.Max(0, t / seconds - 0.45) / 0.55, 2);
                double step = hz * Math.Pow(2, bend / 12) / Rate;
                double lips = Tones.Saw(ref one, step) * 0.7 + Tones.Saw(ref other, step * 1.0025) * 0.3;
                double swell =
                    Math.Min(1, t / attack) * (0.72 + 0.28 * Math.Exp(-t / 0.09) + 0.15 * Math.Min(1, t / 1.2));
                // The swell also opens the filter, and squared, so that a louder moment is a
                // brighter one too.
                bell.Set(hz + (1000 + 3300 * force) * swell * swell, 0.8).Run(lips);
                body.Run(bell.Low);
                air.Run(dice.Bipolar());
                return (bell.Low + 0.8 * body.Band + 0.05 * air.Band * Math.Exp(-t / 0.05)) * swell * 0.6;
            })
            .Fade(Math.Clamp(seconds * 0.3, 0.02, 0.35));
    }

    /// <summary>Drawbars and a slow rotor.</summary>
    public static float[] Organ(Dice dice, double note, double seconds)
    {
        (double Ratio, double Level)[] bars = [(0.5, 0.5), (1.5, 0.35), (1, 1), (2, 0.55), (4, 0.25), (6, 0.12)];
        double[] phases = new double[bars.Length];
        double start = dice.Range(0, 2 * Math.PI);
        return Make(seconds + 0.08, t =>
            {
                // The rotor turns 0.9 times a second. It moves the pitch by 0.12% either way and
                // the loudness between 0.7 and 1.
                double rotor = Math.Sin(start + 2 * Math.PI * 0.9 * t);
                double sum = 0;
                for (int i = 0; i < bars.Length; i++)
                {
                    // The phase is summed up step by step because the pitch moves; working it out
                    // from t would make the wave jump.
                    phases[i] += 2 * Math.PI * Hz(note) * bars[i].Ratio * (1 + 0.0012 * rotor) / Rate;
                    sum += bars[i].Level * Math.Sin(phases[i]);
                }
                return sum * 0.3 * Math.Min(1, t / 0.02) * (0.85 + 0.15 * rotor);
            })
            .Fade(0.08);
    }

    /// <summary>A string: noise that runs around a loop of its length, and loses a little with every turn.</summary>
    /// <param name="damp">0 rings, 1 is choked by the hand.</param>
    public static float[] Pluck(Dice dice, double note, double seconds, double damp, double bright)
    {
        double hz = Hz(note);
        // Averaging two neighbours in the loop delays by half a sample, which is taken off here to
        // keep the string in tune. If Rate / hz is 100.8, the period is 100.3: a length of 100 and
        // a rest of 0.3, which the loop makes up by blending neighbours.
        double period = Rate / hz - 0.5;
        int length = (int)period;
        double rest = period - length;
        // The loss for one turn, chosen so that hz turns a second bring the level down to a
        // thousandth in 0.09 seconds when choked, or in 2.5 - 3 * damp seconds otherwise: 2.2 for
        // a damp of 0.1.
        double keep = Math.Pow(10, -3 / (hz * (damp > 0.5 ? 0.09 : 2.5 - 3 * damp)));
        double[] wire = Pluck(dice, length, bright);
        double last = 0;
        int at = 0;
        return Make(seconds + 0.03, _ =>
            {
                int next = (at + 1) % (length + 1);
                double now = wire[at];
                double before = now * (1 - rest) + last * rest;
                double after = wire[next] * (1 - rest) + now * rest;
                (last, wire[at], at) = (now, keep * 0.5 * (before + after), next);
                return now;
            })
            .Fade(0.03);
    }

    /// <summary>
    /// The noise that starts the string. A bright of 1 leaves it raw; lower values smooth it and
    /// make the pluck duller. The length must be at least 1, or Average throws.
    /// </summary>
    static double[] Pluck(Dice dice, int length, double bright)
    {
        double[] noise = new double[length];
        double dull = 0;
        for (int i = 0; i < length; i++)
            noise[i] = dull += bright * (dice.Bipolar() - dull);
        // A fifth of the way along the string: every fifth overtone is missing
        double[] plucked = [.. noise.Select((sample, i) => sample - 0.9 * noise[(i + length / 5) % length])];
        // A constant offset would pass the loop's averaging untouched and linger as a shift of the
        // whole wave, so it goes first.
        double middle = plucked.Average();
        return [.. plucked.Select(sample => sample - middle), 0, 0];
    }
}
