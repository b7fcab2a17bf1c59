using System.Globalization;
using PellamGames.Orvix.Models;
using VexoGame.Base;
using VexoGame.Boot;
using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Player.Inbox;
using VexoGame.Rules;
using VexoGame.Services;
using VexoGame.UI;

namespace VexoGame.Screens.Notices;

/// <summary>
/// Shows a notice in the main menu now and then, but never two on a day. The player's profile remembers what has been
/// seen.
/// </summary>
public sealed class GlobalMessagesManager : Node
{
    GlobalMessageContainer[] _notices = [];
    (int Level, string Day)? _asked;

    static User User => UIHost.Current.User;

    static UIManager UIManager => ReferenceHolder.Instance.UIManagerInstance;

    static string Today => UIHost.Current.Clock.UtcNow.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    static bool MayShow =>
        !UIHost.Current.IsTutorialRunning && User.IsAdult && PlayerPrefsUtils.GetLastNoticeDay() != Today;

    /// <summary>Whenever the menu is shown; the backend is asked once a day, and again after a new level.</summary>
    public async Task CheckAndTryShowGlobalMessagesAsync()
    {
        var now = (User.Level, Today);
        if (_asked == now || !MayShow)
            return;
        _asked = now;
        var core = GameCore.Instance;
        var outcome = await core.Orvix.InboxServices.LoadMessages(EInboxType.Global);
        if (outcome.Failed(out _) || IsDestroyed)
            return;
        _notices = [.. outcome.Value.Select(message => new GlobalMessageContainer(message, User.GameData))];
        await Remember();
        if (IsDestroyed)
            return;
        if (
            NoticeChoice.Next(await WithTarget(), User.PromotionalModalProgress, UIHost.Current.Clock.UtcNow)
                is { } notice
            && await IsUpToDate(notice)
            && !IsDestroyed
        )
            core.AtQuietMoment(() => Show(notice));
    }

    /// <summary>Those that lead to a page. What promises something that is gone goes too.</summary>
    async Task<IReadOnlyList<GlobalMessageContainer>> WithTarget()
    {
        var found = new List<GlobalMessageContainer>();
        foreach (var notice in _notices)
            if (NoticeTarget.Find(notice.GlobalMessagesDataContainer) is not { } target)
                await notice.Mark(InboxMessageState.Deleted);
            else if (UIManager.Has(target.Page))
                found.Add(notice);
        return found;
    }

    /// <summary>Reads how far the player is with it; a mission that has paid already is no news.</summary>
    static async Task<bool> IsUpToDate(GlobalMessageContainer notice)
    {
        var services = UIHost.Current.Orvix;
        switch (notice.GlobalMessagesDataContainer)
        {
            case { BattlePassDefinition: { } season }:
                return (await services.BattlePassServices.GetBattlePassProgress(season.Id)).Succeeded;
            case { DailyMissionItemDetailDefinition: { } mission }:
                var set = User.GameData.DailyMissionGameData.GetByIdDailyMissionDefinition(mission.DailyMissionId);
                var outcome = await services.MissionService.GetMissionProgress(set);
                if (
                    outcome.Failed(out _)
                    || outcome.Value.GetMissionItemProgressById(mission.InternalId) is not { } progress
                )
                    return false;
                if (progress.Claimed)
                {
                    Logger.Log(
                        "[GlobalMessagesManager.OnMissionProgressAsyncCompleted] The mission is already claimed: "
                            + $"{mission.InternalId} proceed to delete the promotional modal"
                    );
                    await notice.Mark(InboxMessageState.Deleted);
                }
                return !progress.Claimed;
            default:
                return true;
        }
    }

    /// <summary>Whoever has left the menu by now gets it the next time.</summary>
    async Task Show(GlobalMessageContainer notice)
    {
        if (!MayShow) // the answer for an earlier level was quicker
            return;
        if (UIManager.CurrentPage != EScreenNames.MainMenu)
        {
            _asked = null;
            return;
        }
        var closed = new TaskCompletionSource();
        await UIManager.Open<PromotionModalPopUp>(page => page.Setup(notice, () => closed.TrySetResult()));
        PlayerPrefsUtils.SetLastNoticeDay(Today);
        bool isSeason = notice.GlobalMessagesDataContainer.PromoType == EPromoType.BattlePass;
        if (!isSeason)
            await CountShowing(notice);
        await closed.Task;
        if (isSeason)
            await CountShowing(notice);
    }

    async Task CountShowing(GlobalMessageContainer notice)
    {
        var data = notice.GlobalMessagesDataContainer;
        User.PromotionalModalProgress.GetPromotionalModalItemProgressById(data.Id)
            ?.CountShowing(UIHost.Current.Clock.UtcNow, TimeSpan.FromSeconds(data.Cooldown));
        await Remember();
    }

    Task Remember() =>
        User.UpdatePromotionalModalCustomDataAsync(
            _notices.Select(notice => notice.GlobalMessagesDataContainer).Select(data => (data.Id, data.MaxShowTimes)),
            UIHost.Current.Clock.UtcNow
        );
}

static class NoticeMessages
{
    /// <summary>Tells the backend what has become of a notice.</summary>
    public static async Task Mark(this GlobalMessageContainer notice, InboxMessageState state)
    {
        var message = notice.InboxMessageContainer;
        if (message.State != state)
            await UIHost.Current.Orvix.InboxServices.UpdateMessageState([message.Id], state, EInboxType.Global);
    }
}
