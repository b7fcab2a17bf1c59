using System.Globalization;
using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>An amount of a currency.</summary>
public sealed record CurrencyDetails(string Id, int Value);

/// <summary>One offer of a store: its prices, its looks, and what it gives.</summary>
public sealed class StoreDetailData(Row row, StoreGameData stores)
{
    static readonly string[] _frames = ["Store_Banner_Small", "Store_Banner_Medium", "Store_Banner_Big"];

    readonly GameData _game = row.Game;

    public int Step { get; } = row.Index;

    /// <summary>The product of a phone's store that sells it for money.</summary>
    public string IAP { get; } = row.Text("iap");
    public float IAPPrice { get; } = row.Float("iapPrice");
    public Currency? CurrencyData { get; } =
        row.Link("costCurrencyId", "currency", row.Game.Currencies.GetCurrencyById);
    public CurrencyDetails PrimaryCost { get; } = new(row.Text("costCurrencyId"), row.Int("amount"));
    public float OriginalCost { get; } = row.Float("originalAmount");

    public CurrencyDetails SecondaryCost { get; } =
        new(row.Link("alternateCostCurrencyId", "currency"), row.Int("alternateAmount"));

    /// <summary>How often it can be bought; 0 for as often as one likes.</summary>
    public int Pulls { get; } = row.Int("pulls");

    public string TitleLocalizationId { get; } = row.Text("titleLocalizationId", "Store pack");
    public string DescriptionLocalizationId { get; } = row.Text("descriptionLocalizationId", "Store pack");
    public string FeatureAssetsId { get; } = row.Text("featureAssetsId");

    /// <summary>Offers without a frame get one of three, and keep it.</summary>
    public string FrameAssetId { get; } =
        row.Text("frameAssetsId", _frames[(uint)StableHash.Of($"{row.Key}{row.Index}") % _frames.Length]);
    public string DisplayItemsAssetId { get; } = row.Text("displayItemsAssetId", "Reward_Container_Base");
    public string BannerAssetsId { get; } = row.Text("bannerAssetsId");
    public bool ShowTextRibbon { get; } = row.Idle.Bool("textRibbonDisplay");
    public string TextRibbonContent { get; } = row.Idle.Text("textRibbonContent", "MOST_POPULAR");
    public string ValueRibbonContent { get; } = row.Link("valueRibbonContent", "localization");
    public string NewRibbonDisplayLocalizationId { get; } = row.Text("newRibbonDisplayLocalizationId");
    public string InfoModalGroupId { get; } = row.Text("infoModalGroupId");
    public string InfoDescriptionLocalizationId { get; } = row.Text("infoDescriptionLocalizationId");

    public InfoModalGroupGameData? InfoModalGroupGameData { get; } =
        row.Link("infoModalGroupId", "infoModalGroup", id => stores.InfoModalGroups.GetValueOrDefault(id));

    public IReadOnlyList<StoreDetailGuaranteedDefinition> StoreDetailGuaranteedDefinitions { get; } =
        row.Details(
            "storeDetailGuaranteed",
            item => new StoreDetailGuaranteedDefinition(item),
            required: false,
            badRowLine: "[StoreDetailGuaranteedDefinition.LoadFromDeserializedObject] Error while loading json data "
                + "for Store Detail Guaranteed with id '{guaranteedId}'."
        );

    /// <summary>What the offer shows of its contents.</summary>
    public IReadOnlyList<RewardDetails> RewardDetailsCollection { get; } =
    [.. row.Details("storeDetailDisplay", ReadDisplay, required: false).OfType<RewardDetails>()];

    public int Cost => PrimaryCost.Value;
    public string AlternateCurrencyId => SecondaryCost.Id;
    public int AlternateCost => SecondaryCost.Value;

    /// <summary>The market for wallets counts in a money of its own.</summary>
    public int FromMarket(int listPrice) => listPrice * (CurrencyData?.NftConversion ?? 1);

    public bool IsRealItem => IAP.Length > 0;
    public bool IsFree => Cost == 0 && AlternateCost == 0;

    public string GetName => _game.LocalizationData.GetLocalization(TitleLocalizationId);
    public string GetOfferLabelText => _game.LocalizationData.GetLocalization(ValueRibbonContent);

    /// <summary>The second price for players who have more than enough for it, else the first.</summary>
    public CurrencyDetails GetPrice(IPlayerView player) =>
        AlternateCost > 0 && player.GetCurrencyBalance(AlternateCurrencyId) > AlternateCost
            ? SecondaryCost
            : PrimaryCost;

    /// <summary>The higher price of before, to be struck through, or null.</summary>
    public string? GetDiscountOriginalPrice(bool iapPrice)
    {
        if (OriginalCost == 0 || OriginalCost <= (iapPrice ? IAPPrice : Cost))
            return null;
        return iapPrice
            ? "$" + OriginalCost.ToString("N2", CultureInfo.CurrentCulture)
            : NumberUtils.FormatLarge((int)OriginalCost);
    }

    /// <summary>What is shown of it, with amounts as short as in every purse.</summary>
    public IEnumerable<RewardDetails> GetContents() =>
        RewardDetailsCollection.Select(reward =>
            reward.AmountInt > 1 ? reward with { Amount = NumberUtils.FormatLarge(reward.AmountInt) } : reward
        );

    /// <summary>Things without an icon are not shown.</summary>
    static RewardDetails? ReadDisplay(Row row)
    {
        string icon = row.Text("displayIconId");
        string template = row.Text("displayAssetsId", RewardRules.GenericTemplate);
        string amount = row.Text("displayItemAmount");
        var reward = row.Game.ItemRewardGameData.GetByIdItemRewardDefinition(row.Link("itemRewardId", "itemReward"));
        return icon.Length == 0
            ? null
            : row.Game.CreateDetails(reward, amount, 0, 0, template, icon) with
            {
                Amount = amount,
            };
    }
}

/// <summary>Something that an offer is sure to contain.</summary>
public sealed class StoreDetailGuaranteedDefinition(Row row)
{
    public ItemRewardDefinition ItemRewardDefinition { get; } =
        row.Game.ItemRewardGameData.GetByIdItemRewardDefinition(row.Link("guaranteedId", "itemReward"));

    public int Min { get; } = row.Int("guaranteedMin");
    public int Max { get; } = row.Int("guaranteedMax");
}
