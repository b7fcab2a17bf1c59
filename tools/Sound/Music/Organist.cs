/*
 * Adds one organ chord to a bar: Lies holds it for 15.5 steps, Pushes for 5 from step 6.
 */
namespace VexoGame.Sound.Music;

static class Organist
{
    public static void Play(Bar bar, Clip track)
    {
        if (bar.Phrase.Organ == Organ.Rests)
            return;
        var (step, steps) = bar.Phrase.Organ == Organ.Lies ? (0, 15.5) : (6, 5);
        foreach (int note in bar.Chord.Above(55))
            track.Add(Instruments.Organ(bar.Dice, bar.Fitting(note), bar.Step * steps), bar.At(step), 0.3, -0.4);
    }
}
