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
public class ConfirmPurchaseModal : GachaInfoModal
{
    TaskCompletionSource<bool> _answer = new();
    bool _hasAgreed;

    protected StoreItem? Item { get; private set; }

    /// <summary>What the player's country asks for.</summary>
    static StoreConfigCountryDefinition Country => UIHost.Current.Config.StoreConfig.GetCurrentStoreConfigCountry();

    protected internal override void Preview()
    {
        var store = UIHost.Current.GameData.Stores.Stores["tour_trunk"];
        Setup(new StoreItem(store, store.ListStoreDetails[0]), new());
    }

    /// <summary>Whether the player wants it. The pop-up is gone by then.</summary>
    public static Task<bool> Ask(UIManager navigator, StoreItem item) =>
        item.Listing == null
            ? Ask<ConfirmPurchaseModal>(navigator, item)
            : Ask<NftConfirmPurchaseModal>(navigator, item);

    static async Task<bool> Ask<T>(UIManager navigator, StoreItem item)
        where T : ConfirmPurchaseModal
    {
        var answer = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        await navigator.Open<T>(page => page.Setup(item, answer), closeLastPopup: false);
        bool isConfirmed = await answer.Task;
        await CoroutineExecuter.Instance.Until(() => !navigator.IsBusy);
        return isConfirmed;
    }

    protected virtual void Setup(StoreItem item, TaskCompletionSource<bool> answer)
    {
        (Item, _answer, _hasAgreed) = (item, answer, false);
        Setup(item.Offer);
    }

    /// <summary>Each question is asked anew, though it be about the same thing.</summary>
    protected override Node Layout() => About(() => _answer, _ => Content(Offer!));

    protected override Node Content(StoreDetailData offer)
    {
        var country = Country;
        return Column(
                Goods(offer),
                Agreement(country)
                    .ShownIf(() => !Item!.Price.IsFree && (country.ShowToggleAgreement || country.ShowTextAgreement)),
                ConfirmButton().Size(460, 100).Align(Side.Middle),
                new LinkText(Loc(country.TaxTextMsg ?? ""), Theme.Small, Links.Open)
                    .Named("Tax")
                    .ShownIf(() => country.ShowTax && offer.IsRealItem)
            )
            .Gap(Theme.WideGap);
    }

    /// <summary>What is bought: the odds of a chest, or the things themselves.</summary>
    protected virtual Node Goods(StoreDetailData offer) =>
        offer.InfoModalGroupGameData != null
            ? Odds(offer, 580)
            : Column(
                    Text(Loc(offer.DescriptionLocalizationId)).Centred().Wrapped(),
                    Row(offer.GetContents().Select(reward => new RewardBaseUI(reward))).Align(Side.Middle)
                )
                .Gap(Theme.WideGap);

    /// <summary>Where the player has to agree first, it waits for that.</summary>
    protected virtual Node ConfirmButton()
    {
        if (Item is { Store.IsWatchToEarn: true, Price.IsFree: true })
            return Button(Loc("Watch"), ConfirmPurchase, icon: "film-projector").Named("buttonConfirm" + Item.Store.Id);
        var country = Country;
        bool MayConfirm() => !country.ShowToggleAgreement || _hasAgreed || Item!.Price.IsFree;
        return new CustomButtonController("", () => WithPrefix(Item!.Price, country), () => Do(ConfirmPurchase))
        {
            ChecksBalance = false,
        }
            .Named("buttonConfirm" + Item!.Store.Id)
            .With(button => button.Bind(() => button.IsAvailable = MayConfirm()));
    }

    Node Agreement(StoreConfigCountryDefinition country)
    {
        var text = new LinkText(Loc(country.AgreementTextMsg ?? ""), Theme.Body, Links.Open);
        return country.ShowToggleAgreement
            ? Tick(text, isOn => _hasAgreed = isOn).Named("Agreement")
            : text.Named("Agreement");
    }

    static Price WithPrefix(Price price, StoreConfigCountryDefinition country) =>
        price.Money == "" ? price : price with { Money = country.TextButtonPrefix + price.Money };

    protected void ConfirmPurchase()
    {
        _answer.TrySetResult(true); // closing answers too
        Close();
    }

    protected internal override bool StaysBehind(EPageOpenType next) => next == EPageOpenType.Popup;

    /// <summary>Whoever leaves it in another way doesn't want it.</summary>
    public override void ClosePage()
    {
        base.ClosePage();
        _answer.TrySetResult(false);
    }
}
