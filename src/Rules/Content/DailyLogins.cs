using VexoGame.Base;

namespace VexoGame.Rules.Content;

/// <summary>Turns a calendar's list of presents into its days.</summary>
static class DailyLogins
{
    public static void Add(SourceReader source, Document document, JsonMap file)
    {
        document.Sheet("dailyLogin");
        foreach (var (id, calendar) in source.Maps(file))
        {
            var days = new JsonList();
            string presents = string.Join(", ", calendar.Get<JsonList>("days", []));
            foreach (var present in document.RewardLines(presents, source.OriginOf(calendar)))
            {
                if (present is { Max: not null } or { Chance: not null })
                    document.Complain(
                        calendar,
                        $"dailyLogin / {id} / days",
                        "a present is certain, such as '300 Coins'"
                    );
                days.Add(
                    new JsonMap
                    {
                        ["order"] = days.Count + 1L,
                        ["rewardType"] = Grantables.TypeOf(document, present.Item),
                        ["rewardId"] = present.Item,
                        ["amount"] = present.Min,
                    }
                );
            }
            document.Add("dailyLoginItem", id, new() { ["dailyLoginItemDetail"] = days }, calendar);
            var row = calendar.Copy();
            row.Remove("days");
            document.Add(
                "dailyLogin",
                id,
                row.Over(new() { ["dailyLoginItemId"] = id, ["dailyLoginTabId"] = id }),
                calendar
            );
        }
    }
}
