using VexoGame.Engine;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Roster;

/// <summary>
/// A page about one wrestler, who stands on its left. Whatever changes the player's copy, the page shows the copy as it
/// is now, and forgets what was chosen for the one before.
/// </summary>
public abstract class WrestlerPage : AbstractPage
{
    const float HeroWidth = 540;

    WrestlerTemplate? _wrestler;

    protected WrestlerPage() => Bind(Follow);

    protected static IUIHost Host => UIHost.Current;

    /// <summary>Without anybody to show, the strongest.</summary>
    protected WrestlerTemplate Wrestler => _wrestler ??= Host.Wrestlers.MaxBy(wrestler => wrestler.Power)!;

    /// <summary>What the page is good for, in a few sentences.</summary>
    protected abstract string InfoLocId { get; }

    public void Setup(WrestlerTemplate wrestler) => _wrestler = wrestler;

    protected internal override void Preview() => Setup(Host.Wrestlers.Take(3).Last());

    /// <summary>What can be done for the wrestler.</summary>
    protected abstract Node Desk(WrestlerTemplate wrestler);

    protected virtual Node Hero() => new WrestlerInfo(() => Wrestler);

    /// <summary>Below what stands in the upper corners.</summary>
    protected virtual float InfoTop => 84;

    protected virtual Task ShowInfo() => UIManager.Tell("Info", InfoLocId);

    protected sealed override Node Layout() =>
        Stack(
            Row(
                    Stack(
                            Hero(),
                            IconButton("info", ShowInfo).Size(56, 52).Align(Side.Start, Side.Start).Moved(20, InfoTop)
                        )
                        .Wide(HeroWidth),
                    About(() => Wrestler, Desk).Kept().Grow() // beside somebody who moves all the time
                )
                .Gap(Theme.WideGap)
                .Pad(0, 0, 0, Theme.WideGap)
        );

    /// <summary>Somebody just signed has no copy to follow yet, and gets the first.</summary>
    void Follow()
    {
        if (_wrestler is { } shown)
            _wrestler = Host.Wrestlers.FirstOrDefault(own =>
                shown.InventoryId == "" ? own.ID == shown.ID : own.InventoryId == shown.InventoryId
            ) ?? shown;
    }
}
