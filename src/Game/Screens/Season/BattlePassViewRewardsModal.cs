using VexoGame.Engine;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Season;

/// <summary>All steps of the season, only to be looked at.</summary>
[Page(EScreenNames.ModalBattlePassViewRewards)]
public sealed class BattlePassViewRewardsModal : ModalBase
{
    static BattlePassProgress? Progress => UIHost.Current.User.CurrentBattlePassProgress;

    protected override string Title => Loc("Rewards");

    protected override float PanelWidth => 1640;

    protected override Node Layout() =>
        ScrollSideways(
                About(
                    () => Progress?.Steps,
                    steps => new SeasonTrack(steps, step => new BattlePassCardElement(
                        step,
                        Progress!.BattlePassDefinition
                    ))
                )
            )
            .High(700);
}
