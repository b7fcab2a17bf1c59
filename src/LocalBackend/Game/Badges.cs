using VexoGame.LocalBackend.Http;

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
                unreadCount = news.Count(message => message.State == "unread"),
                hasRewards = news.Exists(message => message.RewardPackIds.Count > 0 && !message.IsConsumed),
            },
            store = new
            {
                total = new { freeStores = gifts.Count },
                availableFreeStores = gifts.Select(id => new { id }),
            },
        };
    }
}
