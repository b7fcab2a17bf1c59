/*
 * Plays the horn line of a bar, if the phrase has one. Digits are a tune that Sing plays in
 * octaves; the other letters are chords that Blow spreads over the players. Play works out length
 * and force for both.
 */
namespace VexoGame.Sound.Music;

static class HornSection
{
    static readonly int[] _scale = [0, 3, 5, 7, 10];

    public static void Play(Bar bar, Clip track)
    {
        if (bar.Phrase.Horns is not { } part)
            return;
        string line = part[bar.InPhrase];
        // The line wraps by its own length, so its last bar looks ahead to its first.
        string next = part[bar.InPhrase + 1];
        foreach (var (step, letter) in Line.Notes(line))
        {
            int held = Line.Held(line, step);
            // The next bar skips its leading '_', so the note must get its whole length here. An L
            // held for 16 steps before "____" lasts 16 + 4 = 20. It reaches no further than that
            // one bar.
            if (step + held == Bar.Steps && next[0] == '_')
                held += Line.Held(next, 0); // over the bar line
            double seconds = bar.Step * (held - 0.15);
            double force = letter is 'S' or 'F' ? 1 : bar.Dice.Range(0.6, 0.8);
            if (char.IsDigit(letter))
                Sing(bar, track, step, letter - '0', held, seconds, force);
            else
                Blow(bar, track, step, letter is 's' or 'S' ? bar.Step * 0.9 : seconds, force, letter == 'F' ? 5 : 0);
        }
    }

    /// <summary>A note of the tune, in octaves.</summary>
    static void Sing(Bar bar, Clip track, int step, int degree, int held, double seconds, double force)
    {
        // Degree 6 is 12 + 3 = 15 half-tones above the tonic; in E, where the tonic is 64, that
        // gives 79.
        int note = bar.Fitting(Chord.From(56, bar.Song.Tonic) + 12 * (degree / 5) + _scale[degree % 5]);
        // Note + 11 has the pitch class a half-tone below the note. Notes of a single step may rub
        // against it, longer ones may not.
        if (held > 1 && bar.Chord.Has(note + 11))
            throw new InvalidOperationException($"Bar {bar.Number + 1}: note {note} grates against the chord.");
        (int Note, double Delay, double Gain, double Pan)[] players =
        [
            (note, 0.004, 0.5, -0.25),
            (note, 0.007, 0.4, 0.2),
            (note - 12, 0.01, 0.5, 0.4),
        ];
        foreach (var player in players)
            track.Add(
                Instruments.Horn(bar.Dice, player.Note, seconds, force),
                bar.At(step, player.Delay),
                player.Gain,
                player.Pan
            );
    }

    /// <param name="fall">How many half-tones the chord falls off at its end.</param>
    static void Blow(Bar bar, Clip track, int step, double seconds, double force, double fall)
    {
        // Four notes sit at -0.45, -0.15, 0.15 and 0.45, each 3 ms after the one before.
        foreach (var (player, note) in bar.Chord.Above(57).Index())
            track.Add(
                Instruments.Horn(bar.Dice, bar.Fitting(note), seconds, force, fall),
                bar.At(step, 0.003 * player),
                0.36,
                -0.45 + 0.3 * player
            );
    }
}
