/*
 * Plays the bass line of a bar: each letter becomes a note above the chord's root, which lies
 * between 28 and 39.
 */
namespace VexoGame.Sound.Music;

static class Bassist
{
    const int Floor = 28; // a bass guitar's lowest string

    public static void Play(Bar bar, Clip track)
    {
        var dice = bar.Dice;
        string line = bar.Phrase.Bass[bar.InPhrase];
        foreach (var (step, letter) in Line.Notes(line))
        {
            int root = Chord.From(Floor, bar.Chord.Root);
            // The approach note skips Fitting, since a half-tone below the next root may lie
            // outside chord and key. Before an E it is 27, just under Floor.
            int note =
                letter == '<' ? Chord.From(Floor, bar.Next.Root) - 1 : bar.Fitting(root + Interval(letter, bar.Chord));
            bool strong = step % 8 == 0;
            float[] sound = Instruments.Bass(
                dice,
                note,
                bar.Step * (Line.Held(line, step) - 0.25),
                strong ? 0.8 : dice.Range(0.3, 0.6)
            );
            track.Add(sound, bar.At(step, 0.004), strong ? 1 : dice.Range(0.75, 0.9));
        }
    }

    /// <summary>
    /// A plain triad has the octave, 12, as its fourth tone, so there '7' falls through to the
    /// fifth.
    /// </summary>
    static int Interval(char letter, Chord chord) =>
        letter switch
        {
            'r' => 0,
            'o' => 12,
            '3' => chord.Tones[1],
            '7' when chord.Tones[3] < 12 => chord.Tones[3],
            '5' or '7' => 7,
            _ => throw new FormatException($"A bass knows no '{letter}'."),
        };
}
