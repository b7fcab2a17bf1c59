using VexoGame.Base;

namespace VexoGame.Tests.Wire;

public sealed class CampaignTests
{
    const string Campaign = "c1_loading_dock";

    [Fact]
    public async Task Whoever_had_finished_a_campaign_can_go_on_when_it_grows()
    {
        const string Device = "device";
        await using var backend = await TestBackend.StartAsync(edit: KeepOneChapter);
        var player = await backend.SignInAsync("Default_Profile_QA", Device);
        await player.PlayAsync("play-campaign", new { campaignId = Campaign });
        var chapters = TestBackend.Game.CampaignGameData.Entries[Campaign].Chapters;
        string wrestler = await player.FindAsync("rook_bastion");
        foreach (var battle in chapters[0].EventBattleDetailDefinitions)
            await player.WinAsync(Campaign, chapters[0].Chapter, battle.Id, wrestler);
        Assert.Equal((true, chapters[0].Chapter), await ReachedAsync());

        await backend.RestartAsync(backend.Clock.UtcNow);

        player = await backend.SignInAsync(device: Device);
        Assert.Equal((false, chapters[1].Chapter), await ReachedAsync());
        string next = chapters[1].EventBattleDetailDefinitions[0].Id;
        await player.WinAsync(Campaign, chapters[1].Chapter, next, await player.FindAsync("rook_bastion"));

        async Task<(object?, object?)> ReachedAsync()
        {
            var progress = await player.PlayAsync($"get-campaign-progress?campaignId={Campaign}", verb: "GET");
            return (progress.At("data.isCompleted"), progress.At("data.currentChapterId"));
        }
    }

    static void KeepOneChapter(JsonMap document)
    {
        var campaign = (JsonMap)((JsonMap)document["campaignChapter"]!)[Campaign]!;
        var chapters = (JsonList)campaign["campaignChapterDetail"]!;
        chapters.RemoveRange(1, chapters.Count - 1);
    }
}
