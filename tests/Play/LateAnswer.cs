using PellamGames.Orvix;
using PellamGames.Orvix.Transports;

namespace VexoGame.Tests.Play;

/// <summary>An answer that the player waits for while other things go on.</summary>
sealed class LateAnswer(Client client, string path) : RequestHandler(client)
{
    readonly TaskCompletionSource _released = new();

    public static LateAnswer Arrange(TestGame game, string path)
    {
        var client = game.Core.Orvix.GetClient();
        var answer = new LateAnswer(client, path);
        client.Transport.AddRequestHandler(answer);
        return answer;
    }

    public bool IsHeld { get; private set; }

    public void Release() => _released.SetResult();

    public override async Task<OrvixResponse> HandleRequestAsync(OrvixRequest request, CancellationToken cancellation)
    {
        var answer = await base.HandleRequestAsync(request, cancellation).ConfigureAwait(false);
        if (request.Endpoint != path)
            return answer;
        IsHeld = true;
        await _released.Task.ConfigureAwait(false);
        return answer;
    }
}
