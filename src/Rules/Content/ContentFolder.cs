namespace VexoGame.Rules.Content;

/// <summary>Where the game's content lies: beside the program, or in the sources that it is being built from.</summary>
public static class ContentFolder
{
    public static string Path { get; } = Find();

    static string Find()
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
        throw new DirectoryNotFoundException(
            "The folder 'content' is missing beside the program; install the game again."
        );
    }
}
