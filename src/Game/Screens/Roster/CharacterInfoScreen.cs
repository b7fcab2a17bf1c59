using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;
using static VexoGame.UI.WrestlerParts;

namespace VexoGame.Screens.Roster;

/// <summary>One wrestler with all that can be improved. Those who aren't the player's can be signed here.</summary>
[Page(EScreenNames.WrestlerInfoScreen)]
public sealed class CharacterInfoScreen : WrestlerPage
{
    protected override string Title => Loc("Title_Screen_Wrestler");

    protected override string InfoLocId => "";

    protected override Task ShowInfo() => UIManager.Open<CharacterInfoModal>(info => info.Setup(Wrestler));

    /// <summary>The way up is where it will say that the wrestler has ascended.</summary>
    protected override Node Hero() =>
        Stack(base.Hero(), About(() => Wrestler, AscensionButton).Align(Side.End, Side.Start).Moved(-20, 78));

    protected override Node Desk(WrestlerTemplate wrestler)
    {
        bool isOwn = wrestler.InventoryId != "";
        return Row(
                Column(
                        isOwn
                            ? Column(LevelPanel(wrestler), RankPanel(wrestler)).Gap(Theme.WideGap)
                            : SignPanel(wrestler),
                        AboutPanel(wrestler).Grow(),
                        Column(
                                WrestlerPropertyUI
                                    .Growing.Skip(1)
                                    .Select(strength => new WrestlerPropertyUI(strength, () => wrestler))
                            )
                            .Gap(3)
                    )
                    .Gap(Theme.WideGap)
                    .Grow(),
                Column(
                        Moves(wrestler, isOwn),
                        Gear(wrestler, isOwn).ShownIf(() => wrestler.GearsController.GearProgress.Count > 0)
                    )
                    .Gap(Theme.WideGap)
                    .Wide(660)
            )
            .Gap(Theme.WideGap);
    }

    static Line Panel(params IEnumerable<Node> content) => Column(content).On(Theme.Panel).Pad(22, 16);

    Node LevelPanel(WrestlerTemplate wrestler) =>
        Panel(
                Row(
                    Column(
                            Text($"{Loc("Level")} {wrestler.Level}", Theme.Heading),
                            new LevelBar(wrestler, () => wrestler.Experience)
                        )
                        .Grow(),
                    Upgrade<CharacterLevelUpScreen>("LevelUp_Button", wrestler.CanLevelUp(Host.Player))
                )
            )
            .Named("Level");

    Node RankPanel(WrestlerTemplate wrestler) =>
        Panel(
                Row(
                    Column(RankStars(() => wrestler.Rank, 40).Align(Side.Start), ShardProgress(() => wrestler)).Grow(),
                    Upgrade<CharacterRankUpScreen>("RankUp_Button", wrestler.CanRankUp(Host.Player))
                )
            )
            .Named("Rank");

    /// <summary>Only for players with a wallet, and wrestlers who may go there.</summary>
    Node AscensionButton(WrestlerTemplate wrestler)
    {
        var (data, user) = (wrestler.Data, Host.User);
        return Button(Loc("Btn_ascension"), Ascend, Theme.Primary)
            .Named("Ascend")
            .Size(200, 66)
            .ShownIf(() =>
                wrestler is { IsNFT: false, InventoryId: not "" }
                && data.CanBeMinted
                && user.ProfileServerData.WalletInfo != null
                && !user.OwnedWrestlersService.HasReachedMintLimit(wrestler.ID)
            );

        Task Ascend() =>
            UIManager.Open<CharacterAscendModal>(modal =>
                modal.Setup(wrestler, new(data.MintCurrencyId, data.MintCost), () =>
                    Upgrades.Ascend(wrestler, user.ProfileServerData.WalletInfo!)
                )
            );
    }

    Node Upgrade<T>(string textLocId, bool isPossible)
        where T : WrestlerPage =>
        Stack(
            Button(
                    Loc(textLocId),
                    () => UIManager.Open<T>(page => page.Setup(Wrestler)),
                    isPossible ? Theme.Confirm : Theme.Second
                )
                .Named("Open")
                .Size(210, 84),
            CanGrow(() => isPossible).Align(Side.End, Side.Start).Moved(12, -12)
        );

    static Node AboutPanel(WrestlerTemplate wrestler) =>
        Panel(Text(Loc(wrestler.Data.DescriptionLocalizationId)).Wrapped().Grow(), Tags(wrestler));

    internal static Node Tags(WrestlerTemplate wrestler) =>
        new Flow(8).With(tags =>
            tags.Add(
                wrestler
                    .Data.Tags.Where(tag => tag.Show)
                    .Select(tag =>
                        Text(Loc(tag.LocalizationId), Theme.Small with { Colour = Theme.White })
                            .Pad(14, 4)
                            .On(Theme.Chip)
                    )
            )
        );

    static Node SignPanel(WrestlerTemplate wrestler)
    {
        var rank = Host.GameData.Characters.GetCharacterRank(wrestler.Data.UnlockRank);
        bool IsReady() => wrestler.IsReadyToUnlock(Host.Player);
        int Missing() => wrestler.Data.UnlockShards - Host.Player.GetItemCount(wrestler.Data.ShardItem);
        Task Sign() => Upgrades.Unlock(wrestler);
        return Panel(
                Text(Loc("Shards_"), Theme.Heading),
                FillBar(
                    () => Host.Player.GetItemCount(wrestler.Data.ShardItem),
                    () => wrestler.Data.UnlockShards,
                    Theme.Violet
                ),
                Text(() => Loc("Unlock_Missing").Replace("{count}", $"{Missing()}"), Theme.Small)
                    .Wrapped()
                    .ShownIf(() => !IsReady()),
                rank is { Cost: > 0 }
                    ? PriceButton(Loc("Loc_Button_Unlock"), () => new(rank.CurrencyId, rank.Cost), Sign)
                        .With(button => button.Bind(() => button.IsAvailable = IsReady()))
                        .High(92)
                    : Button(Loc("Loc_Button_Unlock"), Sign, Theme.Primary).Deliberate().EnabledIf(IsReady).High(92)
            )
            .Named("Unlock");
    }

    Node Moves(WrestlerTemplate wrestler, bool isOwn) =>
        Panel(
            Text(Loc("Moves_"), Theme.Heading),
            Grid(
                2,
                wrestler
                    .MovesController.SpecialAndFinisher()
                    .Select(move =>
                        new MoveInfoUI(wrestler, move, () => isOwn ? Practise(move) : Tell(move.MoveData)).High(166)
                    )
            )
        );

    Task Tell(MoveData move) => UIManager.Tell(move.Name, move.Description);

    Task Practise(MoveTemplate move) => UIManager.Open<MoveLevelUpScreen>(page => page.SetupMove(move, Wrestler));

    Node Gear(WrestlerTemplate wrestler, bool isOwn)
    {
        var gear = wrestler.GearsController;
        return Panel(
            Row(
                    Text($"{Loc("Gear_")} {gear.GearTier}", Theme.Heading).Grow().Align(null, Side.Middle),
                    Button(NextSet(wrestler), UpgradeGear, CanChangeSet(wrestler) ? Theme.Primary : Theme.Locked)
                        .Size(300, 66)
                        .Pad(12, 4)
                        .ShownIf(() => isOwn)
                )
                .High(66),
            Grid(
                3,
                gear.GearProgress.Values.Select(slot =>
                    new GearItemUI(() => gear.LevelOf(slot), () => slot, isOwn ? () => Sew(slot) : null)
                        .Named(slot.SlotId)
                        .High(138)
                )
            )
        );
    }

    Task Sew(GearProgress slot) => UIManager.Open<GearCraftingScreen>(page => page.Setup(Wrestler, slot.SlotId));

    static bool IsDressed(WrestlerTemplate wrestler) =>
        wrestler.GearsController.GearProgress.Values.All(slot => slot.IsEquipped);

    static CharacterGearDetailData? NextGear(WrestlerTemplate wrestler) =>
        Host.GameData.Characters.GetCharacterGear(wrestler.Data.GearId, wrestler.GearsController.GearTier + 1);

    static bool CanChangeSet(WrestlerTemplate wrestler) =>
        IsDressed(wrestler) && NextGear(wrestler) is { } next && Missing(wrestler, next) == "";

    /// <summary>As long as the wrestler is too small for it, it says from when on it fits.</summary>
    static string NextSet(WrestlerTemplate wrestler) =>
        NextGear(wrestler) is { } next && Missing(wrestler, next) is { Length: > 0 } missing
            ? $"{Loc("upgrade")} ({missing})"
            : Loc("upgrade");

    /// <summary>The level or the stars that the set asks for; empty once the wrestler has both.</summary>
    static string Missing(WrestlerTemplate wrestler, CharacterGearDetailData next) =>
        wrestler.Level < next.LevelRequirement ? $"{Loc("Level")} {next.LevelRequirement}"
        : wrestler.Rank < next.RankRequirement
            ? Loc("Loc_MoveUpgradeScreen_RankRequirement").Replace("{rank}", $"{next.RankRequirement}")
        : "";

    /// <summary>Whoever wears all six pieces gets the next set, if grown enough for it.</summary>
    async Task UpgradeGear()
    {
        var wrestler = Wrestler;
        var next = NextGear(wrestler);
        if (next == null)
            await UIManager.Tell("Upgrade Gear Tier", "Gear_HighestTier");
        else if (!IsDressed(wrestler))
            await UIManager.Tell("Upgrade Gear Tier", "Loc_GearUpgradeScreen_InfoButtonContent");
        else if (wrestler.Level < next.LevelRequirement)
            await UIManager.Tell(
                "Upgrade Gear Tier",
                Loc("You need Level Up your character to Level {0}!").Replace("{0}", $"{next.LevelRequirement}")
            );
        else if (wrestler.Rank < next.RankRequirement)
            await UIManager.Tell("Upgrade Gear Tier", Loc("Gear_NeedsStars").Replace("{0}", $"{next.RankRequirement}"));
        else if (await Upgrades.IncreaseGearTier(wrestler))
            await UIManager.Tell("Upgrade Gear Tier", Loc("Gear_TierUpgraded").Replace("{name}", wrestler.Name));
    }
}
