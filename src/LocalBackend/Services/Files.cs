using VexoGame.LocalBackend.Http;

namespace VexoGame.LocalBackend.Services;

/// <summary>The game-data document: where it is, and the file itself.</summary>
static class Files
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Get("/file_storage", (Call call) => new[] { Describe(call) }),
        Endpoint.Get("/file_storage/list", (Call call) => new
            {
                total_pages = 1,
                current_page = 1,
                total_items = 1,
                items = new[] { Describe(call) },
            }),
        Endpoint.Get("/file_storage/{slug}", Find),
        Endpoint.Get("/files/{slug}", (Call call, string slug) => Download(call.Backend.Document, slug), Caller.Anyone),
    ];

    static object Find(Call call, string slug) =>
        slug == call.Backend.Document.Slug ? Describe(call) : throw Missing(slug);

    static object Describe(Call call)
    {
        var document = call.Backend.Document;
        return new
        {
            id = document.Slug,
            slug = document.Slug,
            name = "Game data",
            file_size = document.Bytes.Length,
            file_type = "json",
            md5_checksum = document.Checksum,
            auto_sync = false,
            data = new { version = document.Version },
            download_url = $"{call.Backend.Address}/files/{document.Slug}.json",
        };
    }

    static FileReply Download(PublishedDocument document, string slug) =>
        slug == document.Slug + ".json" ? new FileReply(document.Bytes, "application/json") : throw Missing(slug);

    static RequestError Missing(string slug) => new(404, BackendError.InvalidData, $"There is no file '{slug}'.");
}
