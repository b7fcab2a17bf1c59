using PellamGames.Orvix.Models;
using VexoGame.Base;
using VexoGame.Core.PersistentData;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.Player.Inbox;

/// <summary>One message of an inbox, with its rewards.</summary>
public sealed class InboxMessageContainer(JsonMap message, GameData game)
{
    public string Id { get; } = message.Text("id");

    /// <summary>The message as plain text, for those without further data.</summary>
    public string Message { get; } = message.Text("message");
    public IReadOnlyList<string> Tags { get; } = message.Texts("tags");
    public InboxMessageState State { get; } =
        PellamGames.Orvix.TypeConverter.GetEnum<InboxMessageState>(message.Text("state"));
    public DateTime SentAt { get; } = message.Moment("sent_at");

    /// <summary>The rewards have been taken.</summary>
    public bool IsConsumed { get; } = message.Flag("is_consumed");
    public bool HasRewardsToClaim => InboxMessagesDataContainer.HasRewards && !IsConsumed;
    public bool IsNew => State is InboxMessageState.Unread or InboxMessageState.ReadOnly;
    public string OwnerId { get; } = message.Text("owner_id");
    public string InboxTypeSlug { get; } = message.Text("inbox_type_slug");
    public bool HasActionsStuff { get; } = message.Maps("actions").Count > 0;
    public JsonMap Data { get; } = message.Map("data");
    public InboxMessagesDataContainer InboxMessagesDataContainer { get; } = new(message.Map("data"), game);
    public InboxMessagesServerDataContainer InboxMessagesServerDataContainer { get; } =
        new(message.Map("server_data"), message.Moment("sent_at"));
}

/// <summary>What a message says and brings.</summary>
public sealed class InboxMessagesDataContainer(JsonMap data, GameData game)
{
    public string Title { get; } = TextOf(data.Map("title"));
    public string Subject { get; } = TextOf(data.Map("subject"));
    public string Message { get; } = TextOf(data.Map("message"));
    public string Url { get; } = data.Flag("hasUrl") ? data.Text("url") : "";
    public string Image { get; } = data.Flag("hasImage") ? data.Text("image") : "";
    public string LocalizationId { get; } = data.Text("localizationId");
    public bool UseLocalizationId { get; } = data.Flag("useLocalizationId") && data.Text("localizationId") != "";

    /// <summary>It says more than the title does.</summary>
    public bool HasSubject => Subject != "" && Subject != Title;
    public bool HasUrl => Url != "";
    public bool HasImage => Image != "";
    public InboxCategoryDefinition? Category { get; } =
        data.Text("category") is { Length: > 0 } category
            ? game.InboxGameData.InboxCategoryGameData.GetByIdInboxCategoryDefinition(category)
            : null;

    /// <summary>The wrestler who has signed it, if any.</summary>
    public WrestlerData? Sender { get; } =
        data.Text("senderId") is { Length: > 0 } sender ? game.Characters.GetWrestler(sender) : null;

    /// <summary>What the message brings; amounts of the same item are one.</summary>
    public IReadOnlyDictionary<string, int> RewardsData { get; } = SumRewards(data);

    public IReadOnlyList<RewardDetails> RewardDetails { get; } =
    [
        .. SumRewards(data)
            .Select(reward =>
                game.CreateDetails(
                    new RewardPackDetails(game.ItemRewardGameData.GetByIdItemRewardDefinition(reward.Key), reward.Value)
                )
            ),
    ];

    public bool HasRewards => RewardDetails.Count > 0;

    static Dictionary<string, int> SumRewards(JsonMap data) =>
        data.Maps("rewardsPreview")
            .GroupBy(reward => reward.Text("item_slug"))
            .ToDictionary(same => same.Key, same => same.Sum(reward => reward.Int("item_amount")));

    static string TextOf(JsonMap text) =>
        text.Flag("useLocalization") && text.Map("localizations") is { Count: > 0 } languages
            ? languages.Text(PlayerPrefsUtils.GetLanguage(), languages.Text("en"))
            : text.Text("text");
}

/// <summary>How long a message holds, and what the backend notes of it.</summary>
public sealed class InboxMessagesServerDataContainer(JsonMap data, DateTime sentAt)
{
    readonly JsonMap _expiration = data.Map("expiration");

    public string GameDataVersion { get; } = data.Text("gamedataVersion");
    public bool UseExperimentation { get; } = data.Flag("useExperimentation");
    public ExperimentData ExperimentData { get; } =
        data.ContainsKey("useExperimentation") ? new(data.Map("experimentData")) : new();
    public bool UseAnalytics { get; } = data.Flag("useAnalytics");

    /// <summary>The minimum date when the message never expires.</summary>
    public DateTime ExpirationTime =>
        _expiration.MomentOfSeconds("endTime") is var end && end != default ? end
        : _expiration.Int("endHours", -1) is >= 0 and var hours ? sentAt.AddHours(hours)
        : default;

    public bool HasExpiration => ExpirationTime != default;
}
