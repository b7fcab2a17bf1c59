using VexoGame.Base;

namespace VexoGame.Rules.Content;

/// <summary>Turns a campaign's file into its chapters and their battles.</summary>
sealed class CampaignRecipes(SourceReader source, Document document, BattleRecipes battles)
{
    public void Add(string id, JsonMap file)
    {
        var campaign = file.Copy();
        var defaults = campaign.Take<JsonMap>("battles", []);
        var chapters = new JsonList();
        campaign.Remove("chapters");
        foreach (var written in source.MapsIn(file, "chapters"))
        {
            string chapterId = $"{id}_ch{chapters.Count + 1}";
            var chapter = written.Copy();
            var chapterDefaults = source.Over(chapter.Take<JsonMap>("every", []), defaults);
            chapter.Remove("battles");
            battles.Add(chapterId, source.MapsIn(written, "battles"), chapterDefaults, written);
            chapter["chapter"] = chapterId;
            chapter["eventBattleId"] = chapterId;
            chapters.Add(chapter);
        }
        document.Add("campaignChapter", id, new() { ["campaignChapterDetail"] = chapters }, file);
        document.Add(
            "campaign",
            id,
            campaign.Over(
                new()
                {
                    ["order"] = document.Sheet("campaign").Count + 1L,
                    ["visible"] = true,
                    ["active"] = true,
                    ["campaignChapterId"] = id,
                }
            ),
            file
        );
    }
}
