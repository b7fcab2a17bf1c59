using VexoGame.Player.Inbox;
using VexoGame.Player.Progress;

namespace VexoGame.Screens.Notices;

/// <summary>Which notice the player sees next, if any.</summary>
static class NoticeChoice
{
    /// <summary>
    /// Seasons before missions before events before sales; those of a kind in the order in which they came. One that was
    /// shown as often as it may, or rests, is passed over.
    /// </summary>
    public static GlobalMessageContainer? Next(
        IEnumerable<GlobalMessageContainer> notices,
        PromotionalModalProgress memory,
        DateTime now
    ) =>
        notices
            .OrderBy(notice => notice.GlobalMessagesDataContainer.PromoType)
            .FirstOrDefault(notice =>
                memory.Entries.GetValueOrDefault(notice.GlobalMessagesDataContainer.Id) is not { } seen
                || seen.CanShow && !seen.IsResting(now)
            );
}
