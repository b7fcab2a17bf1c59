namespace VexoGame.Rules.Content;

/// <summary>Where the game's content lies: beside the program, or in the sources that it is being built from.</summary>
public static class ContentFolder
{
    /// <summary>What to tell whoever has a game without it.</summary>
    public const string Advice = "The folder 'content' is missing beside the program; install the game again.";

    static readonly string? _path = Find();

    public static bool Exists => _path != null;

    public static string Path => _path ?? throw new DirectoryNotFoundException(Advice);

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
