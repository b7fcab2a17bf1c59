using VexoGame.Base;
using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>The notices that pop up in the main menu, as messages of an inbox of their own.</summary>
static class Promotions
{
    public const string Inbox = "default-promotional-modals";

    /// <summary>
    /// Leaves a message for every promotion that the player can use and has none of yet. Those that are there say what
    /// the content says by now.
    /// </summary>
    public static void CollectPromotions(this Call call)
    {
        foreach (var promotion in call.Sheets.Promotions.Entries.Values)
        {
            bool isLive =
                promotion.StartTime <= call.UtcNow && (!promotion.EndTime.IsSet() || call.UtcNow < promotion.EndTime);
            string id = IdOf(promotion);
            var message = call.Player.Messages.Find(message => message.Id == id);
            if (message == null && isLive && call.CanUse(promotion))
            {
                message = new Message
                {
                    Id = id,
                    Inbox = Inbox,
                    SentAt = call.UtcNow,
                };
                call.Player.Messages.Add(message);
            }
            message?.ExpiresAt = promotion.EndTime.IsSet() ? promotion.EndTime : null;
            message?.Data = Describe(promotion, id);
        }
    }

    /// <summary>The messages that still lead to something.</summary>
    public static IEnumerable<Message> UsefulPromotions(this Call call) =>
        call.Messages(Inbox)
            .Where(message =>
                call.Sheets.Promotions.Entries.Values.FirstOrDefault(promotion => message.Id == IdOf(promotion))
                    is { } promotion
                && call.CanUse(promotion)
            );

    static string IdOf(PromotionRow promotion) => $"{promotion.Id}_{promotion.StartTime.ToUnixSeconds()}";

    /// <summary>Open to the player, running, and nothing that the player has already.</summary>
    static bool CanUse(this Call call, PromotionRow promotion)
    {
        var game = call.Game;
        string linked = promotion.LinkedPromo;
        return IsOpen(promotion.Requirements)
            && promotion.PromoType switch
            {
                EPromoType.BattlePass => game.BattlePassContainerGameData.BattlePassGameData.Entries.GetValueOrDefault(
                    linked
                )
                    is { IsValid: true, IsPostView: false }
                    && call.BestTicket() == BattlePassContainerGameData.EType.Free,
                EPromoType.Mission => call.MissionSets()
                    .SelectMany(set => set.DailyMissionItemDetailDefinitions)
                    .Any(mission => mission.InternalId == linked),
                EPromoType.Campaign => game.CampaignGameData.GetByIdCampaignDefinition(linked)
                    is { Visible: true, Active: true } campaign
                    && IsOpen(campaign.Requirements),
                EPromoType.PVPEvent => game.PvpEventsGameData.GetByIdPvpEventData(linked) is { IsActive: true } duel
                    && IsOpen(duel.Requirements)
                    && !call.ActiveDuels().Contains(linked),
                EPromoType.PVEEvent => game.EventsGameData.GetEvent(linked) is { IsActive: true } data
                    && IsOpen(data.Requirements),
                EPromoType.NonIAPSale or EPromoType.IAPSale => call.LiveStores()
                    .FirstOrDefault(store => store.Id == linked)
                    is { } store
                    && call.CurrentOffer(store) != null,
                _ => true,
            };

        bool IsOpen(IEnumerable<UnlockRequirementDetailDefinition> requirements) =>
            game.IsUnlocked(requirements, new PlayerView(call));
    }

    static Dictionary<object, object?> Describe(PromotionRow promotion, string id) =>
        (Dictionary<object, object?>)
            Plain.From(
                new
                {
                    id,
                    promoType = $"{promotion.PromoType}",
                    linkedPromo = promotion.LinkedPromo,
                    assetId = promotion.Template,
                    overrideFeatureAssetsId = promotion.FeatureAssetsId,
                    titleLocalizationId = promotion.TitleLocalizationId,
                    descriptionLocalizationId = promotion.DescriptionLocalizationId,
                    buttonEffect = $"{promotion.ButtonEffect}",
                    maxShowTimes = promotion.MaxShowTimes,
                    showCooldown = promotion.ShowCooldown,
                    startTime = promotion.StartTime.ToUnixSeconds(),
                    endTime = promotion.EndTime.IsSet() ? promotion.EndTime.ToUnixSeconds() : 0,
                }
            )!;

    /// <summary>The missions that a live notice asks the player to send something for.</summary>
    public static IEnumerable<string> MissionsToSendFor(this Call call)
    {
        call.CollectPromotions();
        return call.UsefulPromotions()
            .Where(message => message.Data.GetValueOrDefault("buttonEffect") is "Send")
            .Select(message => (string)message.Data["linkedPromo"]!);
    }
}
