using System.Net;

namespace PellamGames.Orvix.Transports;

/// <summary>A body that tells whenever another piece of it has gone out.</summary>
sealed class Pieces(ReadOnlyMemory<byte> body, Action sent) : HttpContent
{
    const int Size = 1 << 16;

    protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context)
    {
        for (var rest = body; rest.Length > 0; rest = rest[Math.Min(Size, rest.Length)..])
        {
            await stream.WriteAsync(rest[..Math.Min(Size, rest.Length)]).ConfigureAwait(false);
            sent();
        }
    }

    protected override bool TryComputeLength(out long length)
    {
        length = body.Length;
        return true;
    }
}

/// <summary>Gathers a body, and tells whenever another piece of it has come in.</summary>
sealed class Gathering(Action received) : MemoryStream
{
    public override ValueTask WriteAsync(ReadOnlyMemory<byte> piece, CancellationToken cancellation = default)
    {
        received();
        return base.WriteAsync(piece, cancellation);
    }
}
