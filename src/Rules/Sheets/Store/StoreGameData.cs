namespace VexoGame.Rules.Sheets;

/// <summary>Everything that can be for sale; which of it a player sees is the backend's to say.</summary>
public sealed class StoreGameData
{
    readonly GameData _game;

    public StoreGameData(GameData game)
    {
        _game = game;
        const string Failed = "[{0}.LoadFromDeserializedObject] Error while deserializer data.";
        Tabs = Read(game, "storeTab", Failed.Replace("{0}", "StoreTabData"), row => new StoreTabData(row));
        Conditions = Read(
            game,
            "storeConditions",
            Failed.Replace("{0}", "StoreConditionsData"),
            row => new StoreConditionsData(row)
        );
        InfoModalContents = Read(game, "infoModalContent", null, row => new InfoModalContentGameData(row));
        InfoModalGroups = Read(game, "infoModalGroup", null, row => new InfoModalGroupGameData(row, InfoModalContents));
        Stores = Read(game, "store", Failed.Replace("{0}", "StoreData"), row => new StoreData(row, this));
    }

    public IReadOnlyDictionary<string, StoreData> Stores { get; }
    public IReadOnlyDictionary<string, StoreTabData> Tabs { get; }
    public IReadOnlyDictionary<string, StoreConditionsData> Conditions { get; }
    public IReadOnlyDictionary<string, InfoModalGroupGameData> InfoModalGroups { get; }
    public IReadOnlyDictionary<string, InfoModalContentGameData> InfoModalContents { get; }

    public bool IsAnyOfferFreeAvailable =>
        Stores.Values.Any(store => store.StoreDetails.Values.Any(offer => offer.Cost == 0));

    public StoreData? GetStoreByStoreId(string? storeId) => Stores.GetValueOrDefault(storeId ?? "");

    /// <summary>
    /// The store of an offer, which is named by the store and its step, such as "starter_0"; a store without offers for
    /// an empty name.
    /// </summary>
    public StoreData? GetStoreBySlugId(string? slugId) =>
        string.IsNullOrEmpty(slugId) || Stores.Count == 0
            ? new(Row.Blank(_game), this)
            : Stores.Values.FirstOrDefault(store => store.GetStoreDetailBySlugId(slugId, false) != null);

    public StoreTabData? GetStoreTabByStoreId(string? storeTabId) => Tabs.GetValueOrDefault(storeTabId ?? "");

    static IReadOnlyDictionary<string, T> Read<T>(GameData game, string sheet, string? badRowLine, Func<Row, T> read)
        where T : class =>
        new Table<T>(
            game,
            new(sheet, BadSheet.StopsBuild)
            {
                Required = true,
                Quiet = true,
                FailedLine = "[StoreGameData.LoadFromDeserializedObject] Error while deserializer data.",
                BadRowLine = badRowLine,
            },
            read
        ).Entries;
}

/// <summary>One tab of the store screen. Its dates are texts that nothing here reads.</summary>
public sealed class StoreTabData(Row row)
{
    /// <summary>Where coins, gems and energy are sold.</summary>
    public const string Currencies = "CurrencyTab";

    /// <summary>Where food for wrestlers is sold.</summary>
    public const string Items = "ItemsTab";

    readonly GameData _game = row.Game;

    public string Id { get; } = row.Text("id");
    public string NameLocId { get; } = row.Text("nameLocalizationId");
    public string StartDate { get; } = row.Idle.Text("dateStart");
    public string EndDate { get; } = row.Idle.Text("dateEnd");
    public string PostViewDate { get; } = row.Idle.Text("datePostView");
    public string OverrideBannerAssetsId { get; } = row.Text("overrideBannerAssetsId");
    public string OverrideCurrencyScreenId { get; } = row.Link("overrideCurrencyScreenId", "currencyScreen");

    public string GetName => _game.LocalizationData.GetLocalization(NameLocId) is { Length: > 0 } name ? name : Id;
}

/// <summary>Whom a store is for.</summary>
public sealed class StoreConditionsData(Row row)
{
    public string Id { get; } = row.Text("id");
    public string FilterType { get; } = row.Text("filterType");
    public string ConditionType { get; } = row.Text("conditionType");
    public int Amount { get; } = row.Idle.Int("amount");
    public string CharacterId { get; } = row.Idle.Link("characterId", "character");
    public string CampaignChapterId { get; } = row.Idle.Text("campaignChapterId");
    public string OfferId { get; } = row.Idle.Text("offerId");
}

/// <summary>Groups of things that an offer may contain, for the odds that players can look up.</summary>
public sealed class InfoModalGroupGameData(Row row, IReadOnlyDictionary<string, InfoModalContentGameData> contents)
{
    public string Id { get; } = row.Text("id");

    public IReadOnlyList<InfoModalGroupDetails> InfoModalGroupDetails { get; } =
        row.Details(
            "infoModalGroupDetail",
            section => new InfoModalGroupDetails(section, contents),
            badRowLine: "[InfoModalGroupDetails.LoadFromDeserializedObject] Error while deserializing data."
        );
}

/// <summary>One section, with its title.</summary>
public sealed class InfoModalGroupDetails(Row row, IReadOnlyDictionary<string, InfoModalContentGameData> contents)
{
    public string InfoModalContentId { get; } = row.Text("infoModalContentId");
    public string GroupLocalizationId { get; } = row.Text("groupLocalizationId");
    public int GroupOrder { get; } = row.Int("groupOrder");

    public InfoModalContentGameData? InfoModalContentGameData { get; } =
        row.Link("infoModalContentId", "infoModalContent", id => contents.GetValueOrDefault(id));
}

/// <summary>The things of a section.</summary>
public sealed class InfoModalContentGameData(Row row)
{
    public string Id { get; } = row.Text("id");

    public IReadOnlyList<InfoModalDefinition> InfoModalDefinitions { get; } =
        row.Details("infoModalContentDetail", item => new InfoModalDefinition(item));
}

/// <summary>One thing that an offer may contain; chance and amount are texts as players read them.</summary>
public sealed class InfoModalDefinition(Row row)
{
    public ItemRewardDefinition ItemRewardDefinition { get; } =
        row.Game.ItemRewardGameData.GetByIdItemRewardDefinition(row.Link("itemRewardId", "itemReward"));

    public string Chance { get; } = row.Text("chance");
    public string Amount { get; } = row.Text("shownAmt");
    public string OverrideIcon { get; } = row.Text("overrideIcon");
    public string OverrideBackground { get; } = row.Text("overrideBackground");
    public string OverrideLocalizationId { get; } = row.Text("overrideLocalizationId");
}
