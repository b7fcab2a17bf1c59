using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store;

/// <summary>
/// One offer: what it is, what is in it, and the button that buys it. It buys nothing itself; the page that shows it does.
/// </summary>
public class StorePack : Node
{
    /// <summary>How much room a pack takes on its shelf.</summary>
    public enum EBannerType
    {
        Small,
        Medium,
        Big,
    }

    readonly Func<StorePack, Task> _purchaseRequest;

    public StorePack(StoreItem item, Func<StorePack, Task> purchaseRequest)
    {
        (Item, _purchaseRequest) = (item, purchaseRequest);
        Name = "Pack_" + item.Store.Id;
        Height = BannerType switch
        {
            EBannerType.Big => 316,
            EBannerType.Medium => 232,
            _ => 372,
        };
        Add(
            Stack(ContentArt.Ground(Offer.BannerAssetsId)).On(Ground),
            BannerType switch
            {
                EBannerType.Big => Big(),
                EBannerType.Medium => Medium(),
                _ => Small(),
            },
            Ribbon("Ribbon", Theme.Danger, () => Item.IsGone ? "" : Offer.GetOfferLabelText)
                .Align(Side.End, Side.Start)
                .Moved(-30, -20),
            Row(
                    Ribbon("New", Theme.Confirm, () => Item.IsNew ? Loc(Offer.NewRibbonDisplayLocalizationId) : ""),
                    Ribbon("Notification", Theme.Second, () => Loc(Item.Store.TopLabelLocalizationId))
                )
                .Align(Side.Start, Side.Start)
                .Moved(30, -20),
            News(() => IsFreeNow).Align(Side.End, Side.Start).Moved(12, -12),
            IconButton("info", OpenInfo, Theme.Second)
                .Size(52, 48)
                .Align(Side.End, Side.Start)
                .Moved(-14, BannerType == EBannerType.Small && IsLimited ? 70 : 20) // below the limits
                .ShownIf(() => Offer.InfoModalGroupId != "")
        );
    }

    public StoreItem Item { get; }

    EBannerType BannerType => Item.BannerType;

    /// <summary>The kind of pack follows from what it sells.</summary>
    public static StorePack Create(StoreItem item, Func<StorePack, Task> purchaseRequest) =>
        item.Listing != null ? new StoreNFTPack(item, purchaseRequest)
        : item.Store.IsWatchToEarn ? new StoreRewardedAdPack(item, purchaseRequest)
        : item.HoldsTicket ? new StoreBattlePassPack(item, purchaseRequest)
        : new StorePack(item, purchaseRequest);

    protected StoreDetailData Offer => Item.Offer;

    /// <summary>That of its rarity, or else that of what it holds.</summary>
    protected virtual SKColor Colour =>
        Item.Store.GachaRarity != EGachaRarity.Unknown_Gacha_Rarity
            ? Theme.Rarity((ERarity)(Item.Store.GachaRarity - EGachaRarity.GachaCommon))
            : Symbols.Find(Offer.RewardDetailsCollection.FirstOrDefault()?.IconImageAddress).Colour;

    bool IsFreeNow =>
        UIHost.Current.User.AlertBadgesContainerData?.StoreAlertBadge.StoreActiveAlertBadges.Contains(Item.Store)
        == true;

    Look Ground =>
        Theme.Stand(Colour, 4) with
        {
            Top = Theme.Darker(Colour, BannerType == EBannerType.Big ? 0.35f : 0.6f),
            Right = BannerType == EBannerType.Big ? Theme.Violet : null,
        };

    /// <summary>Limits stand above the picture, which is smaller then.</summary>
    Node Small() =>
        Column(
                Limits().ShownIf(() => IsLimited),
                Stack(Art(IsLimited ? 100 : 150)).Grow(),
                Title(Theme.CardName with { Size = 29 }).Centred(),
                Words(Theme.Small with { Size = 22 }).Centred().High(54),
                Pay().High(76)
            )
            .Gap(6)
            .Pad(16, 16, 16, 16);

    /// <summary>A countdown grows long in the end: below the picture it has all the room beside the price.</summary>
    Node Medium() =>
        Stack(
                Row(
                        Column(Art(150).Grow(), Space(36).ShownIf(() => Item.Timer != ""))
                            .Wide(Offer.RewardDetailsCollection.Count > 2 ? 280 : 190),
                        Column(
                                Column(Title(Theme.Name with { Size = 46 }), Words(Theme.Body)).Gap(2).Grow(),
                                Row(Counter().Align(null, Side.Middle), Space(), Pay().Wide(250)).High(70)
                            )
                            .Grow()
                    )
                    .Gap(20),
                Timer().Align(Side.Start, Side.End)
            )
            .Pad(18, 18, 18, 16);

    Node Big() => Stack(Star(), Goods());

    /// <summary>Whoever recommends the offer, or another picture of it.</summary>
    Node Star() =>
        Stack(ContentArt.Poster(Offer.FeatureAssetsId, WrestlerParts.HalfLength, usual: null))
            .With(star => star.Clip = 16)
            .Wide(430)
            .Align(Side.End)
            .Moved(-350, 0)
            .Pad(0, 4, 0, 4)
            .ShownIf(() => Offer.FeatureAssetsId != "");

    Node Goods() =>
        Row(
                Column(
                        Title(Theme.Hero with { Size = 76 }),
                        Words(Theme.Body),
                        Row(Offer.GetContents().Select(reward => Tile(reward, 118)))
                    )
                    .Grow(),
                Column(Space(), Limits(), Pay().High(96)).Wide(330)
            )
            .Gap(Theme.WideGap)
            .Pad(34, 20, 26, 24);

    Label Title(TextLook look) => Text(Offer.GetName, look).Named("Title");

    protected virtual string Line => Loc(Offer.DescriptionLocalizationId);

    /// <summary>On a picture of any colour they need an outline, as the title has one.</summary>
    Label Words(TextLook look) =>
        Text(Line, Offer.BannerAssetsId == "" ? look : look with { Colour = Theme.White, Outline = 4 }).Wrapped();

    /// <summary>The thing itself, or the things. What is free flies out of its tile to the player.</summary>
    protected virtual Node Art(float size) =>
        !HasOwnTiles
        && Offer.GetContents().ToList() is [var only]
        && (RewardBaseUI.HoldsShapedChest(only) || !Item.Price.IsFree)
            ? Single(only, size)
            : new Flow(6)
                .With(flow =>
                    flow.Add(
                        Offer
                            .GetContents()
                            .Select(reward => Tile(reward, Offer.RewardDetailsCollection.Count > 1 ? 76 : 130))
                    )
                )
                .Align(null, Side.Middle);

    /// <summary>A wrestler needs the tile, unless content names something else to see.</summary>
    Node Single(RewardDetails only, float size) =>
        RewardBaseUI.HoldsShapedChest(only) ? Stack(Chest(size), Amount(only))
        : only.ItemDataBase is WrestlerData && !ContentArt.Knows(only.IconImageAddress)
            ? Stack(Tile(only, 130).Middle())
        : Stack(AssetArt(() => only.IconImageAddress, size * 0.8f).Middle().Moved(0, -20), Amount(only));

    static Node Amount(RewardDetails only) =>
        Text(only.Amount, Theme.Action).Named("Amount").Align(Side.Middle, Side.End).ShownIf(() => only.AmountInt > 1);

    /// <summary>Where the next one is better value than this one, a ladder leans on it.</summary>
    Node Chest(float size) =>
        Stack(
            Icon("ladder", size, Theme.Gold)
                .Middle()
                .Moved(-70, 0)
                .With(ladder => ladder.Angle = 14)
                .ShownIf(() => Item.Store.GachaType == EGachaType.LoopGacha),
            new ChestPicture(Offer.InfoModalGroupId)
        );

    /// <summary>Content says what the things stand on, so they are shown even where a picture would do.</summary>
    bool HasOwnTiles => ContentArt.Knows(Offer.DisplayItemsAssetId) && Offer.RewardDetailsCollection.Count > 0;

    RewardBaseUI Tile(RewardDetails reward, float width) =>
        new(reward, width: Math.Min(width, WidestTile), ground: Offer.DisplayItemsAssetId);

    /// <summary>A small pack has room for three side by side, and for a large one unless limits stand above it.</summary>
    float WidestTile =>
        (BannerType, Offer.RewardDetailsCollection.Count) switch
        {
            (EBannerType.Big, > 8) => 90,
            (EBannerType.Big, _) => float.MaxValue,
            (EBannerType.Small, > 4) when IsLimited => 44,
            (_, > 3) => 56,
            (EBannerType.Small, _) => IsLimited ? 87 : 130,
            _ => float.MaxValue,
        };

    bool IsLimited => Item.Counter != "" || Item.Timer != "";

    /// <summary>How many are left, and until when.</summary>
    Node Limits() => Row(Counter(), Timer()).Align(Side.Start, Side.Middle);

    /// <summary>For signed wrestlers it counts those that are sold. A small pack has no room for the word and a timer.</summary>
    Node Counter() =>
        Row(
                Text(() => Item.Counter, Theme.Strong).Named("Counter"),
                Text(Loc("Store_Left"), Theme.Strong)
                    .ShownIf(() => Item.Listing == null && (BannerType != EBannerType.Small || Item.Timer == ""))
            )
            .Gap(8)
            .Pad(14, 8)
            .On(Theme.Badge)
            .ShownIf(() => Item.Counter != "");

    Node Timer() => TimerComponentUI.Timer(() => Item.Timer);

    /// <summary>Hangs over the upper edge; without a text it isn't there.</summary>
    static Node Ribbon(string name, Look look, Func<string> text) =>
        Text(text, Theme.CardName).Pad(20, 6).On(look with { Dots = 0 }).Named(name).ShownIf(() => text() != "");

    Node Pay() =>
        Stack(
            BuyButton().Named($"button{Item.Store.Id}").ShownIf(() => Item.IsAvailable),
            SoldOut().ShownIf(() => !Item.IsAvailable)
        );

    /// <summary>Says when there is more, if there will be.</summary>
    Node SoldOut() =>
        Press(
                Theme.Locked,
                () => Task.CompletedTask,
                [
                    Text(() => Item.Return, Theme.Strong).Centred().Named("Return").ShownIf(() => Item.Return != ""),
                    Text(Loc("Purchased"), Theme.Action).Centred().ShownIf(() => Item.Return == ""),
                ]
            )
            .Pad(14, 10)
            .Named("Purchased")
            .EnabledIf(() => false);

    protected virtual TapButton BuyButton() =>
        new CustomButtonController("", () => Item.Price, PurchaseRequest) { ChecksBalance = false };

    protected virtual Task PurchaseRequest()
    {
        if (!Item.Store.IsWatchToEarn) // a film makes its own noise
            UIHost.Current.Play(UISound.Purchase);
        return _purchaseRequest(this);
    }

    Task OpenInfo() => ReferenceHolder.Instance.UIManagerInstance.Open<GachaInfoModal>(info => info.Setup(Offer));
}
