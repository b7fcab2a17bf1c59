using System.Security.Cryptography;
using System.Text;
using PellamGames.Orvix;

namespace VexoGame.Tests.Wire;

/// <summary>
/// Keeps the files of one instance, and is strict about them: it wants each change to build on the version that it has,
/// and takes no upload whose checksum is wrong.
/// </summary>
sealed class FileSystemBackend : IDisposable
{
    readonly ScriptedServer _server;
    readonly Dictionary<string, string> _uploads = [];
    int _changesets;

    public FileSystemBackend() => _server = new ScriptedServer(Answer);

    /// <summary>The text of each file, by name.</summary>
    public Dictionary<string, string> Files { get; } = [];

    /// <summary>Hears of each request before it is answered, and may answer in the backend's place.</summary>
    public Func<string, (int, object?)?>? Interrupt { get; set; }

    public Client Connect(Action<ClientConfig> configure, TimeProvider? time = null) =>
        _server.Connect(configure, time);

    public void Dispose() => _server.Dispose();

    static string Md5(string? text) =>
        text == null ? "" : Convert.ToBase64String(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    (int, object?)? Answer(Request request)
    {
        string[] path = request.Url.Split('/');
        string step = path[^1];
        if (step == "access")
            return (200, new { token = "t", in_queue = false });
        if (Interrupt?.Invoke(path[1] == "file" ? $"{request.Verb} file" : step) is { } other)
            return other;
        if (path[1] == "file")
            return request.Verb == "GET"
                ? (200, Encoding.UTF8.GetBytes(Files[step]))
                : Take((byte[])request.Body!, request.Headers["Content-MD5"]);
        return step == "fetch"
            ? Compare(Entries(request, "local_files"))
            : Judge(step, Entries(request, "file_changes"));
    }

    static List<(string Name, string Before, string Now)> Entries(Request request, string list) =>
        [
            .. ((List<object?>)new Reply(request.Body).At(list)!).Select(entry =>
            {
                var file = new Reply(entry);
                return (
                    (string)file.At("filename")!,
                    file.At("prev_md5") as string ?? "",
                    (string)file.At("current_md5")!
                );
            }),
        ];

    (int, object?) Take(byte[] file, string? md5)
    {
        string text = Encoding.UTF8.GetString(file);
        _uploads[Md5(text)] = text;
        return (md5 == Md5(text) ? 200 : 400, null);
    }

    (int, object?) Judge(string step, List<(string Name, string Before, string Now)> changes)
    {
        var conflicts = changes.Where(change => change.Before != Md5(Files.GetValueOrDefault(change.Name))).ToList();
        var missing = changes.Where(change => change.Now != "" && !_uploads.ContainsKey(change.Now)).ToList();
        if (step == "apply" && conflicts.Count == 0)
        {
            if (missing.Count > 0)
                return (400, new { code = 400 });
            foreach (var (name, _, now) in changes)
                if (now == "")
                    Files.Remove(name);
                else
                    Files[name] = _uploads[now];
        }
        return (
            200,
            new
            {
                changeset_id = step == "changesets" ? $"c{_changesets++}" : null,
                conflicts = conflicts.Select(change => new
                {
                    filename = change.Name,
                    remote_file_md5_checksum = Md5(Files.GetValueOrDefault(change.Name)),
                }),
                upload_actions = missing.Select(change => new
                {
                    filename = change.Name,
                    upload_url = UrlOf(change.Name),
                }),
            }
        );
    }

    (int, object?) Compare(List<(string Name, string Before, string Now)> known) =>
        (
            200,
            new
            {
                download_actions = Files
                    .Where(file => !known.Exists(local => local.Name == file.Key && local.Now == Md5(file.Value)))
                    .Select(file => new
                    {
                        filename = file.Key,
                        md5_checksum = Md5(file.Value),
                        download_url = UrlOf(file.Key),
                    }),
                deletions = known
                    .Where(local => !Files.ContainsKey(local.Name))
                    .Select(local => new { filename = local.Name }),
            }
        );

    string UrlOf(string name) => $"{_server.Address}/file/{name}";
}
