using System.Globalization;
using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>How a store gives what it sells.</summary>
public enum EGachaType
{
    Unknown_Gacha_Type,
    NormalGacha,
    StepUpGacha,
    LoopGacha,
    NFT,
}

/// <summary>How rare a store's contents are.</summary>
public enum EGachaRarity
{
    Unknown_Gacha_Rarity,
    GachaCommon,
    GachaUncommon,
    GachaRare,
    GachaEpic,
    GachaLegendary,
}

/// <summary>A pool that a store draws from, and how often.</summary>
public sealed record GachaPoolInfo(string GachaPoolId, int GachaMin, int GachaMax, string OverrideLocalizationId);

/// <summary>One thing on the shelves, with its offers step by step.</summary>
public sealed class StoreData
{
    public StoreData(Row row, StoreGameData stores)
    {
        Id = row.Text("id");
        StoreTabId = row.Text("storeTabId");
        StoreTabData = row.Link("storeTabId", "storeTab", stores.GetStoreTabByStoreId);
        GachaType = row.Enum<EGachaType>("gachaType");
        GachaRarity = row.Enum<EGachaRarity>("gachaRarity");
        Order = row.Int("order");
        IsWatchToEarn = row.Bool("isWatchToEarn");
        TopLabelLocalizationId = row.Text("topLabelLocalizationId");
        ConditionId = row.Link("storeConditionsId", "storeConditions");
        RecoveryTime = row.Int("recoveryTime");
        Confirmation = row.Bool("confirmation");
        ObtainIndicator = row.Bool("obtainIndicator");
        StartDate = row.Date("dateStart");
        EndDate = row.Date("dateEnd");
        InfoModalScreenId = row.Idle.Text("infoModalScreenId");
        ListStoreDetails = row.Details(
            "storeDetail",
            offer => new StoreDetailData(offer, stores),
            badRowLine: "Error while loading json data for store detail '{index}'."
        );
        StoreDetails = ListStoreDetails.ToDictionary(offer => offer.Step);
        SlugsStoreDetails = ListStoreDetails.ToDictionary(offer =>
            string.Create(CultureInfo.InvariantCulture, $"{Id}_{offer.Step}")
        );
    }

    public string Id { get; }
    public string StoreTabId { get; }
    public StoreTabData? StoreTabData { get; }
    public EGachaType GachaType { get; }
    public EGachaRarity GachaRarity { get; }
    public int Order { get; }

    /// <summary>Paid for by watching an advert.</summary>
    public bool IsWatchToEarn { get; }
    public string TopLabelLocalizationId { get; }
    public string ConditionId { get; }

    /// <summary>Seconds until a sold-out offer comes back.</summary>
    public int RecoveryTime { get; }
    public bool Confirmation { get; }
    public bool ObtainIndicator { get; }
    public DateTime StartDate { get; }
    public DateTime EndDate { get; }
    public bool HasEndTime => EndDate.IsSet();
    public string InfoModalScreenId { get; }

    /// <summary>No cell names a store's pools; the backend does the drawing.</summary>
    public IReadOnlyList<GachaPoolInfo>? GachaPoolInfoCollection { get; }

    public IReadOnlyList<StoreDetailData> ListStoreDetails { get; }
    public IReadOnlyDictionary<int, StoreDetailData> StoreDetails { get; }
    public IReadOnlyDictionary<string, StoreDetailData> SlugsStoreDetails { get; }

    public StoreDetailData? GetCurrentDetail => GetStoreDetail(0);

    public bool CanShowChestPopup => GachaType is not (EGachaType.Unknown_Gacha_Type or EGachaType.NFT);

    public StoreDetailData? GetStoreDetail(int step)
    {
        if (!StoreDetails.TryGetValue(step, out var offer))
            Logger.LogWarning($"[StoreData.GetStoreDetail] Store detail by step: '{step}' not found!");
        return offer;
    }

    public StoreDetailData? GetStoreDetailBySlugId(string? slug, bool showLog)
    {
        if (!SlugsStoreDetails.TryGetValue(slug ?? "", out var offer) && showLog)
            Logger.LogWarning($"[StoreData.GetStoreDetailBySlugId] Store detail by slug id: '{slug}' not found!");
        return offer;
    }
}
