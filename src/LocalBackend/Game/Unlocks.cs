using VexoGame.LocalBackend.Http;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>The player as the shared rules see one.</summary>
sealed class PlayerView(Call call) : IPlayerView
{
    public int Level => call.Player.Level;

    public bool IsCompletedChapter(string campaignChapterId) =>
        call.Player.Campaigns.Keys.SelectMany(call.CompletedChapters).Contains(campaignChapterId);

    public int GetCurrencyBalance(string currencyId) => call.Balance(currencyId);

    public int GetItemCount(string itemId) => call.Holds(itemId);

    public IEnumerable<WrestlerData> OwnedWrestlers => call.Wrestlers().Select(call.Definition);
}

/// <summary>What is open to a player, by the rules that screens show.</summary>
static class Unlocks
{
    public static void CheckUnlocked(this Call call, IEnumerable<UnlockRequirementDetailDefinition> requirements) =>
        Check.That(call.Game.IsUnlocked(requirements, new PlayerView(call)), "Locked", "This isn't open to you yet.");
}
