using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>What matches of every kind have in common: who may fight, the beginning and the one report.</summary>
static class Matches
{
    const string Result = "match:";

    /// <summary>The player's wrestler for a match, if the lists of whom it admits do.</summary>
    public static Wrestler Fighter(
        this Call call,
        string characterId,
        string gamedataCharacterId,
        params IEnumerable<CharacterListRuleDefinition>?[] lists
    )
    {
        var wrestler = call.Wrestler(characterId);
        Check.That(wrestler.Slug == gamedataCharacterId, "WrestlerNotOwned", "This isn't the wrestler you chose.");
        var definition = call.Definition(wrestler);
        Check.That(
            lists.All(list => list.Admits(definition)),
            "WrestlerNotAllowed",
            "This wrestler can't take part here."
        );
        return wrestler;
    }

    /// <summary>
    /// Begins a match. An older one that was never reported is forfeited, and whoever asks for it again gets a new one.
    /// </summary>
    public static OpenMatch OpenMatch(this Call call, string place, string battleId, Wrestler wrestler)
    {
        call.Backend.Store.ForgetReplies(call.Player.Id, Result);
        call.Backend.Store.ForgetReplies(call.Player.Id, Call.Deed);
        return call.Player.Match = new OpenMatch(Ids.New(), place, battleId, wrestler.Id);
    }

    /// <summary>One star for the win and one for each condition met, whatever count the client has come to.</summary>
    public static int Stars(this BattleRating rating, bool win) => (rating with { Won = win }).GetStarCount();

    /// <summary>
    /// Closes the open match with the reply that its result earns, and repeats that reply when asked.
    /// </summary>
    public static object? Report(
        this Call call,
        string matchId,
        string place,
        string battleId,
        string characterId,
        Func<object> close
    )
    {
        return call.Once(Result + matchId, CloseMatch);

        object CloseMatch()
        {
            Check.That(
                call.Player.Match == new OpenMatch(matchId, place, battleId, characterId),
                "MatchNotOpen",
                "This match isn't running any more."
            );
            call.Player.Match = null;
            return close();
        }
    }

    public static object Describe(this OpenMatch match) =>
        new
        {
            match = new
            {
                id = match.Id,
                key = match.BattleId,
                name = match.BattleId,
            },
        };
}
