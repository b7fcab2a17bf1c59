using PellamGames.Orvix.Transports;

namespace VexoGame.Tests.Play;

/// <summary>A line that breaks when a request has reached the backend, before its answer is back.</summary>
sealed class LostAnswer : RequestHandler
{
    string? _path;
    int _times;
    bool _staysDown;
    bool _isDown;

    LostAnswer(TestGame game)
        : base(game.Core.Orvix.GetClient()) { }

    /// <summary>Once for each start of the game.</summary>
    /// <param name="times">The game asks once more by itself: the player hears of the second lost answer.</param>
    public static LostAnswer Arrange(TestGame game, string path = "", int times = 1)
    {
        var line = new LostAnswer(game);
        line.Lose(path, times);
        game.Core.Orvix.GetClient().Transport.AddRequestHandler(line);
        return line;
    }

    /// <summary>The backend never hears under which number something is asked for.</summary>
    public bool HidesNumbers { get; set; }

    public void Lose(string path, int times = 1) => (_path, _times) = (path, times);

    /// <summary>After the next answer nothing gets through, until the line is mended.</summary>
    public void Break(string path)
    {
        Lose(path);
        _staysDown = true;
    }

    public void Mend() => _staysDown = _isDown = false;

    public override async Task<OrvixResponse> HandleRequestAsync(OrvixRequest request, CancellationToken cancellation)
    {
        if (_isDown)
            throw new HttpRequestException("Connection refused.");
        if (HidesNumbers)
            request.Headers.Remove("Idempotency-Key");
        var answer = await base.HandleRequestAsync(request, cancellation).ConfigureAwait(false);
        if (request.Method == RequestMethod.Get || request.Endpoint != _path || _times-- <= 0)
            return answer;
        _isDown = _staysDown;
        throw new HttpRequestException("The response ended prematurely.");
    }
}
