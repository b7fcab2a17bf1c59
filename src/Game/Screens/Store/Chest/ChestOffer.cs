using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store.Chest;

/// <summary>A chest that isn't bought yet: what may be in it, and the button that opens it.</summary>
sealed class ChestOffer : Node
{
    public ChestOffer(StoreItem item, Func<IReadOnlyList<RewardDetails>> possible, Action open) =>
        this.Named("ChestOffer")
            .Add(
                Column(
                        new ChestPicture(item.Offer.InfoModalGroupId).Grow(),
                        Column(
                                Text(Loc("Possible_Rewards"), Theme.Heading).Centred(),
                                ScrollSideways(Row(possible, reward => new RewardBaseUI(reward)).Middle()).High(190)
                            )
                            .On(Theme.Panel)
                            .Pad(28, 20)
                            .Named("PossibleRewards")
                            .ShownIf(() => possible().Count > 0),
                        PriceButton(Loc("Open"), () => item.Price, () => Do(open))
                            .With(button => button.Face = Theme.Primary)
                            .Named("Open")
                            .Size(460, 104)
                            .Align(Side.Middle)
                    )
                    .Gap(Theme.WideGap)
                    .Pad(Theme.Edge, Theme.TopBar, Theme.Edge, 64)
            );
}
