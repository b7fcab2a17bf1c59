using VexoGame.Base;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.Player.Inbox;

/// <summary>A message to all players that shows as a pop-up and leads to what it promotes.</summary>
public sealed class GlobalMessageContainer(InboxMessageContainer message, GameData game)
{
    public InboxMessageContainer InboxMessageContainer => message;
    public GlobalMessagesDataContainer GlobalMessagesDataContainer { get; } = new(message.Data, game);
}

/// <summary>The promotion: its texts, its picture, how often it shows, and its aim.</summary>
public sealed class GlobalMessagesDataContainer(JsonMap data, GameData game)
{
    readonly string _linked = data.Text("linkedPromo");

    /// <summary>The key of the player's memory of it.</summary>
    public string Id { get; } = data.Text("id");
    public EPromoType PromoType { get; } = data.Enum<EPromoType>("promoType");
    public string AssetId { get; } = data.Text("assetId");
    public string OverrideFeatureAssetsId { get; } = data.Text("overrideFeatureAssetsId");
    public bool CanOverrideFeatureAssetsId => OverrideFeatureAssetsId != "";
    public string TitleLocalizationId { get; } = data.Text("titleLocalizationId");
    public string DescriptionLocalizationId { get; } = data.Text("descriptionLocalizationId");
    public EButtonEffectType ButtonEffect { get; } =
        data.ContainsKey("buttonEffect") ? data.Enum("buttonEffect", EButtonEffectType.Unknown) : EButtonEffectType.Buy;
    public int MaxShowTimes { get; } = data.Int("maxShowTimes");
    public DateTime StartDateTime { get; } = data.MomentOfSeconds("startTime");
    public DateTime EndDateTime { get; } = data.MomentOfSeconds("endTime");
    public int EndHours { get; } = data.Int("endHours");

    /// <summary>Seconds of rest after it has shown.</summary>
    public int Cooldown { get; } = data.Int("showCooldown");

    public BattlePassDefinition? BattlePassDefinition =>
        Linked(game.BattlePassContainerGameData.BattlePassGameData.GetByIdBattlePassDefinition, EPromoType.BattlePass);

    public DailyMissionItemDetailDefinition? DailyMissionItemDetailDefinition =>
        Linked(
            game.DailyMissionGameData.DailyMissionItemGameData.GetByInternalIdDailyMissionItemDetailDefinition,
            EPromoType.Mission
        );

    public CampaignDefinition? CampaignDefinition =>
        Linked(game.CampaignGameData.GetByIdCampaignDefinition, EPromoType.Campaign);

    public PvpEventData? PvpEventData => Linked(game.PvpEventsGameData.GetByIdPvpEventData, EPromoType.PVPEvent);

    public EventData? EventData => Linked(game.EventsGameData.GetEvent, EPromoType.PVEEvent);

    public StoreData? StoreData => Linked(game.Stores.GetStoreByStoreId, EPromoType.NonIAPSale, EPromoType.IAPSale);

    T? Linked<T>(Func<string, T?> find, params EPromoType[] types)
        where T : class => types.Contains(PromoType) ? find(_linked) : null;
}
