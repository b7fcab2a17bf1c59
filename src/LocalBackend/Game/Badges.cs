using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;

namespace VexoGame.LocalBackend.Game;

/// <summary>The marks by which menus point at something to collect.</summary>
static class Badges
{
    public static readonly Endpoint[] Endpoints = [Endpoint.Game("GET", "alert-badges-v2", List)];

    static object List(Call call)
    {
        var calendars = call.Calendars()
            .Select(calendar => new { id = calendar.OwnerDailyLoginId, canClaim = call.CanClaim(calendar) })
            .ToList();
        var missions = call.MissionSets()
            .Select(set => (set.Id, Count: call.Count(set)))
            .Select(set => new
            {
                id = set.Id,
                claimedCount = set.Count.Claimed,
                unclaimedCount = set.Count.Unclaimed,
            })
            .ToList();
        var news = call.Messages(Inbox.News).ToList();
        var gifts = call.LiveStores()
            .Where(store => !store.IsWatchToEarn && call.CurrentOffer(store) is { IsFree: true, IsRealItem: false })
            .Select(call.SlugOf)
            .ToList();
        return new
        {
            dailyLogin = new
            {
                total = new { canClaim = calendars.Exists(calendar => calendar.canClaim) },
                dailyLoginsActive = calendars,
            },
            missions = new
            {
                total = new
                {
                    claimedCount = missions.Sum(set => set.claimedCount),
                    unclaimedCount = missions.Sum(set => set.unclaimedCount),
                },
                missionsActive = missions,
            },
            inbox = new
            {
                // A letter isn't done with as long as something lies in it.
                unreadCount = news.Count(message => message.State == "unread" || call.HoldsGift(message)),
                hasRewards = news.Exists(call.HoldsGift),
            },
            store = new
            {
                total = new { freeStores = gifts.Count },
                availableFreeStores = gifts.Select(id => new { id }),
            },
        };
    }

    static bool HoldsGift(this Call call, Message message) => !message.IsConsumed && call.GiftIn(message).Any();
}
