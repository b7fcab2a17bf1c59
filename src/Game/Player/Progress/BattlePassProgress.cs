using VexoGame.Base;
using VexoGame.Rules.Sheets;
using EType = VexoGame.Rules.Sheets.BattlePassContainerGameData.EType;

namespace VexoGame.Player.Progress;

/// <summary>How far the player has come in one battle pass.</summary>
public sealed class BattlePassProgress
{
    public BattlePassProgress(JsonMap data, GameData game)
    {
        BattlePassDefinition = game.BattlePassContainerGameData.BattlePassGameData.GetByIdBattlePassDefinition(
            data.Text("id")
        );
        BattlePassPoints = data.Int("battlePassPoints");
        BonusStepCount = data.Int("bonusStepCount");
        Steps =
        [
            .. JsonHelpers
                .GetListOfDictionary(data, "steps")
                .Select(step => new BattlePassProgressRewardsDetail(step, game)),
        ];
    }

    public BattlePassDefinition BattlePassDefinition { get; }
    public int BattlePassPoints { get; }
    public int BonusStepCount { get; }
    public IReadOnlyList<BattlePassProgressRewardsDetail> Steps { get; }

    IReadOnlyList<BattlePassRewardsDetailDefinition> Rows => BattlePassDefinition.BattlePassRewardsDetailDefinitions;

    /// <summary>The step that the player is on the way to; the last one when all are reached.</summary>
    public BattlePassRewardsDetailDefinition? CurrentBattlePassRewardsDetailDefinition =>
        Rows.FirstOrDefault(step => step.StepPoints > BattlePassPoints) ?? Rows.LastOrDefault();

    /// <summary>The step before that one, from which the progress bar starts; none at the beginning.</summary>
    public BattlePassRewardsDetailDefinition? LastBattlePassRewardsDetailDefinition =>
        Rows.TakeWhile(step => step != CurrentBattlePassRewardsDetailDefinition).LastOrDefault();

    /// <summary>The last step that was reached, if any.</summary>
    public BattlePassProgressRewardsDetail? CurrentBattleStep => Steps.LastOrDefault(IsReached);

    /// <summary>The step after that one; the last one when there is none after it.</summary>
    public BattlePassRewardsDetailDefinition? NextBattlePassRewardsDetailDefinition =>
        Rows.SkipWhile(step => step.Order != CurrentBattleStep?.Order).Skip(1).FirstOrDefault()
        ?? (Rows.Any(step => step.Order == CurrentBattleStep?.Order) ? Rows[^1] : Rows.FirstOrDefault());

    /// <summary>Some reached reward is open to these tiers and not yet claimed.</summary>
    public bool HasAnyStepsPendingToClaim(IReadOnlyList<EType> battlePassTypes) =>
        Steps.Any(step =>
            IsReached(step)
            && step is { IsClaimed: false, Claimable: true, BattlePassTypeDefinition: { } type }
            && battlePassTypes.Contains(type.TypeId)
        );

    /// <summary>The pass is over, and something on it can still be had with the player's ticket.</summary>
    public bool HasAnyStepsPendingToClaimInPostView =>
        BattlePassDefinition.IsPostView && Steps.Any(step => step is { IsClaimed: false, Claimable: true });

    bool IsReached(BattlePassProgressRewardsDetail step) => step.StepPoints <= BattlePassPoints;
}

/// <summary>One step as the player has it.</summary>
public sealed class BattlePassProgressRewardsDetail(JsonMap data, GameData game)
{
    public int Order { get; } = data.Int("order");
    public int StepPoints { get; } = data.Int("stepPoints");

    public BattlePassTypeDefinition? BattlePassTypeDefinition { get; } =
        game.BattlePassTypeGameData.GetByIdBattlePassTypeDefinition(data.Text("battlePassTypeId"));

    public string RewardPackId { get; } = data.Text("rewardPackId");

    public IReadOnlyList<RewardPackDetails> RewardPackDetails { get; } =
        game.RewardPackGameData.GetRewardPackDetailsById(data.Text("rewardPackId"));

    /// <summary>What the reward costs after the pass is over.</summary>
    public Currency? Currency { get; } = game.Currencies.GetCurrencyById(data.Text("currencyId"));
    public int Amount { get; } = data.Int("amount");
    public bool Claimable { get; } = data.Flag("claimable");
    public DateTime ClaimedDate { get; } = data.Moment("claimedDate");
    public bool IsClaimed { get; private set; } = data.Flag("claimed");
    public bool HasClaimedTime => ClaimedDate != default;

    public void SetClaimed() => IsClaimed = true;
}
