using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Screens.Store.Chest;
using VexoGame.Tests.Play.UI;

namespace VexoGame.Tests.Play.Screens;

public sealed class ChestOfferTests
{
    [Fact]
    public void A_chest_on_offer_is_asked_for_once_when_it_can_be_paid_and_opens_with_the_answer()
    {
        using var menu = new Menu((EScreenNames.Gacha, typeof(ChestOpenScreen)));
        var entry = menu.Host.User.UserStore!.UserStoreDetails["tour_trunk"];
        List<string> asked = [];
        menu.Host.Balances["Gems"] = entry.Offer.Cost - 1;
        _ = menu.Pages.Open<ChestOpenScreen>(page =>
            page.SetUp((slug, _) => asked.Add(slug), entry.Offer, entry, entry.StoreData)
        );
        menu.Settle();

        menu.Stage.Tap("ChestOffer/Open");
        Assert.Empty(asked);
        menu.Host.Balances["Gems"]++;
        menu.Stage.Tap("ChestOffer/Open");
        menu.Stage.Tap("ChestOffer/Open");
        Assert.Equal(["tour_trunk_0"], asked);

        menu.Stage.Root.Find<ChestOpenScreen>()!
            .TriggerChestAnimationAndShowReward([], entry.Offer, Task.FromResult(true), EScreenNames.StoreScreen);
        menu.Stage.Until(() => menu.Stage.Root.TryAt("Collect") is { IsActive: true });
        Assert.Null(menu.Stage.Root.TryAt("ChestOffer"));
    }
}
