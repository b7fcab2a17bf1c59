using System.ComponentModel;
using System.Diagnostics;

namespace VexoGame.Sound.Mastering;

/// <summary>Compresses sounds with the reference encoder, which keeps loops exact to the sample.</summary>
public static class Vorbis
{
    /// <param name="quality">3 suits music, 4 single sounds.</param>
    public static void Write(byte[] wave, string file, int quality)
    {
        // Always the same serial number, so that the same sound gives the same file
        string[] options = ["--quiet", "--serial", "1", "--quality", $"{quality}", "--output", file, "-"];
        using var encoder = Start(new ProcessStartInfo("oggenc", options) { RedirectStandardInput = true });
        encoder.StandardInput.BaseStream.Write(wave);
        encoder.StandardInput.Close();
        encoder.WaitForExit();
        if (encoder.ExitCode != 0)
            throw new IOException($"oggenc could not write {file}.");
    }

    static Process Start(ProcessStartInfo command)
    {
        try
        {
            return Process.Start(command)!;
        }
        catch (Win32Exception fault)
        {
            throw new IOException("There is no oggenc on this machine; install vorbis-tools.", fault);
        }
    }
}
