using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Player.Progress;
using VexoGame.Services;

namespace VexoGame.UI;

/// <summary>Tells the player what the backend reports: a new level at a quiet moment, a mission at once.</summary>
sealed class PlayerNews(OrvixSDK orvix, NotificationBanner banner) : Node
{
    readonly GameNotificationDialogsHandler _dialogs = new();

    /// <summary>The player has been told of a mission that is done.</summary>
    public event Action<MissionCompleteNotificationData>? MissionTold;

    /// <summary>The player has seen the new level.</summary>
    public event Action<PlayerLevelUpNotificationData>? LevelTold;

    /// <summary>For what interrupts the player: once no fight is on and nothing else is open.</summary>
    public void AtQuietMoment(Func<Task> interruption) => _dialogs.Enqueue(interruption);

    protected override void OnCreate()
    {
        Add(_dialogs);
        orvix.ProfileNotified += Tell;
        CatchUp();
    }

    /// <summary>Whoever closes the game right after a fight hasn't seen the level that it brought.</summary>
    void CatchUp()
    {
        var user = UIHost.Current.User;
        var (seen, level) = (PlayerPrefsUtils.GetLevelSeen(user.PublicId), user.Level);
        if (seen > 0 && seen < level)
            _dialogs.Enqueue(() => Celebrate(new(seen, level, 0, [])));
        else
            PlayerPrefsUtils.SetLevelSeen(user.PublicId, level);
    }

    protected override void OnEnd() => orvix.ProfileNotified -= Tell;

    void Tell(BaseNotificationsData news)
    {
        if (news is PlayerLevelUpNotificationData level)
            _dialogs.Enqueue(() => Celebrate(level));
        else if (news is MissionCompleteNotificationData mission && !UIHost.Current.IsTutorialRunning)
        {
            banner.EnqueueMission(mission.LocId);
            MissionTold?.Invoke(mission);
        }
    }

    async Task Celebrate(PlayerLevelUpNotificationData level)
    {
        var seen = new TaskCompletionSource();
        await ReferenceHolder.Instance.UIManagerInstance.Open<PlayerLevelUpPopUp>(page =>
            page.Setup(level, seen.SetResult)
        );
        PlayerPrefsUtils.SetLevelSeen(UIHost.Current.User.PublicId, level.NewLevel);
        UIHost.Current.User.RequestUpdateUserCoroutine();
        LevelTold?.Invoke(level);
        await seen.Task;
    }
}
