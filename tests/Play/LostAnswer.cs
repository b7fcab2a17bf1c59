using PellamGames.Orvix.Transports;

namespace VexoGame.Tests.Play;

/// <summary>The next request to a path reaches the backend, and the line breaks before its answer is back.</summary>
sealed class LostAnswer : RequestHandler
{
    string? _path;

    LostAnswer(TestGame game, string path)
        : base(game.Core.Orvix.GetClient()) => _path = path;

    /// <summary>Once for each start of the game.</summary>
    public static void Arrange(TestGame game, string path) =>
        game.Core.Orvix.GetClient().Transport.AddRequestHandler(new LostAnswer(game, path));

    public override async Task<OrvixResponse> HandleRequestAsync(OrvixRequest request, CancellationToken cancellation)
    {
        var answer = await base.HandleRequestAsync(request, cancellation).ConfigureAwait(false);
        if (request.Method == RequestMethod.Get || request.Endpoint != _path)
            return answer;
        _path = null;
        throw new HttpRequestException("The response ended prematurely.");
    }
}
