using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Roster;

/// <summary>One move of a wrestler, and everything that practice can make of it.</summary>
[Page(EScreenNames.MoveLevelUpScreen)]
public sealed class MoveLevelUpScreen : WrestlerPage
{
    const int UsualLevels = 5; // fewer make no higher lines

    string _moveId = "";

    protected override string Title => Loc("ability_level_up");

    protected override string InfoLocId => "Loc_MoveUpgradeScreen_InfoButtonContent";

    protected override float InfoTop => 20;

    MoveTemplate Move =>
        Wrestler.MovesController.GetOwnedMove(_moveId) ?? Wrestler.MovesController.SpecialAndFinisher().First();

    public void SetupMove(MoveTemplate move, WrestlerTemplate wrestler)
    {
        Setup(wrestler);
        _moveId = move.Id;
    }

    protected override Node Hero() =>
        About(
            () => Move,
            move =>
                Stack(
                        Demonstration(move).High(620).Align(null, Side.Start).Pad(5, 76, 5, 0),
                        Column(
                                Text(Loc(move.MoveData.Name), Theme.Name).Centred().Named("MoveName"),
                                Text(Loc(move.MoveData.Description)).Centred().Wrapped()
                            )
                            .Gap(Theme.WideGap)
                            .Align(Side.Fill, Side.End)
                            .Pad(30, 0, 30, 40)
                    )
                    .On(Theme.Stand(Theme.Rarity(Wrestler.Data.Rarity)))
        );

    Node Demonstration(MoveTemplate move)
    {
        var picture = WrestlerParts.MovePicture(Wrestler.ID, move, 220);
        return Host.Portraits.InAction(Wrestler.ID, WrestlerParts.ClipOf(move)) is { } living
            ? Stack(picture.ShownIf(() => !living.IsPossible), living.With(move => move.Solid = true))
            : picture;
    }

    protected override Node Desk(WrestlerTemplate wrestler) => About(() => Move, move => Practice(wrestler, move));

    Node Practice(WrestlerTemplate wrestler, MoveTemplate move)
    {
        var levels = move.MoveData.MoveDefinitionData.MoveProgression?.MoveProgressionDetails ?? [];
        return Column(
                Row(
                    Text(Loc("move_roadmap"), Theme.Heading),
                    Space(),
                    Text($"{Loc("Level")} {move.Level}", Theme.Heading).Named("CurrentLevel")
                ),
                Column([
                        .. levels.Select(level => new MoveLevelUpContainer(wrestler, move, level).Grow()),
                        Space().Grow(UsualLevels - levels.Count).ShownIf(() => levels.Count < UsualLevels),
                    ])
                    .Gap(14)
                    .Grow(),
                UpgradeButton(wrestler, move, levels.FirstOrDefault(level => level.Level == move.Level + 1)).High(100)
            )
            .Gap(20)
            .On(Theme.Panel)
            .Pad(28, 20);
    }

    TapButton UpgradeButton(WrestlerTemplate wrestler, MoveTemplate move, MoveProgressionDetailsData? next)
    {
        if (next == null)
            return Locked(Loc("Level_Max"));
        if (wrestler.Rank < next.RankRequirement)
            return Locked(Loc("Requires_Rank"));
        if (wrestler.Level < next.LevelRequirement)
            return Locked($"{Loc("Upgrade")} ({Loc("Level")} {next.LevelRequirement})");
        return next.HasItems(Host.Player)
            ? PriceButton(
                    Loc("Upgrade"),
                    () => new(next.CurrencyId, next.CurrencyAmount),
                    () => OnLevelUpButtonClicked(wrestler, move, next)
                )
                .Named("Upgrade")
            : Locked(Loc("Move_NeedsItems"));
    }

    static TapButton Locked(string reason) => Button(reason, () => { }).Named("Upgrade").EnabledIf(() => false);

    async Task OnLevelUpButtonClicked(WrestlerTemplate wrestler, MoveTemplate move, MoveProgressionDetailsData next)
    {
        if (await Upgrades.LevelUpMove(wrestler, move, next))
            await UIManager.Tell("Level Up", Loc("Move_Practised").Replace("{move}", Loc(move.MoveData.Name)));
    }
}
