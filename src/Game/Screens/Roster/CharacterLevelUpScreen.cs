using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Roster;

/// <summary>Trades food for levels: the player names a level, or feeds by hand.</summary>
[Page(EScreenNames.ScreenCharacterLevelUp)]
public sealed class CharacterLevelUpScreen : WrestlerPage
{
    protected override string Title => Loc("Title_Screen_Character_LevelUp");

    protected override string InfoLocId => "Loc_LevelUpScreen_InfoButtonContent";

    protected override Node Desk(WrestlerTemplate wrestler)
    {
        var plan = new TrainingPlan(wrestler, Host.GameData, Host.Player);
        if (!Host.IsTutorialRunning && !plan.IsGrown) // which shows how it is done by hand
            plan.RaiseToHighest();
        return Row(Target(wrestler, plan).Grow(), Larder(plan).Grow()).Gap(Theme.WideGap);
    }

    Node Target(WrestlerTemplate wrestler, TrainingPlan plan) =>
        Column(
                Text(Loc("Level_Select"), Theme.Heading).Centred(),
                Row(
                    IconButton("minus", () => Warn(plan.Lower()))
                        .Named("Minus")
                        .EnabledIf(() => !plan.IsGrown)
                        .Size(96, 96)
                        .Align(null, Side.Middle),
                    Text(() => $"{plan.Level}", Theme.Giant)
                        .Centred()
                        .JumpsWith(() => plan.Level)
                        .Named("TargetLevel")
                        .Grow(),
                    IconButton("plus", () => Warn(plan.Raise()), Theme.Confirm)
                        .Named("Plus")
                        .EnabledIf(() => plan.CanRise)
                        .Size(96, 96)
                        .Align(null, Side.Middle)
                ),
                new LevelBar(wrestler, () => plan.Experience),
                Row(
                        Milestone("Level_Now", wrestler.Level, "CurrentLevel"),
                        Space(),
                        Milestone("Level_InReach", plan.HighestLevel, "HighestLevel").Pad(12, 0),
                        Button(Loc("Level_Max"), plan.RaiseToHighest)
                            .Named("Max")
                            .EnabledIf(() => plan.HighestLevel > plan.Level)
                            .ShownIf(() => !IsShort(plan))
                            .Size(180, 70)
                            .Pad(12, 4)
                    )
                    .High(70),
                Growth(wrestler, plan).Grow(),
                Text(() => Loc(plan.Objection), Theme.Body)
                    .Centred()
                    .Wrapped()
                    .Named("Message")
                    .ShownIf(() => plan.Objection != ""),
                Button(Loc("Upgrade"), () => { })
                    .Named("Blocked")
                    .EnabledIf(() => false)
                    .High(100)
                    .ShownIf(() => plan.Objection != ""),
                PriceButton(Loc("Upgrade"), () => plan.Price, () => OpenDetail(wrestler, plan))
                    .Named("Upgrade")
                    .High(100)
                    .ShownIf(() => plan.Objection == "")
            )
            .Gap(16)
            .On(Theme.Panel)
            .Pad(28, 20);

    static Node Milestone(string captionLocId, int level, string name) =>
        Column(Text(Loc(captionLocId), Theme.Small), Text($"{Loc("Level")} {level}", Theme.Strong).Named(name))
            .Gap(0)
            .Align(null, Side.Middle);

    /// <summary>What the chosen level would make of the wrestler.</summary>
    static Node Growth(WrestlerTemplate wrestler, TrainingPlan plan) =>
        About(
            () => plan.Level,
            level =>
            {
                var grown = wrestler.Improved(level);
                return Column(
                        WrestlerPropertyUI
                            .Growing.Take(4)
                            .Select(property => new WrestlerPropertyUI(property, () => wrestler, () => grown))
                    )
                    .Gap(6);
            }
        );

    Node Larder(TrainingPlan plan) =>
        Column(
                Text(Loc("Food_InStore"), Theme.Heading).Centred(),
                Scroll(
                        Column([
                                .. plan.Items.Select(item => new XPItemUI(item, plan)),
                                .. plan.Missing.Select(EmptyShelf),
                            ])
                            .Gap(Theme.WideGap)
                    )
                    .Grow(),
                Text(Loc("Food_None")).Centred().Wrapped().Named("NoItems").ShownIf(() => plan.Items.Count == 0),
                Text(Loc(InfoLocId), Theme.Small with { Size = 24 }).Wrapped().Pad(10, 0),
                Button(Loc("GoToStore"), () => GoToStore(plan), Theme.Confirm, "shopping-bag")
                    .High(92)
                    .ShownIf(() => IsShort(plan))
            )
            .Gap(Theme.WideGap)
            .On(Theme.Panel)
            .Pad(28, 20);

    /// <summary>The player has to buy something to get on.</summary>
    static bool IsShort(TrainingPlan plan) => LacksFood(plan) || !plan.Price.CanBePaid;

    static bool LacksFood(TrainingPlan plan) => plan.Items.Count == 0 || plan.LacksItems;

    static Node EmptyShelf(ItemXpDefinition kind) =>
        Stack(AssetArt(() => kind.BigAssetId, 84).Middle().With(food => food.Opacity = 0.12f))
            .On(Theme.Empty)
            .High(XPItemUI.Shelf);

    /// <summary>Whoever has food enough, or can't pay for using it, is led to the currencies.</summary>
    Task GoToStore(TrainingPlan plan)
    {
        ReferenceHolder.Instance.UIContextHolderInstance.selectedStoreTab =
            LacksFood(plan) && plan.Price.CanBePaid ? StoreTabData.Items : StoreTabData.Currencies;
        return UIManager.ShowPage(EScreenNames.StoreScreen);
    }

    Task Warn(string reasonLocId) => reasonLocId == "" ? Task.CompletedTask : UIManager.Tell("Warning", reasonLocId);

    Task OpenDetail(WrestlerTemplate wrestler, TrainingPlan plan) =>
        UIManager.Open<CharacterInfoProgressionModal>(detail =>
            detail.Setup(
                new(wrestler, wrestler.Improved(plan.Level), CharacterInfoProgressionModal.LevelOf, plan.Price, () =>
                    Upgrades.LevelUp(wrestler, plan)
                )
            )
        );
}
