using System.Globalization;
using VexoGame.Base;
using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>The player's messages and the gifts in them.</summary>
static class Inbox
{
    public const string News = "default-inbox";

    /// <summary>What stands in place of lost words.</summary>
    static readonly (string Part, string TextId)[] _faded =
    [
        ("title", "Inbox_Faded_Title"),
        ("subject", "Inbox_Faded_Title"),
        ("message", "Inbox_Faded_Message"),
    ];

    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Game("GET", "custom-inbox", List),
        Endpoint.Game("POST", "claim-all-inbox", Claim),
        Endpoint.Put("/inbox/{type}/{account}/messages/state", Mark),
    ];

    /// <summary>What is for everybody reaches whoever plays while its window is open, once each time.</summary>
    public static void DeliverLetters(this Call call)
    {
        foreach (var letter in call.Sheets.Letters.Entries.Values.Where(letter => letter.IsDue(call.UtcNow)))
            if (!call.Player.Letters.GetValueOrDefault(letter.Id).IsRun(letter.StartTime, letter.EndTime))
            {
                call.SendLetter(letter);
                call.Player.Letters[letter.Id] = letter.StartTime;
            }
    }

    public static void SendLetter(this Call call, LetterRow letter) =>
        call.SendLetter(
            letter.Category,
            letter.TitleLocalizationId,
            letter.MessageLocalizationId,
            [letter.RewardPackId],
            letter
        );

    /// <summary>Leaves a letter, whose gift claiming it hands over. Its texts are ids of the game data.</summary>
    /// <param name="row">Where content has written it, and what else it says there.</param>
    public static void SendLetter(
        this Call call,
        string category,
        string title,
        string text,
        IReadOnlyList<string> rewardPackIds,
        LetterRow? row = null
    )
    {
        var gift = call.Roll(rewardPackIds.SelectMany(call.Game.RewardPackGameData.GetRewardPackDetailsById)).ToList();
        if (row == null && gift.Count == 0)
            return;
        var data = new
        {
            title = new { text = title, useLocalization = false },
            subject = new
            {
                text = row is { SubjectLocalizationId: not "" } ? row.SubjectLocalizationId : title,
                useLocalization = false,
            },
            message = new { text, useLocalization = false },
            hasUrl = row is { Url: not "" },
            url = row?.Url ?? "",
            hasImage = row is { BannerAssetsId: not "" },
            image = row?.BannerAssetsId ?? "",
            category,
            senderId = row?.SenderId ?? "",
            rewardsPreview = gift.Select(line => new { item_slug = line.Reward.Id, item_amount = line.Amount }),
        };
        call.Player.Messages.Add(
            new Message
            {
                Id = Ids.New(),
                Inbox = News,
                SentAt = call.UtcNow,
                ExpiresAt = row is { Days: > 0 } ? call.UtcNow.AddDays(row.Days) : null,
                Data = (Dictionary<object, object?>)Plain.From(data)!,
            }
        );
    }

    public static IEnumerable<Message> Messages(this Call call, string inbox) =>
        call.Player.Messages.Where(message =>
            message.Inbox == inbox && message.State != "deleted" && !(message.ExpiresAt <= call.UtcNow)
        );

    static object List(Call call, string inboxType)
    {
        call.Player.Messages.RemoveAll(message =>
            message.ExpiresAt <= call.UtcNow || message is { State: "deleted", Inbox: News }
        );
        if (inboxType == Promotions.Inbox)
            call.CollectPromotions();
        return (inboxType == Promotions.Inbox ? call.UsefulPromotions() : call.Messages(inboxType))
            .OrderByDescending(message => message.SentAt)
            .Select(message => Describe(call, message));
    }

    static object Claim(Call call, string inboxSlug, string[] messageIds)
    {
        var found = call.Messages(inboxSlug).Where(message => messageIds.Contains(message.Id)).ToList();
        var won = found.ToDictionary(message => message, _ => new Winnings());
        foreach (var message in found.Where(message => !message.IsConsumed))
        {
            foreach (var (item, amount) in call.GiftIn(message))
                call.Grant(item, amount, won[message]);
            message.IsConsumed = true;
            message.State = "read";
        }
        return found.Select(message => new
        {
            id = message.Id,
            inbox_message = Content(call, message),
            rewards = won[message].Describe(),
        });
    }

    /// <summary>
    /// Just what the letter shows: a later edition may not know the packs that were put into it, nor all that was in them.
    /// </summary>
    public static IEnumerable<(ItemRewardDefinition Item, int Amount)> GiftIn(this Call call, Message message)
    {
        var gift = message.Data.GetValueOrDefault("rewardsPreview") as List<object?> ?? [];
        foreach (var line in gift.Cast<Dictionary<object, object?>>())
            if (call.Game.ItemRewardGameData.Entries.TryGetValue((string)line["item_slug"]!, out var item))
                yield return (item, Convert.ToInt32(line["item_amount"], CultureInfo.InvariantCulture));
    }

    /// <summary>What the letter says and holds; a later edition may have lost some of either.</summary>
    static Dictionary<object, object?> Written(Call call, Message message)
    {
        var data = new Dictionary<object, object?>(message.Data);
        foreach (var (part, instead) in _faded)
            if (
                data.GetValueOrDefault(part) is Dictionary<object, object?> words
                && words.GetValueOrDefault("text") is string id
                && id.StartsWith("letter/", StringComparison.Ordinal) // so content names the texts of its letters
                && !call.Game.LocalizationData.Entries.ContainsKey(id)
            )
                data[part] = new Dictionary<object, object?>(words) { ["text"] = instead };
        if (data.ContainsKey("rewardsPreview"))
            data["rewardsPreview"] = call.GiftIn(message)
                .Select(gift => new { item_slug = gift.Item.Id, item_amount = gift.Amount });
        return data;
    }

    static object Mark(Call call, string type, string[] ids, string state)
    {
        if (state is not ("read" or "unread" or "deleted"))
            throw new RequestError(400, BackendError.InvalidData, "A message is read, unread or deleted.");
        // Whoever throws something away again, since no answer came, shall hear that it is done.
        var known =
            state == "deleted" ? call.Player.Messages.Where(message => message.Inbox == type) : call.Messages(type);
        var found = known.Where(message => ids.Contains(message.Id)).ToList();
        foreach (var message in found)
            message.State = state;
        return found.Select(message => Describe(call, message));
    }

    static object Describe(Call call, Message message) =>
        new { id = message.Id, inbox_message = Content(call, message) };

    static object Content(Call call, Message message) =>
        new
        {
            id = message.Id,
            message = "",
            tags = Array.Empty<string>(),
            state = message.State,
            sent_at = message.SentAt,
            is_consumed = message.IsConsumed,
            owner_id = call.Player.Id,
            inbox_type_slug = message.Inbox,
            data = Written(call, message),
            server_data = new
            {
                useExperimentation = false,
                useAnalytics = true,
                expiration = new { endTime = message.ExpiresAt is { } end ? end.ToUnixSeconds() : 0 },
            },
            actions = Array.Empty<object>(),
        };
}
