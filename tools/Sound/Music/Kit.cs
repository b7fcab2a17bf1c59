/*
 * Loads the drum recordings from the assembly's resources into arrays that all players share. They
 * load together when the class is initialised, so one missing resource makes the whole class fail
 * with a TypeInitializationException. Callers must not write to the arrays.
 */
namespace VexoGame.Sound.Music;

/// <summary>The recorded drums: the only sounds that aren't our own.</summary>
static class Kit
{
    public static readonly float[] Kick = Load("heavy_kick");
    public static readonly float[] BassDrum = Load("bass_hard");
    public static readonly float[] Snare = Load("snare_hard");
    public static readonly float[] SoftSnare = Load("snare_soft");
    public static readonly float[] HighTom = Load("tom_hi_hard");
    public static readonly float[] MiddleTom = Load("tom_mid_hard");
    public static readonly float[] LowTom = Load("tom_lo_hard");
    public static readonly float[] Crash = Load("cymbal_hard");
    /// <summary>
    /// Cut to 0.22 seconds and faded, so that an open hat doesn't ring on over the next steps.
    /// </summary>
    public static readonly float[] OpenHat = Load("cymbal_open")[..Samples(0.22)].Fade(0.12);
    public static readonly float[] ClosedHat = Load("cymbal_closed");
    public static readonly float[] PedalHat = Load("cymbal_pedal");

    static float[] Load(string name)
    {
        using var file = typeof(Kit).Assembly.GetManifestResourceStream(name)!;
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return Mastering.WaveFile.Read(bytes);
    }
}
