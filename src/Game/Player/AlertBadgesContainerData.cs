using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Player;

/// <summary>The markers that tell where something waits for the player.</summary>
public sealed class AlertBadgesContainerData(JsonMap data, GameData game)
{
    public DailyLoginAlertBadge DailyLoginAlertBadge { get; } =
        Read(data, "dailyLogin", family => new DailyLoginAlertBadge(family, game.DailyLoginGameData));
    public MissionAlertBadge MissionAlertBadge { get; } =
        Read(data, "missions", family => new MissionAlertBadge(family, game.DailyMissionGameData));
    public InboxAlertBadge InboxAlertBadge { get; } = Read(data, "inbox", family => new InboxAlertBadge(family));
    public StoreAlertBadge StoreAlertBadge { get; } =
        Read(data, "store", family => new StoreAlertBadge(family, game.Stores));

    /// <summary>What can't be read marks nothing, and costs no other marker.</summary>
    static T Read<T>(JsonMap data, string family, Func<JsonMap, T> read)
    {
        try
        {
            return read(data.Map(family));
        }
        catch (Exception e)
        {
            Logger.LogException(e, $"[AlertBadgesContainerData] The markers of '{family}' could not be read.");
            return read([]);
        }
    }
}

public sealed class DailyLoginAlertBadge(JsonMap data, DailyLoginData logins)
{
    public bool CanClaim { get; } = data.Map("total").Flag("canClaim");
    public IReadOnlyList<DailyLoginActiveAlertBadge> DailyLoginActiveAlertBadges { get; } =
    [.. data.Maps("dailyLoginsActive").Select(login => new DailyLoginActiveAlertBadge(login, logins))];
}

public sealed class DailyLoginActiveAlertBadge(JsonMap data, DailyLoginData logins)
{
    public string Id { get; } = data.Text("id");
    public DailyLoginDetailData DailyLoginDetailData { get; } = logins.GetByIdDailyLoginDetailData(data.Text("id"));
    public bool CanClaim { get; } = data.Flag("canClaim");
}

public sealed class MissionAlertBadge(JsonMap data, DailyMissionGameData missions)
{
    public int ClaimedCount { get; } = data.Map("total").Int("claimedCount");
    public int UnclaimedCount { get; } = data.Map("total").Int("unclaimedCount");
    public IReadOnlyList<MissionActiveAlertBadge> MissionActiveAlertBadges { get; } =
    [.. data.Maps("missionsActive").Select(set => new MissionActiveAlertBadge(set, missions))];
}

public sealed class MissionActiveAlertBadge(JsonMap data, DailyMissionGameData missions)
{
    public DailyMissionDefinition DailyMissionDefinition { get; } =
        missions.GetByIdDailyMissionDefinition(data.Text("id"));
    public int ClaimedCount { get; } = data.Int("claimedCount");
    public int UnclaimedCount { get; } = data.Int("unclaimedCount");
}

public sealed class InboxAlertBadge(JsonMap data)
{
    public int UnreadCount { get; } = data.Int("unreadCount");
    public bool HasRewards { get; } = data.Flag("hasRewards");
}

public sealed class StoreAlertBadge(JsonMap data, StoreGameData stores)
{
    public int FreeStores { get; } = data.Map("total").Int("freeStores");
    public bool AnyFreeStorePendingClaim => FreeStores > 0;

    /// <summary>The stores with something free.</summary>
    public IReadOnlyList<StoreData> StoreActiveAlertBadges { get; } =
    [
        .. data.Maps("availableFreeStores")
            .Select(store => stores.GetStoreBySlugId(store.Text("id")))
            .OfType<StoreData>(),
    ];
}
