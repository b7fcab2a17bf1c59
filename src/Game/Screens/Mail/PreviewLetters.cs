using VexoGame.Base;
using VexoGame.Player.Inbox;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Screens.Mail;

/// <summary>Letters for a look at the pages alone: the texts that the game sends, each in another state.</summary>
static class PreviewLetters
{
    public static IEnumerable<InboxMessageContainer> All(GameData game) =>
        [
            Letter(game, "Inbox_SeasonLeft", "season", "unread", "tour_trunk"),
            Letter(
                game,
                "Inbox_SeasonBonus",
                "gift",
                "unread",
                "Coins Gems tour_trunk move_tape spandex foam",
                "dockside_dora"
            ),
            Letter(game, "Inbox_SeasonBonus", "news", "read", ""),
        ];

    static InboxMessageContainer Letter(
        GameData game,
        string text,
        string category,
        string state,
        string gifts,
        string senderId = ""
    ) =>
        new(
            new()
            {
                ["id"] = text + state + category,
                ["state"] = state,
                ["sent_at"] = UIHost.Current.Clock.UtcNow,
                ["server_data"] = new JsonMap
                {
                    ["expiration"] = new JsonMap { ["endHours"] = gifts == "" ? -1L : 80L },
                },
                ["data"] = new JsonMap
                {
                    ["title"] = new JsonMap { ["text"] = text + "_Title" },
                    ["message"] = new JsonMap { ["text"] = text + "_Message" },
                    ["category"] = category,
                    ["senderId"] = senderId,
                    ["rewardsPreview"] = Preview(gifts),
                },
            },
            game
        );

    static JsonList Preview(string gifts) =>
        [
            .. gifts
                .Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(gift => new JsonMap { ["item_slug"] = gift, ["item_amount"] = 5L }),
        ];
}
