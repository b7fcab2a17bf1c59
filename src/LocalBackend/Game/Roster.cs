using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>The player's wrestlers: signing, levels and ranks.</summary>
static class Roster
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Game("POST", "unlock-character", Unlock),
        Endpoint.Game("POST", "character-level-up", LevelUp),
        Endpoint.Game("POST", "character-rank-up", RankUp),
        Endpoint.Game("POST", "character-ascend", Ascend),
    ];

    /// <summary>The player's wrestlers. One whom the game no longer has stays in the store, should it come back.</summary>
    public static IEnumerable<Wrestler> Wrestlers(this Call call) => call.Player.Wrestlers.Where(call.IsKnown);

    public static bool IsKnown(this Call call, Wrestler wrestler) =>
        call.Game.Characters.Characters.ContainsKey(wrestler.Slug);

    /// <summary>The player's own wrestler of an inventory id.</summary>
    public static Wrestler Wrestler(this Call call, string characterId) =>
        Check.Found(
            call.Wrestlers().FirstOrDefault(wrestler => wrestler.Id == characterId),
            "WrestlerNotOwned",
            "This wrestler isn't on your roster."
        );

    public static WrestlerData Definition(this Call call, Wrestler wrestler) =>
        call.Game.Characters.Characters[wrestler.Slug];

    /// <summary>Puts a wrestler on the roster, as fresh as the definition says.</summary>
    public static Wrestler Sign(this Call call, WrestlerData definition)
    {
        int level = Math.Max(1, definition.UnlockLevel);
        var wrestler = new Wrestler
        {
            Id = Ids.New(),
            Slug = definition.ID,
            Level = level,
            Rank = Math.Max(1, definition.UnlockRank),
            Xp = call.Game.Characters.GetCharacterLevelData(level)?.Experience ?? 0,
            Moves = call.Game.LearnableMoves(definition).ToDictionary(move => move.Id, _ => 1),
            UpdatedAt = call.UtcNow,
        };
        call.Player.Wrestlers.Add(wrestler);
        return wrestler;
    }

    /// <summary>The moves that a wrestler can improve: the special ones and the finisher.</summary>
    public static IEnumerable<MoveData> LearnableMoves(this GameData game, WrestlerData definition) =>
        definition
            .SynergyIds.SelectMany(synergy => game.Moves.TryGetMoves(synergy, out var moves) ? moves : [])
            .Where(move => move.MoveType is EMoveType.Special or EMoveType.Finisher);

    static object Unlock(Call call, string characterId)
    {
        var definition = Check.Found(
            call.Game.Characters.GetWrestler(characterId),
            "UnknownWrestler",
            "There is no such wrestler."
        );
        Check.That(
            !call.Player.Wrestlers.Exists(owned => owned.Slug == characterId),
            "AlreadyOwned",
            "This wrestler is on your roster already."
        );
        Check.That(
            definition.UnlockShards > 0 && !definition.IsNFT,
            "NotForSigning",
            "This wrestler can't be signed with shards."
        );
        call.Take(definition.ShardItem, definition.UnlockShards);
        if (call.Game.Characters.GetCharacterRank(definition.UnlockRank) is { } rank)
            call.Pay(rank.CurrencyId, rank.Cost);
        return new { results = new { character = new { id = call.Sign(definition).Id } } };
    }

    static object LevelUp(Call call, string characterId, Dictionary<string, int> xpItems)
    {
        var wrestler = call.Wrestler(characterId);
        var definition = call.Definition(wrestler);
        int xp = wrestler.Xp;
        foreach (var (itemId, count) in xpItems)
        {
            var item = Check.Found(
                call.Game.ItemXpGamedata.GetXpItemDefinitionById(itemId),
                "UnknownItem",
                "There is no such item."
            );
            Check.That(count > 0, "InvalidData", "Choose at least one of each item.");
            Check.That(
                item.AffinityType == definition.Affinity,
                "WrongAffinity",
                "This item is for wrestlers of another school."
            );
            call.Take(itemId, count);
            call.Pay(item.Currency?.Id, item.Cost, count);
            xp = checked(xp + item.Experience * count);
        }
        int level = call.Game.Characters.GetCharacterLevel(xp);
        Check.That(level > wrestler.Level, "NotEnoughXp", "This isn't enough for the next level.");
        Check.That(
            level <= call.Player.Level,
            "PlayerLevelTooLow",
            "Your wrestlers can't get ahead of your own level."
        );
        call.Achieve(MilestoneType.ImproveLevel, wrestler.Slug, by: level - wrestler.Level);
        (wrestler.Level, wrestler.Xp, wrestler.UpdatedAt) = (level, xp, call.UtcNow);
        return new { newLevel = level, newXp = xp };
    }

    static object RankUp(Call call, string characterId)
    {
        var wrestler = call.Wrestler(characterId);
        var ranks = call.Game.Characters;
        var highest = (wrestler.IsAscended ? ranks.AscendedMaxRank : null) ?? ranks.CommonMaxRank;
        Check.That(wrestler.Rank < highest?.Id, "HighestRank", "This wrestler has reached the highest rank.");
        var next = call.Game.Characters.GetCharacterRank(wrestler.Rank + 1)!;
        Check.That(
            next.Condition == RankCondition.PreviousRank || wrestler.IsAscended,
            "NeedsAscension",
            "This rank can't be reached by training."
        );
        call.Take(call.Definition(wrestler).ShardItem, next.Shards);
        call.Pay(next.CurrencyId, next.Cost);
        (wrestler.Rank, wrestler.UpdatedAt) = (next.Id, call.UtcNow);
        call.Achieve(MilestoneType.ImproveRank, wrestler.Slug);
        return new { newRank = next.Id };
    }

    static object Ascend(Call call, string characterId, string walletKey)
    {
        call.Own(walletKey);
        var wrestler = call.Wrestler(characterId);
        var definition = call.Definition(wrestler);
        Check.That(definition.CanBeMinted && !wrestler.IsAscended, "CannotAscend", "This wrestler can't ascend.");
        call.Pay(definition.MintCurrencyId, definition.MintCost);
        (wrestler.IsAscended, wrestler.UpdatedAt) = (true, call.UtcNow);
        return new { };
    }
}
