using System.Globalization;
using VexoGame.Base;

namespace VexoGame.Rules.Content;

/// <summary>
/// Writes the level tables from a few numbers. Players and wrestlers climb the same ladder,
/// since a wrestler never gets ahead of the player.
/// </summary>
static class Levels
{
    static readonly Form _form = new()
    {
        Counts = ["levels", "firstStep", "stepGrowth", "energy"],
        Texts = ["reward", "everyFifthReward"],
        Maps = ["opens"],
    };

    public static void Add(SourceReader source, Document document, JsonMap written)
    {
        // A file that can't be read is empty, and its author was told
        if (written.Count > 0 && _form.Counts.FirstOrDefault(count => !written.ContainsKey(count)) is { } missing)
            throw new FormatException($"'{missing}' is needed.");
        var file = source.Expect(written, _form);
        var news = file.Get<JsonMap>("opens", []);
        long levels = file.Get("levels", 1L);
        foreach (string level in news.Keys)
            if (!long.TryParse(level, CultureInfo.InvariantCulture, out long number) || number < 2 || number > levels)
                source.Complain(news, level, $"is not a level to reach; they go from 2 to {levels}");
        long xp = 0;
        for (long level = 1; level <= levels; level++)
        {
            string id = level.ToString(CultureInfo.InvariantCulture);
            document.Add("characterLevelXP", id, new() { ["xp"] = xp }, file);
            var player = new JsonMap { ["xp"] = xp, ["campaignEnergyCap"] = file.Get<long>("energy") + level };
            if (level > 1)
                player["rewardPackId"] = file.Get<string>(level % 5 == 0 ? "everyFifthReward" : "reward");
            if (news.Get<string>(id) is { } text)
                player["text"] = text;
            document.Add("playerLevelXP", id, player, file);
            xp += file.Get<long>("firstStep") + (level - 1) * file.Get<long>("stepGrowth");
        }
    }
}
