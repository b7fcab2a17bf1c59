using VexoGame.Base;

namespace VexoGame.Tests.Wire;

public sealed class CampaignTests
{
    const string Campaign = "c1_loading_dock";

    /// <summary>Each edition has other chapters; a player's place follows what has been won.</summary>
    [Fact]
    public async Task A_place_in_a_campaign_outlives_editions_that_add_and_take_away()
    {
        const string Device = "device";
        var chapters = TestBackend.Game.CampaignGameData.Entries[Campaign].Chapters;
        await using var backend = await TestBackend.StartAsync(edit: Keep(1));
        var player = await backend.SignInAsync("Default_Profile_QA", Device);
        await player.PlayAsync("play-campaign", new { campaignId = Campaign });
        foreach (var battle in chapters[0].EventBattleDetailDefinitions)
            await WinAsync(chapters[0].Chapter, battle.Id);
        Assert.Equal((true, chapters[0].Chapter), await ReachedAsync());
        Assert.Equal(2L, (await player.SendAsync("GET", "/profiles/me")).At("server_data.rank"));

        await RestartAsync(Keep(chapters.Count));
        Assert.Equal((false, chapters[1].Chapter), await ReachedAsync());
        await WinAsync(chapters[1].Chapter, chapters[1].EventBattleDetailDefinitions[0].Id);

        await RestartAsync(Keep(1));
        Assert.Equal((true, chapters[0].Chapter), await ReachedAsync());
        var stars = await player.PlayAsync("campaign-stars", new { campaignIds = new[] { Campaign } }, "GET");
        int all = chapters[0].TotalBattles * 3;
        Assert.Equal(
            (all, all),
            (Convert.ToInt32(stars.At("data.0.earnedStars")), Convert.ToInt32(stars.At("data.0.totalStars")))
        );

        await RestartAsync(Keep(chapters.Count));
        Assert.Equal((false, chapters[1].Chapter), await ReachedAsync());
        await WinAsync(chapters[1].Chapter, chapters[1].EventBattleDetailDefinitions[1].Id);

        async Task RestartAsync(Action<JsonMap> edit)
        {
            await backend.RestartAsync(backend.Clock.UtcNow, edit);
            player = await backend.SignInAsync(device: Device);
        }

        async Task WinAsync(string chapter, string battle) =>
            await player.WinAsync(Campaign, chapter, battle, await player.FindAsync("rook_bastion"));

        async Task<(object?, object?)> ReachedAsync()
        {
            var progress = await player.PlayAsync($"get-campaign-progress?campaignId={Campaign}", verb: "GET");
            return (progress.At("data.isCompleted"), progress.At("data.currentChapterId"));
        }
    }

    /// <summary>Otherwise nobody who has come further could ever fight it.</summary>
    [Fact]
    public async Task A_battle_added_to_an_earlier_chapter_comes_when_all_others_are_won()
    {
        const string Device = "device";
        var chapters = TestBackend.Game.CampaignGameData.Entries[Campaign].Chapters;
        string first = chapters[0].Chapter;
        await using var backend = await TestBackend.StartAsync(edit: document =>
        {
            Keep(2)(document);
            var battles = (JsonList)((JsonMap)((JsonMap)document["eventBattle"]!)[first]!)["eventBattleDetail"]!;
            battles.RemoveAt(battles.Count - 1);
        });
        var player = await backend.SignInAsync("Default_Profile_QA", Device);
        await player.PlayAsync("play-campaign", new { campaignId = Campaign });
        var road = chapters
            .Take(2)
            .SelectMany(chapter => chapter.EventBattleDetailDefinitions, (c, b) => (c.Chapter, b.Id));
        var added = (first, chapters[0].EventBattleDetailDefinitions[^1].Id);
        foreach (var battle in road.Where(battle => battle != added))
            await WinAsync(battle);

        await backend.RestartAsync(backend.Clock.UtcNow, Keep(2));
        player = await backend.SignInAsync(device: Device);

        var progress = await ProgressAsync();
        Assert.Equal((false, added.Id), (progress.At("data.isCompleted"), progress.At("data.currentBattleId")));
        Assert.Equal(true, progress.At("data.chapters.1.isActive"));
        Assert.Equal(true, progress.At("data.chapters.0.isCompleted")); // or what that has opened would close again
        await WinAsync(added);
        Assert.Equal(true, (await ProgressAsync()).At("data.isCompleted"));

        async Task WinAsync((string Chapter, string Id) battle) =>
            await player.WinAsync(Campaign, battle.Chapter, battle.Id, await player.FindAsync("rook_bastion"));

        Task<Reply> ProgressAsync() => player.PlayAsync($"get-campaign-progress?campaignId={Campaign}", verb: "GET");
    }

    static Action<JsonMap> Keep(int chapters) =>
        document =>
        {
            var campaign = (JsonMap)((JsonMap)document["campaignChapter"]!)[Campaign]!;
            var all = (JsonList)campaign["campaignChapterDetail"]!;
            all.RemoveRange(chapters, all.Count - chapters);
        };
}
