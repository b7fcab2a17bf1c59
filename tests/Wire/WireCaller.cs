using System.Net;
using PellamGames.Orvix.Util;
using VexoGame.LocalBackend.Http;

namespace VexoGame.Tests.Wire;

/// <summary>Speaks to the backend with nothing but the wire's own form, so that it leans on no client.</summary>
sealed class WireCaller(string address, string apiKey)
{
    static readonly HttpClient _http = new();

    static readonly object _bestRating = new
    {
        value = 3,
        won = true,
        health = true,
        finisher = true,
    };

    public string Token { get; set; } = "";

    public string Account { get; private set; } = "";

    public string ApiKey { get; set; } = apiKey;

    /// <summary>The caller's own number for what it asks for; what it has asked for before is not done again.</summary>
    public string? Number { get; set; }

    public HttpStatusCode Status { get; private set; }

    /// <summary>The kind of profile that a new account gets.</summary>
    public string ProfileType { get; init; } = "Default_Profile";

    public async Task<Reply> SignInAsync(string device)
    {
        var reply = await SendAsync(
            "POST",
            "/access",
            new { auth = new Dictionary<string, string> { ["UUID"] = device } }
        );
        Token = (string)reply.At("token")!;
        Account = (string)reply.At("account.id")!;
        return reply;
    }

    /// <summary>Does a game action that must succeed, and gives the body of its reply.</summary>
    public async Task<Reply> PlayAsync(string name, object? body = null, string verb = "POST")
    {
        var reply = await SendAsync(verb, "/ssc/invoke/" + name, body);
        if (Status != HttpStatusCode.OK)
            Assert.Fail($"{name}: {reply}");
        return new Reply(reply.At("body"));
    }

    /// <summary>Does a game action that must be refused, and gives the refusal's name.</summary>
    public async Task<string> RefusedAsync(string name, object? body = null, string verb = "POST")
    {
        var reply = await SendAsync(verb, "/ssc/invoke/" + name, body);
        Assert.Equal(532, (int)Status);
        return (string)reply.At("body.error.name")!;
    }

    /// <summary>The inventory id of a wrestler on the roster.</summary>
    public async Task<string> FindAsync(string wrestler)
    {
        var inventory = (List<object?>)(await SendAsync("GET", "/profiles/me/inventory")).Value!;
        return (string)
            inventory.Select(item => new Reply(item)).First(item => wrestler.Equals(item.At("item_slug"))).At("id")!;
    }

    /// <summary>Fights a campaign battle, wins it with all stars, and gives its rewards.</summary>
    public async Task<Reply> WinAsync(string campaignId, string chapterId, string battleId, string characterId)
    {
        object? matchId = await BeginAsync(campaignId, chapterId, battleId, characterId);
        var result = await PlayAsync(
            "finish-campaign-battle",
            new
            {
                campaignId,
                chapterId,
                battleId,
                characterId,
                matchId,
                win = true,
                rating = _bestRating,
            }
        );
        return result.Part("rewards");
    }

    /// <summary>Begins a campaign battle and gives the match's id.</summary>
    public async Task<object?> BeginAsync(string campaignId, string chapterId, string battleId, string characterId) =>
        (
            await PlayAsync(
                "play-campaign-battle",
                new
                {
                    campaignId,
                    chapterId,
                    battleId,
                    characterId,
                    gamedataCharacterId = "rook_bastion",
                }
            )
        ).At("match.id");

    public async Task WinEventBattleAsync(string eventId, string battleId, string characterId)
    {
        var battle = new
        {
            eventId,
            battleId,
            characterId,
            gamedataCharacterId = "rook_bastion",
        };
        object? matchId = (await PlayAsync("play-event-match", battle)).At("match.id");
        await PlayAsync(
            "finish-event-match",
            new
            {
                eventId,
                battleId,
                characterId,
                matchId,
                win = true,
                rating = _bestRating,
            }
        );
    }

    /// <summary>Joins a duel, beats the first opponent on the board, and gives the rewards.</summary>
    public async Task<Reply> WinDuelAsync(string eventId, string characterId)
    {
        const string gamedataCharacterId = "rook_bastion";
        await PlayAsync("register-in-pvpevent", new { eventId });
        await PlayAsync("set-defender", new { eventId, characterId });
        var board = await PlayAsync("pvp-event-matchmaking", new { eventId, reroll = false });
        var matchmaking = new { token = board.At("token"), opponentId = board.At("results.0.opponentId") };
        var match = await PlayAsync(
            "play-pvp-event-match",
            new
            {
                eventId,
                matchmaking,
                characterId,
                gamedataCharacterId,
            }
        );
        var result = await PlayAsync(
            "finish-pvpevent-match",
            new
            {
                eventId,
                characterId,
                gamedataCharacterId,
                matchId = match.At("id"),
                win = true,
                rating = _bestRating,
            }
        );
        return result.Part("rewards");
    }

    public async Task<Reply> SendAsync(string verb, string path, object? body = null)
    {
        using var request = new HttpRequestMessage(new HttpMethod(verb), address + path);
        request.Headers.Add("X-Orvix-API-Key", ApiKey);
        request.Headers.TryAddWithoutValidation("X-Orvix-Access-Token", Token);
        request.Headers.Add("X-Profile-Type", ProfileType);
        if (Number != null)
            request.Headers.Add("Idempotency-Key", Number);
        if (body != null)
            request.Content = new ByteArrayContent(BinaryPacker.encode(Plain.From(body)));
        using var response = await _http.SendAsync(request);
        Status = response.StatusCode;
        return new Reply(BinaryPacker.decode(await response.Content.ReadAsByteArrayAsync()));
    }
}

/// <summary>A decoded reply, read by dotted paths whose steps are keys or positions.</summary>
sealed record Reply(object? Value)
{
    public override string ToString() => Base.Json.Encode(Value);

    public Reply Part(string path) => new(At(path));

    public object? At(string path) =>
        path.Split('.')
            .Aggregate(Value, (value, step) => value switch
                {
                    Dictionary<object, object?> map => map.GetValueOrDefault(step),
                    List<object?> list => list[int.Parse(step)],
                    _ => null,
                });
}

sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("ruckus-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
