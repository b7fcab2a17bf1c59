using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using VexoGame.Base;

namespace VexoGame.LocalBackend.Services;

/// <summary>
/// Keeps what clients report of how the game is played, one event a line, so that a developer can read it. Clients
/// speak plain JSON here, as with any analytics service.
/// </summary>
sealed class EventFile(string folder, Func<string> keyHeader, string key)
{
    public const string Path = "/events";

    const int LongestEvent = 64 * 1024;
    const int LongestFile = 5 * 1024 * 1024;

    readonly string _file = System.IO.Path.Combine(folder, "events.jsonl");
    readonly Lock _gate = new();

    public async Task AcceptAsync(HttpContext http)
    {
        http.Response.StatusCode = await ReadAsync(http.Request);
        http.Response.ContentType = "application/json";
        await http.Response.WriteAsync("{}");
    }

    async Task<int> ReadAsync(HttpRequest request)
    {
        if (request.Method != HttpMethods.Post)
            return StatusCodes.Status405MethodNotAllowed;
        if (request.Headers[keyHeader()] != key)
            return StatusCodes.Status401Unauthorized;
        byte[] body = new byte[LongestEvent + 1];
        int length = await request.Body.ReadAtLeastAsync(body, body.Length, throwOnEndOfStream: false);
        if (length > LongestEvent)
            return StatusCodes.Status413PayloadTooLarge;
        try
        {
            Append(Json.Encode(Json.DecodeMap(body.AsSpan(0, length))));
            return StatusCodes.Status200OK;
        }
        catch (Exception fault) when (fault is FormatException or JsonException)
        {
            return StatusCodes.Status400BadRequest;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Logger.LogWarning($"[EventFile] An event was dropped: {fault.Message}");
            return StatusCodes.Status507InsufficientStorage;
        }
    }

    void Append(string line)
    {
        lock (_gate)
        {
            if (File.Exists(_file) && new FileInfo(_file).Length + line.Length > LongestFile)
                KeepNewerHalf();
            File.AppendAllText(_file, line + "\n");
        }
    }

    void KeepNewerHalf()
    {
        string text = File.ReadAllText(_file, Encoding.UTF8);
        File.WriteAllText(_file, text[(text.IndexOf('\n', text.Length / 2) + 1)..]);
    }
}
