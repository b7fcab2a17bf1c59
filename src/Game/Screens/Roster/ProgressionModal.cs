using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Roster;

/// <summary>What an improvement would make of a wrestler, and the last chance to think about its price.</summary>
/// <param name="Take">Carries it out, and answers whether it worked.</param>
public sealed record Progression(
    WrestlerTemplate Now,
    WrestlerTemplate Then,
    Func<WrestlerTemplate, Node> Reached,
    Price Price,
    Func<Task<bool>> Take
);

/// <summary>Compares a wrestler with the better one, and asks for a yes.</summary>
public abstract class ProgressionModal : ModalBase
{
    Progression? _progression;

    protected override float PanelWidth => 1160;

    /// <summary>Whoever left while it is being paid for would be offered the same improvement again.</summary>
    protected override bool HasCloseButton => !IsAtWork;

    public void Setup(Progression progression) => _progression = progression;

    protected override Node Layout() => About(() => _progression!, Content);

    Node Content(Progression step) =>
        Row(
                new WrestlerInfo(() => step.Now).Size(450, 620),
                Column(
                        Row(
                                step.Reached(step.Now).Align(null, Side.Middle),
                                Icon("plain-arrow", 44, Theme.Green)
                                    .With(arrow => arrow.Angle = -90)
                                    .Align(null, Side.Middle),
                                step.Reached(step.Then).Align(null, Side.Middle).Named("Next")
                            )
                            .Gap(Theme.WideGap)
                            .Align(Side.Middle),
                        Column(
                                Growing.Select(property => new WrestlerPropertyUI(
                                    property,
                                    () => step.Now,
                                    () => step.Then
                                ))
                            )
                            .Gap(6),
                        Answer(step)
                    )
                    .Gap(Theme.WideGap)
                    .Grow()
            )
            .Gap(36);

    protected virtual IEnumerable<EWrestlerProperty> Growing => WrestlerPropertyUI.Growing;

    /// <summary>The way to say yes, below the comparison.</summary>
    protected virtual Node Answer(Progression step) => Yes("Confirm", step);

    protected TapButton Yes(string textLocId, Progression step) =>
        PriceButton(Loc(textLocId), () => step.Price, UpgradeWrestler).Named("Confirm").High(100);

    async Task UpgradeWrestler()
    {
        if (await _progression!.Take())
            Close();
    }
}

/// <summary>Confirms new levels.</summary>
[Page(EScreenNames.ModalCharacterLevelUpProgression)]
public sealed class CharacterInfoProgressionModal : ProgressionModal
{
    protected internal override void Preview()
    {
        var now = UIHost.Current.Wrestlers.Take(3).Last();
        Setup(new(now, now.Improved(level: now.Level + 2), LevelOf, new("Coins", 640), () => Task.FromResult(false)));
    }

    public static Node LevelOf(WrestlerTemplate wrestler) => Text($"{Loc("Level")} {wrestler.Level}", Theme.Name);
}

/// <summary>Confirms a new star.</summary>
[Page(EScreenNames.ModalCharacterRankUpProgression)]
public sealed class CharacterRankProgressionModal : ProgressionModal
{
    protected internal override void Preview()
    {
        var now = UIHost.Current.Wrestlers.Take(3).Last();
        Setup(new(now, now.Improved(rank: now.Rank + 1), RankOf, new("Coins", 4000), () => Task.FromResult(false)));
    }

    public static Node RankOf(WrestlerTemplate wrestler) => WrestlerParts.RankStars(() => wrestler.Rank, 48);
}

/// <summary>Confirms that a wrestler ascends, and is held in the player's wallet from then on.</summary>
[Page(EScreenNames.ModalAscendWrestler)]
public sealed class CharacterAscendModal : ProgressionModal
{
    protected internal override void Preview() =>
        Setup(UIHost.Current.Wrestlers.Take(3).Last(), new("Gems", 900), () => Task.FromResult(false));

    public void Setup(WrestlerTemplate wrestler, Price price, Func<Task<bool>> ascend) =>
        Setup(new(wrestler, wrestler.Improved(isAscended: true), Standing, price, ascend));

    /// <summary>More stars than others can reach are the best of it.</summary>
    protected override IEnumerable<EWrestlerProperty> Growing => [EWrestlerProperty.MaxRank, .. base.Growing];

    /// <summary>It can't be undone, so that there is a clear no, too.</summary>
    protected override Node Answer(Progression step) =>
        Column(
            Text(
                    () =>
                        $"{NumberUtils.FormatLarge(UIHost.Current.Player.GetCurrencyBalance(step.Price.CurrencyId))} / "
                        + step.Price.Text,
                    Theme.Strong
                )
                .Centred()
                .Named("Balance"),
            Row(
                Button(Loc("Cancel"), OnCloseButtonClicked, Theme.Danger).Named("Cancel").Grow().High(100),
                Yes("Loc_Btn_ascension", step).Grow()
            )
        );

    static Node Standing(WrestlerTemplate wrestler) =>
        wrestler.IsNFT
            ? Text(
                $"{Loc("Ascended")} +{UIHost.Current.GameData.GameConstants.TOTAL_NFT_MULTIPLIERS_AVERAGE:0%}",
                Theme.Name with
                {
                    Size = 34,
                }
            )
            : WrestlerParts.RankStars(() => wrestler.Rank, 48);
}

static class Improvement
{
    /// <summary>The same wrestler at another level or rank, ascended, or with one more piece of gear.</summary>
    public static WrestlerTemplate Improved(
        this WrestlerTemplate wrestler,
        int? level = null,
        int? rank = null,
        GearProgress? gear = null,
        bool isAscended = false,
        GearProgress? without = null
    )
    {
        var better = new WrestlerTemplate(
            UIHost.Current.GameData,
            wrestler.Data,
            level ?? wrestler.Level,
            rank ?? wrestler.Rank,
            wrestler.IsNFT || isAscended
        );
        better.MovesController.UpdateMovesLevels(wrestler.MovesController.MoveLevels);
        better.GearsController.UpdateGearItems(
            wrestler.GearsController.GearTier,
            wrestler
                .GearsController.GearProgress.Values.Where(slot => (slot.IsEquipped || slot == gear) && slot != without)
                .ToDictionary(slot => slot.SlotId, slot => slot.GearItem.ItemId)
        );
        return better;
    }
}
