using VexoGame.Sound.Mastering;

namespace VexoGame.Sound;

/// <summary>A sound of the game: its id, how loud it shall be, and how it is made.</summary>
sealed record Recipe(string Id, Level Level, Func<Dice, Clip> Make)
{
    const int MusicQuality = 3;
    const int Quality = 4;

    /// <summary>For sounds that the game places itself.</summary>
    public bool Mono { get; init; }
    public bool IsMusic { get; init; }

    public Clip Render() => Level.Bring(Make(Dice.For(Id)));

    public void Write(Clip clip, string folder) =>
        Vorbis.Write(WaveFile.Write(clip, Mono), Path.Combine(folder, Id + ".ogg"), IsMusic ? MusicQuality : Quality);
}
