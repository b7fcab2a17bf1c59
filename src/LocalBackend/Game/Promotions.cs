using VexoGame.Base;
using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;

namespace VexoGame.LocalBackend.Game;

/// <summary>The notices that pop up in the main menu, as messages of an inbox of their own.</summary>
static class Promotions
{
    public const string Inbox = "default-promotional-modals";

    /// <summary>Leaves a message for every promotion that has begun since the last look.</summary>
    public static void CollectPromotions(this Call call)
    {
        foreach (var promotion in call.Sheets.Promotions.Entries.Values)
        {
            bool isLive =
                promotion.StartTime <= call.UtcNow && (!promotion.EndTime.IsSet() || call.UtcNow < promotion.EndTime);
            string id = $"{promotion.Id}_{promotion.StartTime.ToUnixSeconds()}";
            if (isLive && !call.Player.Messages.Exists(message => message.Id == id))
                call.Player.Messages.Add(
                    new Message
                    {
                        Id = id,
                        Inbox = Inbox,
                        SentAt = call.UtcNow,
                        ExpiresAt = promotion.EndTime.IsSet() ? promotion.EndTime : null,
                        Data = Describe(promotion, id),
                    }
                );
        }
    }

    static Dictionary<object, object?> Describe(PromotionRow promotion, string id) =>
        (Dictionary<object, object?>)
            Plain.From(
                new
                {
                    id,
                    promoType = promotion.PromoType,
                    linkedPromo = promotion.LinkedPromo,
                    assetId = promotion.Template,
                    titleLocalizationId = promotion.TitleLocalizationId,
                    descriptionLocalizationId = promotion.DescriptionLocalizationId,
                    buttonEffect = promotion.ButtonEffect,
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
        return call.Messages(Inbox)
            .Where(message => message.Data.GetValueOrDefault("buttonEffect") is "Send")
            .Select(message => (string)message.Data["linkedPromo"]!);
    }
}
