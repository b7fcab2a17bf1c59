using static VexoGame.Sound.Music.Beat;
using static VexoGame.Sound.Music.Organ;
using static VexoGame.Sound.Music.Song;

namespace VexoGame.Sound.Music;

/// <summary>The game's music. The menus stay in E minor, the key of the interface's sounds.</summary>
static class Songs
{
    // csharpier-ignore-start
    public static readonly Song MenuIntro = new(98, E, 0.57, false,
        new("Em7 A7", Lean, Bass.Long, null, Horns.Swell, Lies, Fills: false),
        new("C7 B7", Slow, Bass.Push, Guitar.Skank, Horns.Hits, Lies));

    public static readonly Song Menu1 = new(98, E, 0.57, true,
        new("Em7 Em7 A7 A7", Slow, Bass.Push, Guitar.Skank, null, Lies),
        new("Em7 Em7 A7 A7", Slow, Bass.Push, Guitar.Skank, Horns.Stabs, Lies),
        new("Cmaj7 D7 Em7 Em7", Break, Bass.Funk, Guitar.Chuck, null, Pushes),
        new("Em7 A7 Em7 A7", Break, Bass.Funk, Guitar.Chuck, Horns.Hook),
        new("Am7 Am7 Em7 Em7", Slow, Bass.Long, Guitar.Ring, Horns.Swell, Lies),
        new("Cmaj7 D7 Em7 Em7", Slow, Bass.Push, Guitar.Skank, Horns.Answer, Lies),
        new("Am7 Am7 B7 B7", Break, Bass.Push, Guitar.Chuck, Horns.Stabs, Pushes));

    public static readonly Song Menu2 = new(94, E, 0.6, true,
        new("Em7 Em7 Em7 Em7", Slow, Bass.Riff, Guitar.Skank),
        new("Em7 G7 A7 A7", Slow, Bass.Riff, Guitar.Skank, Horns.Answer),
        new("Am7 Am7 Em7 Em7", Break, Bass.Push, Guitar.Chuck, null, Pushes),
        new("Em7 A7 Em7 A7", Break, Bass.Funk, Guitar.Chuck, Horns.Hook),
        new("Cmaj7 Cmaj7 D7 D7", Lean, Bass.Long, Guitar.Ring, null, Lies),
        new("Cmaj7 Cmaj7 B7 B7", Slow, Bass.Push, Guitar.Skank, Horns.Stabs, Lies));

    public static readonly Song Menu3 = new(102, E, 0.55, true,
        new("Em7 D7 Cmaj7 D7", Break, Bass.Push, Guitar.Skank, null, Lies),
        new("Em7 D7 Cmaj7 D7", Break, Bass.Push, Guitar.Chuck, Horns.Stabs),
        new("Am7 Am7 Em7 Em7", Break2, Bass.Funk, Guitar.Chuck, Horns.Answer),
        new("G7 G7 A7 A7", Slow, Bass.Riff, Guitar.Skank, null, Pushes),
        new("Em7 A7 Em7 A7", Break2, Bass.Funk, Guitar.Chuck, Horns.Hook),
        new("Cmaj7 Cmaj7 D7 D7", Slow, Bass.Long, Guitar.Ring, Horns.Swell, Lies));

    public static readonly Song Menu4 = new(90, E, 0.62, true,
        new("Em7 Em7 Am7 Am7", Lean, Bass.Long, Guitar.Ring, null, Lies),
        new("Em7 Em7 Am7 Am7", Slow, Bass.Push, Guitar.Skank, null, Lies),
        new("Em7 A7 Em7 A7", Slow, Bass.Riff, Guitar.Skank, Horns.Hook),
        new("Cmaj7 Cmaj7 Em7 Em7", Slow, Bass.Push, Guitar.Skank, Horns.Swell, Lies),
        new("Am7 Am7 B7 B7", Break, Bass.Push, Guitar.Chuck, Horns.Stabs, Pushes));

    public static readonly Song BattleIntro = new(112, E, 0.54, false,
        new("E E", Stomp, Bass.Drive, Guitar.Chug, Fills: false),
        new("C D", Drive, Bass.Drive, Guitar.Power, Horns.Hits));

    public static readonly Song Battle1 = new(112, E, 0.55, true,
        new("Em7 Em7 Em7 Em7", Break, Bass.Funk, Guitar.Chuck),
        new("Em7 Em7 A7 A7", Break, Bass.Funk, Guitar.Chuck, Horns.Stabs),
        new("Em Em G A", Drive, Bass.Drive, Guitar.Power),
        new("Em7 A7 Em7 A7", Break2, Bass.Funk, Guitar.Chuck, Horns.Hook),
        new("Am7 Am7 Em7 Em7", Slow, Bass.Long, Guitar.Skank, null, Lies),
        new("C D Em Em", Drive, Bass.Drive, Guitar.Chug, Horns.Hits),
        new("Em7 Em7 A7 A7", Break2, Bass.Riff, Guitar.Chuck, Horns.Answer),
        new("C7 C7 B7 B7", Break, Bass.Push, Guitar.Chuck, Horns.Stabs, Pushes));

    public static readonly Song Battle2 = new(118, A, 0.52, true,
        new("Am Am Am Am", Drive, Bass.Drive, Guitar.Chug),
        new("Am Am C D", Drive, Bass.Drive, Guitar.Power, Horns.Hits),
        new("Am7 Am7 D7 D7", Break2, Bass.Riff, Guitar.Chuck, Horns.Stabs),
        new("Am7 D7 Am7 D7", Break2, Bass.Funk, Guitar.Chuck, Horns.Hook),
        new("F G Am Am", Slow, Bass.Long, Guitar.Ring, Horns.Swell, Lies),
        new("Am Am C D", Drive, Bass.Riff, Guitar.Chug),
        new("Dm7 Dm7 Am7 Am7", Break, Bass.Push, Guitar.Skank, Horns.Answer, Pushes),
        new("F7 F7 E7 E7", Break, Bass.Funk, Guitar.Chuck, Horns.Stabs));

    public static readonly Song Battle3 = new(104, G, 0.59, true,
        new("Gm7 Gm7 Gm7 Gm7", Slow, Bass.Riff, Guitar.Skank),
        new("Gm7 Gm7 C7 C7", Slow, Bass.Riff, Guitar.Chuck, Horns.Answer),
        new("Ebmaj7 F7 Gm7 Gm7", Break, Bass.Funk, Guitar.Chuck, Horns.Stabs, Pushes),
        new("Gm7 C7 Gm7 C7", Break, Bass.Funk, Guitar.Chuck, Horns.Hook),
        new("Gm Gm Bb C", Stomp, Bass.Drive, Guitar.Power, Horns.Hits),
        new("Cm7 Cm7 Gm7 Gm7", Slow, Bass.Long, Guitar.Ring, null, Lies),
        new("Eb7 Eb7 D7 D7", Break2, Bass.Push, Guitar.Chuck, Horns.Stabs));
    // csharpier-ignore-end
}
