/*
 * Turns a Song into one mixed Clip. Read hands out the bars in order, and each player adds its
 * notes for that bar to its own track. The tracks stay apart until all bars are played, because
 * each gets its own treatment before the mix. All players draw from the same dice, so changing
 * their order changes the random details of the song.
 */
namespace VexoGame.Sound.Music;

/// <summary>Plays songs, and mixes what the players play.</summary>
static class Band
{
    public static Clip Play(this Song song, Dice dice)
    {
        Clip Track() => new(song.Seconds, song.Loops);
        var (drums, bass, guitar, horns, organ) = (Track(), Track(), Track(), Track(), Track());
        foreach (var bar in Read(song, dice))
        {
            Drummer.Play(bar, drums);
            Bassist.Play(bar, bass);
            Guitarist.Play(bar, guitar);
            HornSection.Play(bar, horns);
            Organist.Play(bar, organ);
        }
        drums.In(0.07, 0.5, 7000, 0.004, 0.5).Squeeze(-14, 2.5, 0.012, 0.09);
        bass.Each(side => side.Drive(1.3).High(35)).Squeeze(-12, 3, 0.008, 0.1);
        guitar.In(0.05, 0.7, 5000, 0.01);
        horns.Each(side => side.High(170).Boost(2800, 0.8, -2)).In(0.14, 1.1, 5000, 0.02).Squeeze(-12, 2);
        organ.Each(side => side.High(180).Low(3500)).In(0.12, 1.2, 4000, 0.02);
        var mix = Track()
            .Add(drums, gain: 0.9)
            .Add(bass, gain: 0.35)
            .Add(guitar, gain: 0.68)
            .Add(horns, gain: 0.54)
            .Add(organ, gain: 0.34)
            .Each(side => side.Boost(1900, 0.7, -2.5).Boost(250, 0.8, -1.5)) // room for blows and voices
            .Squeeze(-10, 1.6, 0.02, 0.2);
        return song.Loops ? mix : mix.Fade(song.Step);
    }

    static IEnumerable<Bar> Read(Song song, Dice dice)
    {
        // The chords of all phrases in one row, so that a bar can look past the end of its phrase.
        // The bar takes its number before the increment; in a song of 8 bars, bar 7 gets chord 8 %
        // 8 = 0, the first one, as its next.
        Chord[] chords = [.. song.Phrases.SelectMany(phrase => phrase.Bars)];
        int number = 0;
        foreach (var phrase in song.Phrases)
            for (int inPhrase = 0; inPhrase < phrase.Bars.Length; inPhrase++)
                yield return new Bar(song, phrase, number, inPhrase, chords[++number % chords.Length], dice);
    }
}
