using PellamGames.Orvix.Util;
using VexoGame.Base;
using VexoGame.LocalBackend.Game;
using VexoGame.LocalBackend.Http;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Services;

/// <summary>The profile: what clients keep there themselves, and what the rules say of the player.</summary>
static class Profiles
{
    /// <summary>Where clients keep the portrait that the player has chosen.</summary>
    public const string Portrait = "avatarId";

    const int DeepestPath = 32;

    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Get("/profiles/{account}", Describe),
        Endpoint.Put("/profiles/{account}", Update),
    ];

    public static object Describe(Call call)
    {
        var player = call.Player;
        return new
        {
            id = player.Id,
            account_id = player.Id,
            created_at = player.CreatedAt,
            updated_at = player.UpdatedAt,
            data = player.Data,
            user_segments = player.Segments,
            server_data = ServerData(call),
        };
    }

    static object ServerData(Call call)
    {
        var player = call.Player;
        call.WatchAge();
        call.CloseDuels();
        return new
        {
            level = player.Level,
            levelXP = player.LevelXp,
            rank = 1 + player.Campaigns.Keys.SelectMany(call.CompletedChapters).Count(), // one for each chapter won
            rankXP = 0,
            timeOffset = 0,
            challengesCompleted = player.ChallengesCompleted,
            username = player.Username,
            inGameServiceCount = new { update_username = player.NameChanges },
            iap = new { lifetimeValueUSD = player.LifetimeValueUsd },
            ageAndConsent = new
            {
                birthdate = player.Birthdate,
                isConfirmedAdult = player.IsConfirmedAdult,
                isConfirmedSeen = player.IsConfirmedAdult, // whoever has put the question off is asked again
            },
            termsAndConditions = call.DescribeTerms(),
            wallet = NftWallets.Describe(player.Wallet),
            appRating = new
            {
                rated = player.RatedAt != null,
                starRating = player.StarRating,
                rateDate = player.RatedAt is { } date ? date.ToUnixMilliseconds() : (long?)null,
            },
            battlePass = call.DescribePass(),
            campaigns = call.DescribeCampaigns(),
            matchStats = call.DescribeDuels(),
            events = new { activeEvents = call.ActiveEvents().Concat(call.ActiveDuels()) },
            storeInfo = call.DescribePurchases(),
        };
    }

    /// <summary>Applies a client's changes, all of which must lie in the part that clients may write.</summary>
    static object Update(Call call, List<object?> operations, Condition? conditions = null)
    {
        if (conditions?.Holds(Plain.From(Describe(call))) == false)
            throw new RequestError(
                409,
                BackendError.InvalidDataOperation,
                "The profile is not as the change expects it to be."
            );
        object? portrait = call.Player.Data.GetValueOrDefault(Portrait);
        foreach (object? operation in operations)
        {
            if (
                operation is not List<object?> { Count: 3 } parts
                || parts[0] is not string command
                || parts[1] is not string path
            )
                throw new RequestError(400, BackendError.InvalidData, "An operation is a command, a path and a value.");
            string[] steps = path.Split('.', DeepestPath + 1);
            if (steps.Length > DeepestPath)
                throw new RequestError(400, BackendError.InvalidData, "The path is too deep.");
            if (steps[0] != "data")
                throw new RequestError(
                    403,
                    BackendError.ClientCannotSetServerData,
                    "Clients may only write their data."
                );
            Apply(call, command, steps[1..], parts[2]);
        }
        CheckReadable(call.Player.Data);
        if (!Equals(portrait, call.Player.Data.GetValueOrDefault(Portrait)))
            call.Achieve(MilestoneType.SetupProfile);
        return Describe(call);
    }

    /// <summary>What can't be read again must not be stored: the player could never sign in any more.</summary>
    static void CheckReadable(Dictionary<object, object?> data)
    {
        try
        {
            BinaryPacker.decode(BinaryPacker.encode(data));
        }
        catch (InvalidDataException e)
        {
            throw new RequestError(400, BackendError.InvalidData, e.Message);
        }
    }

    static void Apply(Call call, string command, string[] steps, object? value)
    {
        if (steps.Length == 0)
        {
            call.Player.Data = value as Dictionary<object, object?> ?? [];
            return;
        }
        var map = call.Player.Data;
        foreach (string step in steps[..^1])
        {
            object inner = map.GetValueOrDefault(step) ?? (map[step] = new Dictionary<object, object?>());
            // A list or a text that the client keeps there would be lost.
            map = inner as Dictionary<object, object?> ?? throw Unfit(command, step);
        }
        string key = steps[^1];
        object? before = map.GetValueOrDefault(key);
        switch (command)
        {
            case "set":
                map[key] = value;
                break;
            case "unset":
                map.Remove(key);
                break;
            case "inc" when before is long or double or null && value is long or double:
                map[key] = (before, value) switch
                {
                    (null, _) => value,
                    (long count, long more) => count + more,
                    _ => Convert.ToDouble(before) + Convert.ToDouble(value),
                };
                break;
            case "push" when before is List<object?> or null:
                map[key] = new List<object?>(before as List<object?> ?? []) { value };
                break;
            case "pop" when before is List<object?> { Count: > 0 } list:
                list.RemoveAt(list.Count - 1);
                break;
            default:
                throw Unfit(command, key);
        }
    }

    static RequestError Unfit(string command, string key) =>
        new(400, BackendError.InvalidData, $"'{command}' can't be applied to '{key}'.");
}
