using VexoGame.Integrations.Analytics;
using VexoGame.Player;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;
using VexoGame.UI.Scenes;

namespace VexoGame.Screens.Roster;

/// <summary>
/// Everything that makes wrestlers better. Each asks the backend, reports what was spent, and answers whether it
/// worked; if not, the player has been told why.
/// </summary>
static class Upgrades
{
    static OrvixSDK Orvix => UIHost.Current.Orvix;

    public static async Task<bool> Unlock(WrestlerTemplate wrestler)
    {
        var outcome = await Ask(Orvix.CharacterServices.UnlockCharacter(wrestler.ID));
        if (await HasFailed(outcome))
            return false;
        AnalyticsManager.SendWrestlerUpgradeEvent(
            outcome.Value,
            EWrestlerUpgradeType.WrestlerUnlock,
            outcome.Value.Level,
            Price.Free,
            new Dictionary<string, int> { [wrestler.ID] = wrestler.Data.UnlockShards }
        );
        await Celebrate(outcome.Value, ESceneName.WrestlerUnlock);
        return true;
    }

    public static async Task<bool> LevelUp(WrestlerTemplate wrestler, TrainingPlan plan)
    {
        var food = plan.Chosen;
        var outcome = await Ask(Orvix.CharacterServices.LevelUpCharacter(wrestler.InventoryId, food));
        if (await HasFailed(outcome))
            return false;
        AnalyticsManager.SendWrestlerUpgradeEvent(
            wrestler,
            EWrestlerUpgradeType.LevelUp,
            outcome.Value,
            plan.Price,
            food
        );
        AnalyticsManager.SendCurrencySpentEvent(plan.Price, ECurrencySpentType.LevelUp, $"{outcome.Value}");
        await Celebrate(wrestler, ESceneName.WrestlerLevelUp);
        return true;
    }

    public static async Task<bool> RankUp(WrestlerTemplate wrestler, Price price)
    {
        var outcome = await Ask(Orvix.CharacterServices.RankUpCharacter(wrestler.InventoryId));
        if (await HasFailed(outcome))
            return false;
        int shards = UIHost.Current.GameData.Characters.GetRankShardCost(outcome.Value);
        AnalyticsManager.SendWrestlerUpgradeEvent(
            wrestler,
            EWrestlerUpgradeType.RankUp,
            outcome.Value,
            price,
            new Dictionary<string, int> { [wrestler.ID] = shards }
        );
        AnalyticsManager.SendCurrencySpentEvent(price, ECurrencySpentType.RankUp, $"{outcome.Value}");
        await Celebrate(wrestler, ESceneName.WrestlerLevelUp);
        return true;
    }

    public static async Task<bool> Ascend(WrestlerTemplate wrestler, WalletInfo wallet)
    {
        if (await HasFailed(await Ask(Orvix.CharacterServices.AscendCharacter(wrestler.InventoryId, wallet.WalletKey))))
            return false;
        AnalyticsManager.SendMintedWrestlerEvent(wrestler);
        await Celebrate(wrestler, ESceneName.WrestlerUnlock);
        return true;
    }

    public static async Task<bool> LevelUpMove(
        WrestlerTemplate wrestler,
        MoveTemplate move,
        MoveProgressionDetailsData next
    )
    {
        var outcome = await Ask(Orvix.MoveServices.LevelUpMove(move.Id, wrestler.InventoryId));
        if (await HasFailed(outcome))
            return false;
        var price = new Price(next.CurrencyId, next.CurrencyAmount);
        AnalyticsManager.SendWrestlerUpgradeEvent(
            wrestler,
            EWrestlerUpgradeType.MoveLevelUp,
            next.Level,
            price,
            next.MoveProgressionItems.ToDictionary(item => item.ItemMoveId, item => item.Amount)
        );
        AnalyticsManager.SendCurrencySpentEvent(price, ECurrencySpentType.MoveUpgrade, $"{move.Id}:{next.Level}");
        return true;
    }

    public static async Task<bool> CraftGear(WrestlerTemplate wrestler, GearProgress slot)
    {
        var outcome = await Ask(Orvix.GearServices.CraftGear(wrestler.InventoryId, slot.SlotId));
        if (await HasFailed(outcome))
            return false;
        var price = new Price(slot.GearItem.CraftCurrencyId, slot.GearItem.CraftAmount);
        AnalyticsManager.SendCurrencySpentEvent(price, ECurrencySpentType.GearCraft, slot.GearItem.ItemId);
        AnalyticsManager.SendWrestlerUpgradeEvent(
            wrestler,
            EWrestlerUpgradeType.GearCraft,
            wrestler.GearsController.GearTier,
            price,
            slot.GearItem.Entries.Values.ToDictionary(part => part.Recipe, part => part.Amount)
        );
        return true;
    }

    public static async Task<bool> IncreaseGearTier(WrestlerTemplate wrestler)
    {
        if (await HasFailed(await Ask(Orvix.GearServices.IncreaseGearTier(wrestler.InventoryId))))
            return false;
        AnalyticsManager.SendWrestlerUpgradeEvent(
            wrestler,
            EWrestlerUpgradeType.GearUpgrade,
            wrestler.GearsController.GearTier + 1,
            Price.Free
        );
        return true;
    }

    /// <summary>
    /// Lays the wrestler's big moment over the page, which comes back after it. Laid over a new start, it would keep the
    /// menu from loading.
    /// </summary>
    static Task Celebrate(WrestlerTemplate wrestler, ESceneName moment)
    {
        if (SceneLoadManager.Instance.Front?.Data.SceneKey != ESceneName.MainMenu)
            return Task.CompletedTask;
        ReferenceHolder.Instance.UIContextHolderInstance.celebratedWrestler = wrestler;
        return SceneLoadManager.Instance.LoadScene(moment, additiveMode: true, activateFade: true);
    }

    /// <summary>The page shows that it waits, but not while the film begins. All goes on without it, too.</summary>
    static async Task<Outcome<T>> Ask<T>(Task<Outcome<T>> request)
    {
        _ = ReferenceHolder.Instance.UIManagerInstance.WaitFor(request);
        return await request;
    }

    static async Task<bool> HasFailed<T>(Outcome<T> outcome)
    {
        if (!outcome.Failed(out var error))
            return false;
        await ReferenceHolder.Instance.UIManagerInstance.Explain(error);
        return true;
    }
}
