using System.Text.Json;
using VexoGame.Base;

namespace VexoGame.Rules.Content;

/// <summary>The game came without a part of itself; the message says what helps.</summary>
public sealed class DamagedGameException(string message, Exception? fault = null) : Exception(message, fault);

/// <summary>Where the game's content lies: beside the program, or in the sources that it is being built from.</summary>
public static class ContentFolder
{
    static readonly string? _path = Find();

    /// <exception cref="DamagedGameException">There is none.</exception>
    public static string Path =>
        _path
        ?? throw new DamagedGameException(
            "The folder 'content' is missing beside the program; install the game again."
        );

    /// <summary>Reads a file that the game can't do without.</summary>
    /// <exception cref="DamagedGameException">It holds something else.</exception>
    public static JsonMap Read(string file)
    {
        try
        {
            return Json.DecodeMap(File.ReadAllBytes(System.IO.Path.Combine(Path, file)));
        }
        catch (Exception damage) when (damage is JsonException or FormatException or IOException)
        {
            throw new DamagedGameException($"The game's file {file} is damaged; install the game again.", damage);
        }
    }

    static string? Find()
    {
        for (
            string? folder = AppContext.BaseDirectory;
            folder != null;
            folder = System.IO.Path.GetDirectoryName(folder)
        )
        {
            string candidate = System.IO.Path.Combine(folder, "content");
            if (File.Exists(System.IO.Path.Combine(candidate, "calendar.json")))
                return candidate;
        }
        return null;
    }
}
