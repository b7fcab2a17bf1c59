using System.Net;
using System.Net.Http.Headers;
using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix.Services;

/// <summary>
/// Takes files over the network. One may take as long as it needs, but fails when nothing has moved for a minute.
/// </summary>
static class FileTransfer
{
    const int PieceSize = 1 << 16;
    static readonly TimeSpan _patience = TimeSpan.FromMinutes(1);

    /// <summary>
    /// Writes what lies at an address to where it belongs in a file. Before each piece, the receiver hears where the
    /// download began and how much of it is here.
    /// </summary>
    public static Task Download(
        Context context,
        string? url,
        Stream file,
        long offset = 0,
        int pieceSize = PieceSize,
        Action<long, long>? onPiece = null,
        CancellationToken cancellation = default
    ) =>
        Watch(
            context,
            async (moved, token) =>
            {
                using var request = new HttpRequestMessage(HttpMethod.Get, url);
                if (offset > 0)
                    request.Headers.Range = new RangeHeaderValue(offset, null);
                using var answer = await context
                    .GetHttpClient()
                    .SendAsync(request, HttpCompletionOption.ResponseHeadersRead, token);
                answer.EnsureSuccessStatusCode();
                // Not every server can begin in the middle.
                file.Position = offset = answer.StatusCode == HttpStatusCode.PartialContent ? offset : 0;
                await using var body = await answer.Content.ReadAsStreamAsync(token);
                byte[] piece = new byte[pieceSize];
                long read = 0;
                while (await Read(body, piece, token) is > 0 and var count)
                {
                    moved();
                    onPiece?.Invoke(offset, read += count);
                    await file.WriteAsync(piece.AsMemory(0, count), token);
                }
                file.SetLength(file.Position);
                return read;
            },
            cancellation
        );

    public static Task<HttpResponseMessage> Upload(
        Context context,
        string? url,
        ReadOnlyMemory<byte> file,
        Action<HttpContentHeaders> describe
    ) => Watch(context, async (moved, token) =>
        {
            using var body = new Pieces(file, moved);
            describe(body.Headers);
            return await context.GetHttpClient().PutAsync(url, body, token).ConfigureAwait(false);
        });

    static async Task<T> Watch<T>(
        Context context,
        Func<Action, CancellationToken, Task<T>> transfer,
        CancellationToken cancellation = default
    )
    {
        using var silence = new CancellationTokenSource(_patience, context.Interfaces.Time);
        using var either = CancellationTokenSource.CreateLinkedTokenSource(silence.Token, cancellation);
        try
        {
            return await transfer(() => silence.CancelAfter(_patience), either.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException e) when (silence.IsCancellationRequested)
        {
            throw new HttpRequestException("Nothing has moved for a minute.", e);
        }
    }

    /// <summary>Tells trouble with the network from trouble with the disk.</summary>
    static async Task<int> Read(Stream body, byte[] piece, CancellationToken token)
    {
        try
        {
            return await body.ReadAsync(piece, token).ConfigureAwait(false);
        }
        catch (IOException e)
        {
            throw new HttpRequestException("The connection broke off.", e);
        }
    }
}
