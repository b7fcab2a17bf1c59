using VexoGame.Base;
using VexoGame.Player;
using VexoGame.Rules.Battle.Wrestlers;

namespace VexoGame.Services;

/// <summary>
/// Wrestlers: winning them and making them stronger. Callers go on when all records tell it, as with gear and moves, or
/// pages would offer once more what has just been bought.
/// </summary>
public sealed class CharacterServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    /// <summary>Raised with the player's own copy, when all records have it.</summary>
    public event Action<WrestlerTemplate>? OnCharacterUnlock;

    /// <summary>Trades shards for the wrestler.</summary>
    public async Task<Outcome<WrestlerTemplate>> UnlockCharacter(string wrestlerId)
    {
        var outcome = await Post(
            "unlock-character",
            "UnlockCharacter",
            new { characterId = wrestlerId },
            reply => reply.Part("results").Map("character").Text("id"),
            Refresh.Awaited
        );
        if (outcome.Failed(out var error))
            return error;
        if (User.OwnedWrestlersService.GetOwnedWrestlerTemplateByInventoryId(outcome.Value) is not { } unlocked)
            return new OrvixErrorInfo(
                "NotLoaded",
                "The wrestler is yours, but can't be shown yet. Please try again later."
            );
        OnCharacterUnlock?.Invoke(unlocked);
        return unlocked;
    }

    /// <summary>Spends training items, each with its count, and gives the new level.</summary>
    public Task<Outcome<int>> LevelUpCharacter(string characterId, IReadOnlyDictionary<string, int> xpItems) =>
        Post(
            "character-level-up",
            "LevelUpCharacter",
            new { characterId, xpItems },
            reply => reply.Body.Int("newLevel"),
            Refresh.Awaited
        );

    public Task<Outcome<int>> RankUpCharacter(string characterId) =>
        Post(
            "character-rank-up",
            "RankUpCharacter",
            new { characterId },
            reply => reply.Body.Int("newRank"),
            Refresh.Awaited
        );

    public Task<Outcome<bool>> AscendCharacter(string characterId, string walletKey) =>
        Post("character-ascend", "CharacterAscend", new { characterId, walletKey }, Refresh.Awaited);
}
