using System.Globalization;

namespace VexoGame.Integrations.Platform;

/// <summary>Texts about how the game went, each named after the moment when it was begun. The newest stay.</summary>
static class DatedFiles
{
    /// <summary>
    /// Where the next one goes. Others make room for it first: while the clock is set back, it would look like the oldest.
    /// </summary>
    /// <param name="number">Tells those of the same moment apart.</param>
    /// <param name="most">How many there may be with it.</param>
    public static string Next(string folder, DateTime now, int number, int most)
    {
        Directory.CreateDirectory(folder);
        foreach (string old in Directory.GetFiles(folder, "*.txt").OrderDescending().Skip(most - 1))
            File.Delete(old);
        string moment = now.ToString("yyyy-MM-dd HH-mm-ss-fff", CultureInfo.InvariantCulture);
        return Path.Combine(folder, $"{moment} {number}.txt");
    }
}
