using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>The calendars that reward players for coming back.</summary>
public sealed class DailyLoginData(GameData game)
    : Table<DailyLoginDetailData>(
        game,
        new("dailyLogin", BadRow: BadRow.IsDropped)
        {
            Required = true,
            ById = true,
            Quiet = true,
            BadRowLine = "[DailyLoginData.Constructor] Error while constructing daily login '{0}'.",
        },
        row => new(row)
    )
{
    public IReadOnlyDictionary<string, DailyLoginDetailData> DailyLogins => Entries;

    /// <summary>The calendar, or one without days.</summary>
    public DailyLoginDetailData GetByIdDailyLoginDetailData(string? dailyLoginId) =>
        Find(
            dailyLoginId,
            "[DailyLoginData.GetByIdDailyLoginDetailData] Could not find daily login id: {0} in the dailyLogin sheet "
                + "definition",
            "[DailyLoginData.GetByIdDailyLoginDetailData] No defined daily login entries found"
        ) ?? Blank;
}

/// <summary>One calendar.</summary>
public sealed class DailyLoginDetailData(Row row)
{
    readonly IServerClock _clock = row.Game.Clock;

    public string OwnerDailyLoginId { get; } = row.Text("id");
    public DateTime StartTime { get; } = row.Date("dateStart");
    public DateTime EndTime { get; } = row.Date("dateEnd");
    public string DailyLoginItemId { get; } = row.Link("dailyLoginItemId", "dailyLoginItem");
    public string NameLocalizationId { get; } = row.Name();
    public string DescriptionLocalizationId { get; } = row.Name("description");
    public string DailyLoginTabId { get; } = row.Text("dailyLoginTabId");
    public string CalendarType { get; } = row.Idle.Text("calendarType");

    /// <summary>What a missed day costs.</summary>
    public string MissCurrencyId { get; } = row.Link("missCurrencyId", "currency");
    public int Amount { get; } = row.Int("currencyAmount");

    /// <summary>The days, the first one first.</summary>
    public IReadOnlyList<DailyLoginItemDetailData> DailyLoginDetails { get; } =
        row.Other("dailyLoginItem", row.Text("dailyLoginItemId"))
            .Details(
                "dailyLoginItemDetail",
                day => new DailyLoginItemDetailData(day),
                BadRow.StaysBlank,
                badRowLine: "[DailyLoginItemDetailData.Constructor] Error while constructing daily login order '0'."
            );

    public bool IsExpired => EndTime.IsSet() && _clock.UtcNow > EndTime;
    public bool IsValid => _clock.UtcNow > StartTime && !IsExpired;
}

/// <summary>One day's reward.</summary>
public sealed class DailyLoginItemDetailData(Row row)
{
    public int Order { get; } = row.Int("order");
    public string RewardType { get; } = row.Text("rewardType");
    public string RewardId { get; } = row.Link("rewardId", "itemReward");
    public int Amount { get; } = row.Int("amount");
}
