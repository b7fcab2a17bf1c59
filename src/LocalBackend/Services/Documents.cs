using VexoGame.LocalBackend.Http;
using VexoGame.Rules.Content;

namespace VexoGame.LocalBackend.Services;

/// <summary>The pages that links of the game open: house rules, privacy, credits. They look like the game.</summary>
static class Documents
{
    const string Icon = "favicon.ico";

    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Get("/docs/{name}", (string name) => Read(name), Caller.Anyone),
        Endpoint.Get("/docs/{folder}/{name}", (string folder, string name) => Read($"{folder}/{name}"), Caller.Anyone),
        Endpoint.Get("/" + Icon, () => Read(Icon), Caller.Anyone),
    ];

    /// <summary>By their names, so that nothing else on this machine can be read.</summary>
    static readonly Lazy<Dictionary<string, string>> _files = new(() =>
    {
        string pages = Path.Combine(ContentFolder.Path, "docs");
        string assets = Path.Combine(AppContext.BaseDirectory, "assets");
        var files = Directory
            .EnumerateFiles(pages, "*", SearchOption.AllDirectories)
            .ToDictionary(file => Path.GetRelativePath(pages, file).Replace('\\', '/'));
        if (!Directory.Exists(assets))
            return files; // without the game beside it, a browser's own typeface has to do
        foreach (string font in Directory.EnumerateFiles(Path.Combine(assets, "fonts"), "*.ttf"))
            files["fonts/" + Path.GetFileName(font)] = font;
        files[Icon] = Path.Combine(assets, "ruckus.ico");
        return files;
    });

    static FileReply Read(string name) =>
        _files.Value.TryGetValue(name, out string? file) || _files.Value.TryGetValue(InEnglish(name), out file)
            ? new(File.ReadAllBytes(file), TypeOf(file))
            : throw new RequestError(404, BackendError.InvalidData, $"There is no page '{name}'.");

    /// <summary>A language that has only begun reads what it lacks in English, as all other texts.</summary>
    static string InEnglish(string name) => "en/" + Path.GetFileName(name);

    static string TypeOf(string file) =>
        Path.GetExtension(file) switch
        {
            ".css" => "text/css",
            ".ttf" => "font/ttf",
            ".ico" => "image/x-icon",
            _ => "text/html; charset=utf-8",
        };
}
