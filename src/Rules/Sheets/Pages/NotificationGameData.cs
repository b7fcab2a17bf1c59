using System.Globalization;
using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>The reminders that players get while the game is closed.</summary>
public sealed class NotificationGameData(GameData game)
    : Table<NotificationDefinition>(
        game,
        new("localNotification", BadRow: BadRow.StaysBlank)
        {
            Quiet = true,
            BadRowLine =
                "[NotificationDefinition.LoadFromDeserializedObject] Failed to deserialize object with the "
                + "notification id: {0}",
        },
        row => new(row)
    )
{
    public NotificationDefinition GetByIdNotificationDefinition(string? notificationId) =>
        Find(notificationId, "[NotificationGameData.GetByIdNotificationDefinition] Unknown or invalid Id") ?? Blank;

    /// <summary>The reminder whose <see cref="StableHash"/> the system gives back when a player follows it.</summary>
    public string? GetNotificationIdByHash(int notificationHash)
    {
        string? id = Entries.Keys.FirstOrDefault(id => StableHash.Of(id) == notificationHash);
        if (id == null && Entries.Count > 0)
            Game.LogError("[NotificationGameData.GetNotificationIdByHash] Unknown or invalid Id");
        return id;
    }
}

/// <summary>One reminder: when it comes, what it says, how it looks.</summary>
public sealed class NotificationDefinition(Row row)
{
    const string kDefaultChannelId = "game_channel0";

    static readonly Rgba _grey = new(0x6D, 0x6D, 0x6D);

    public string Id { get; } = row.Text("id");
    public string TitleLocalizationId { get; } = row.Text("titleLocalizationId");
    public string MessageLocalizationId { get; } = row.Text("messageLocalizationId");
    public bool Enabled { get; } = row.Bool("enabled");

    /// <summary>Milliseconds from the moment the game closes.</summary>
    public long Delay { get; } = ReadDelay(row);
    public string Channel { get; } = row.Idle.Text("channel", kDefaultChannelId);
    public string SmallIcon { get; } = row.Idle.Text("smallIcon");
    public string LargeIcon { get; } = row.Idle.Text("largeIcon");
    public Rgba Color { get; } = row.Idle.Color("color", _grey);

    /// <summary>It goes away when the player follows it.</summary>
    public bool AutoDisable { get; } = row.Idle.Bool("autoDisable");
    public int Priority { get; } = row.Int("priority");

    static long ReadDelay(Row row)
    {
        string text = row.Text("delay", "0");
        if (!long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long delay))
            row.Fail("delay", $"'{text}' is not a number of milliseconds.");
        return delay;
    }
}
