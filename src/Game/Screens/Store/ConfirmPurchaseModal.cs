using VexoGame.Boot;
using VexoGame.Core;
using VexoGame.Core.Config;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store;

/// <summary>Shows once more what is bought, and for how much. Some countries want more said.</summary>
[Page(EScreenNames.ModalPurchase)]
public sealed class ConfirmPurchaseModal : GachaInfoModal
{
    StoreItem? _item;
    TaskCompletionSource<bool> _answer = new();
    bool _hasAgreed;

    /// <summary>What the player's country asks for.</summary>
    static StoreConfigCountryDefinition Country =>
        GameCore.Exists ? GameCore.Instance.Config.StoreConfig.GetCurrentStoreConfigCountry() : new();

    protected internal override void Preview()
    {
        var store = UIHost.Current.GameData.Stores.Stores["tour_trunk"];
        Setup(new StoreItem(store, store.ListStoreDetails[0]), new());
    }

    /// <summary>Whether the player wants it. The pop-up is gone by then.</summary>
    public static async Task<bool> Ask(UIManager navigator, StoreItem item)
    {
        var answer = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        await navigator.Open<ConfirmPurchaseModal>(page => page.Setup(item, answer), closeLastPopup: false);
        bool isConfirmed = await answer.Task;
        await CoroutineExecuter.Instance.Until(() => !navigator.IsBusy);
        return isConfirmed;
    }

    void Setup(StoreItem item, TaskCompletionSource<bool> answer)
    {
        (_item, _answer, _hasAgreed) = (item, answer, false);
        Setup(item.Offer);
    }

    protected override Node Content(StoreDetailData offer)
    {
        var country = Country;
        bool asksToAgree = country.ShowToggleAgreement && !_item!.Price.IsFree;
        return Column(
                offer.InfoModalGroupGameData == null ? Rewards(offer) : Odds(offer, 500),
                Agreement(country)
                    .ShownIf(() =>
                        !_item!.Price.IsFree && country is not { ShowToggleAgreement: false, ShowTextAgreement: false }
                    ),
                new CustomButtonController("", () => WithPrefix(_item!.Price, country), () => Do(ConfirmPurchase))
                {
                    ChecksBalance = false,
                }
                    .Named("buttonConfirm" + _item!.Store.Id)
                    .With(button => button.Bind(() => button.IsAvailable = !asksToAgree || _hasAgreed))
                    .Size(460, 100)
                    .Align(Side.Middle),
                new LinkText(Loc(country.TaxTextMsg ?? ""), Theme.Small)
                    .Named("Tax")
                    .ShownIf(() => country.ShowTax && offer.IsRealItem)
            )
            .Gap(Theme.WideGap);
    }

    static Node Rewards(StoreDetailData offer) =>
        Column(
                Text(Loc(offer.DescriptionLocalizationId)).Centred().Wrapped(),
                Row(offer.RewardDetailsCollection.Select(reward => new RewardBaseUI(reward))).Align(Side.Middle)
            )
            .Gap(Theme.WideGap);

    Node Agreement(StoreConfigCountryDefinition country)
    {
        var text = new LinkText(Loc(country.AgreementTextMsg ?? ""), Theme.Body);
        return country.ShowToggleAgreement
            ? Tick(text, isOn => _hasAgreed = isOn).Named("Agreement")
            : text.Named("Agreement");
    }

    static Price WithPrefix(Price price, StoreConfigCountryDefinition country) =>
        price.Money == "" ? price : price with { Money = country.TextButtonPrefix + price.Money };

    void ConfirmPurchase()
    {
        _answer.TrySetResult(true); // closing answers too
        Close();
    }

    /// <summary>Whoever leaves it in another way doesn't want it.</summary>
    public override void ClosePage()
    {
        base.ClosePage();
        _answer.TrySetResult(false);
    }
}
