using VexoGame.LocalBackend.Http;

namespace VexoGame.LocalBackend.Services;

/// <summary>The game-data document: where it is, and the file itself.</summary>
static class Files
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Get("/file_storage/{slug}", Find),
        Endpoint.Get("/files/{slug}", (Call call, string slug) => Download(call.Backend.Document, slug), Caller.Anyone),
    ];

    static object Find(Call call, string slug)
    {
        var document = call.Backend.Document;
        return slug == document.Slug
            ? new
            {
                id = slug,
                slug,
                name = "Game data",
                file_size = document.Bytes.Length,
                file_type = "json",
                md5_checksum = document.Checksum,
                auto_sync = false,
                data = new { version = document.Version },
                download_url = $"{call.Backend.Address}/files/{slug}.json",
            }
            : throw Missing(slug);
    }

    static FileReply Download(PublishedDocument document, string slug) =>
        slug == document.Slug + ".json" ? new FileReply(document.Bytes, "application/json") : throw Missing(slug);

    static RequestError Missing(string slug) => new(404, OrvixError.InvalidData, $"There is no file '{slug}'.");
}
