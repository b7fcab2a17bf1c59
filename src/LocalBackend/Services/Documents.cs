using VexoGame.LocalBackend.Http;
using VexoGame.Rules.Content;

namespace VexoGame.LocalBackend.Services;

/// <summary>The pages that links of the game open: house rules, privacy, credits.</summary>
static class Documents
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Get("/docs/{name}", (string name) => Read(name), Caller.Anyone),
        Endpoint.Get(
            "/docs/{language}/{name}",
            (string language, string name) => Read($"{language}/{name}"),
            Caller.Anyone
        ),
    ];

    /// <summary>By their names, so that nothing else on this machine can be read.</summary>
    static readonly Lazy<Dictionary<string, string>> _files = new(() =>
    {
        string folder = Path.Combine(ContentFolder.Path, "docs");
        return Directory
            .EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .ToDictionary(file => Path.GetRelativePath(folder, file).Replace('\\', '/'));
    });

    static FileReply Read(string name) =>
        _files.Value.TryGetValue(name, out string? file)
            ? new(File.ReadAllBytes(file), file.EndsWith(".css") ? "text/css" : "text/html; charset=utf-8")
            : throw new RequestError(404, BackendError.InvalidData, $"There is no page '{name}'.");
}
