using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.UI;

namespace VexoGame.Core.Boot;

/// <summary>What reaches the player unasked, whatever page is open.</summary>
public sealed partial class GameCore
{
    readonly NotificationBanner _banner = new();

    /// <summary>Dialogs that wait for a quiet moment.</summary>
    public GameNotificationDialogsHandler GameNotificationDialogsHandler { get; } = new();

    /// <summary>The player has reached a level. The rewards are granted already.</summary>
    public event Action<PlayerLevelUpNotificationData>? OnProfileUpdateNotification;

    /// <summary>A few words that slide in and go by themselves.</summary>
    public void ShowNotificationBanner(string message) => _banner.EnqueueNotification(message);

    void OnProfileNotified(BaseNotificationsData news)
    {
        switch (news)
        {
            case MissionCompleteNotificationData mission:
                _banner.EnqueueMission(mission.LocId);
                break;
            case PlayerLevelUpNotificationData level:
                User.RequestUpdateUserCoroutine();
                OnProfileUpdateNotification?.Invoke(level);
                break;
        }
    }
}
