using VexoGame.Base;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content;

/// <summary>Gives every season the common track of steps, with rewards for its own star.</summary>
static class BattlePassRecipes
{
    static readonly Form _form = new()
    {
        Maps = ["seasons"],
        Lists = ["steps"],
        Texts = ["missedCurrencyId", "bonusRewardPackId"],
        Counts = ["pointsPerStep", "missedAmount", "bonusRewardPoints", "bonusRewardCap"],
    };

    public static void Add(SourceReader source, Document document, JsonMap written)
    {
        var file = source.Expect(written, _form);
        var track = source.MapsIn(file, "steps").Where(step => HasTicket(source, step)).ToList();
        foreach (var (id, season) in source.Maps(file.Get<JsonMap>("seasons", [])))
        {
            string star = season.Get("star", "");
            var steps = track.Select((step, i) => Step(step, i + 1, star, file));
            document.Add("battlePassRewards", id, new() { ["battlePassRewardsDetail"] = List(steps) }, season);
            var row = season.Copy();
            row.Remove("star");
            // The season's info pop-up asks for its texts by the season's id.
            document.AddText($"Title_Screen_BattlePass_{id}", season.Get("title", ""), source.OriginOf(season));
            document.AddText($"BattlePass_Description_{id}", season.Get("description", ""), source.OriginOf(season));
            document.Add(
                "battlePass",
                id,
                row.Over(
                    new()
                    {
                        ["battlePassRewardsId"] = id,
                        ["battlePassStoreId"] = "tickets",
                        ["battlePointsLocalizationId"] = "Battle_Points",
                        ["featureAssetsId"] = star + "_FullBody",
                        ["bonusRewardPackId"] = file.Get<string>("bonusRewardPackId"),
                        ["bonusRewardPoints"] = file.Get<long>("bonusRewardPoints"),
                        ["bonusRewardCap"] = file.Get<long>("bonusRewardCap"),
                    }
                ),
                season
            );
        }
    }

    /// <summary>A second ticket is refused aloud: what it holds would be lost.</summary>
    static bool HasTicket(SourceReader source, JsonMap step)
    {
        if (step.Count != 1)
            source.Complain(step, step.Keys.LastOrDefault("steps"), "a step has one ticket, with what it holds");
        return step.Count > 0;
    }

    static JsonMap Step(JsonMap step, long order, string star, JsonMap file)
    {
        var (ticket, reward) = step.First();
        return new()
        {
            ["order"] = order,
            ["stepPoints"] = order * file.Get<long>("pointsPerStep"),
            ["battlePassTypeId"] = ticket,
            ["rewardPackId"] = (reward as string)?.Replace("{star}", star),
            ["currencyId"] = file.Get<string>("missedCurrencyId"),
            ["amount"] = file.Get<long>("missedAmount"),
        };
    }
}
