using Microsoft.Data.Sqlite;
using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Match;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.Tutorial;
using VexoGame.UI;

namespace VexoGame.Tests.Play.BattleScene;

public sealed class MatchTests
{
    static MatchController Match => ReferenceHolder.Instance.MatchControllerInstance;

    /// <summary>The first battle of the first campaign, opened as the pages before a match do.</summary>
    internal static async Task BeginCampaignBattle(TestGame game)
    {
        var (orvix, user, data) = (game.Core.Orvix, game.Core.User, game.Core.GameData);
        var campaign = data.CampaignGameData.Entries.Values.MinBy(campaign => campaign.Order)!;
        var chapter = campaign.Chapters[0];
        var battle = chapter.EventBattleDetailDefinitions[0];
        var wrestler = user.OwnedWrestlersService.GetAllOwnedWrestlers[0];
        await orvix.CampaignServices.PlayCampaign(campaign.Id);
        var start = await orvix.CampaignServices.PlayCampaignBattle(
            campaign.Id,
            chapter.Chapter,
            battle.Id,
            new Contestant(wrestler.InventoryId, wrestler.ID)
        );
        Match.SetGameMode(EGameMode.Campaign);
        Match.SetCampaignDefinition(campaign);
        Match.SetCampaignChapter(chapter);
        Match.SetEventBattle(battle);
        Match.SetWrestler(wrestler);
        Match.SetMatchID(start.Value.Id);
        Match.PreMatchSetup("", "");
    }

    internal static void WaitForBell(TestGame game) =>
        game.Until(() => NuvraGameManager.Exists && game.Shows("BattleScreen/Pause"), 600);

    static EStatusChapterProgressDefinition? Status(TestGame game) =>
        game
            .Core.User.GetBattleProgress(
                Match.SelectedCampaign!.Id,
                Match.SelectedBattle!.Id,
                Match.SelectedCampaignChapter!.Chapter
            )
            ?.StatusChapterProgressDefinition;

    [Fact]
    public void A_won_match_brings_rewards_and_ends_in_the_menu()
    {
        using var game = TestGame.Start();
        game.Core.DebugAttributes.ReducePlayerHealth = false;
        game.Do(() => BeginCampaignBattle(game));
        WaitForBell(game);

        game.Until(() => game.Page == EScreenNames.ResultScreen && game.Shows("ResultScreen/Rewards"), 600);
        Assert.Equal(EStatusChapterProgressDefinition.WIN, Status(game));

        game.Until(() => game.Shows("ResultScreen/Continue") && !game.Pages.IsBusy);
        game.Run(2);
        game.Tap("ResultScreen/Continue");
        game.Until(() => game.Page == EScreenNames.MainMenu, 600);
        Assert.False(NuvraGameManager.Exists);
        Assert.False(game.Desktop.KeepsAwake);
    }

    [Fact]
    public void A_pin_where_only_a_finisher_wins_is_a_defeat_that_says_why()
    {
        using var game = TestGame.Start();
        game.Core.DebugAttributes.ReducePlayerHealth = false;
        game.Do(() => BeginCampaignBattle(game));
        Match.SetGameMode(EGameMode.Event);
        Match.SetEventBattle(
            game.Core.GameData.EventsGameData.GetEvent("wardrobe")!
                .EventBattles.First(battle =>
                    battle.VictoryConditions.Contains(EVictoryConditionType.WinWithAFinisherMove)
                )
        );
        game.Core.DebugAttributes.MaxBreakout = 0;
        WaitForBell(game);
        NuvraGameManager.Instance.Battle.Data.OpponentData.WrestlerTemplate.Health = 1;

        game.Until(() => game.Page == EScreenNames.ResultScreen && game.Shows("ResultScreen/Missed"), 600);
        Assert.False(game.Shows("ResultScreen/Advice")); // to grow stronger
        Assert.Equal(0, Match.GetStarsWon());
    }

    [Fact]
    public void A_result_that_the_backend_refuses_is_explained()
    {
        using var game = TestGame.Start();
        game.Core.DebugAttributes.ReducePlayerHealth = false;
        game.Do(() => BeginCampaignBattle(game));
        WaitForBell(game);
        Match.SetMatchID("somebody else's");

        game.Until(() => game.Page == EScreenNames.ResultScreen && game.Shows("ResultScreen/Trouble"), 600);
        Assert.StartsWith("This match won't count. ", game.Text("ResultScreen/Trouble"));
        Assert.False(game.Shows("ResultScreen/Rewards"));
    }

    [Fact]
    public void A_result_that_could_not_be_stored_can_be_sent_again_and_is_counted_once()
    {
        using var game = TestGame.Start(prepare: game =>
            game.Backend.Settings["analyticsConfig"] = new JsonMap { ["enable"] = true }
        );
        game.Core.DebugAttributes.ReducePlayerHealth = false;
        game.Do(() => BeginCampaignBattle(game));
        WaitForBell(game);
        ChangeSave(game, "CREATE TRIGGER full BEFORE INSERT ON player BEGIN SELECT RAISE(ABORT, 'full'); END");

        game.Until(() => game.Page == EScreenNames.ResultScreen && game.Shows("ResultScreen/Retry"), 600);
        game.Run(1);
        Assert.False(game.Shows("ResultScreen/Continue"));
        ChangeSave(game, "DROP TRIGGER full");
        game.Tap("ResultScreen/Retry");

        game.Until(() => game.Shows("ResultScreen/Rewards") && game.Shows("ResultScreen/Continue"));
        Assert.False(game.Shows("ResultScreen/Trouble"));
        game.Until(() => Counted().Any());
        Assert.Single(Counted());

        IEnumerable<string> Counted() => game.Events().Where(line => line.Contains("\"pveEndData\""));
    }

    static void ChangeSave(TestGame game, string sql)
    {
        using var save = new SqliteConnection($"Data Source={game.Folder}/player.db;Pooling=false");
        save.Open();
        using var command = new SqliteCommand(sql, save);
        command.ExecuteNonQuery();
    }

    [Fact]
    public void The_tutorial_has_no_turns_to_explain_before_the_wrestlers_have_come_in()
    {
        using var game = TestGame.Start();
        var seen = new TutorialPages(() => false);
        game.Do(() => BeginCampaignBattle(game));

        game.Until(() => seen.Scene == TutorialScene.Match, 600);

        Assert.True(NuvraGameManager.Instance.Battle.Data.FightStarted);
    }

    [Fact]
    public void A_match_waits_for_whoever_has_turned_to_another_window()
    {
        using var game = TestGame.Start();
        game.Do(() => BeginCampaignBattle(game));
        WaitForBell(game);
        var battle = NuvraGameManager.Instance.Battle;

        Assert.True(game.Desktop.KeepsAwake);

        game.TellFocus(false);
        float time = battle.Timers.Time;
        game.Run(10);
        Assert.Equal(time, battle.Timers.Time);
        Assert.False(game.Desktop.KeepsAwake);

        game.TellFocus(true);
        game.Until(() => battle.Timers.Time > time + 1);
        Assert.True(game.Desktop.KeepsAwake);
    }

    [Fact]
    public void Developers_can_freeze_a_match()
    {
        using var game = TestGame.Start();
        game.Do(() => BeginCampaignBattle(game));
        WaitForBell(game);

        game.Core.DebugAttributes.ShowStatsDuringGameplay = true;
        game.Tap("PlayerDebug/Freeze");
        game.Until(() => game.Page == EScreenNames.DeveloperDialogue && !game.Pages.IsBusy);
        float frozen = NuvraGameManager.Instance.Battle.Timers.Time;
        game.Run(2);
        Assert.Equal(frozen, NuvraGameManager.Instance.Battle.Timers.Time);

        game.Tap("DeveloperDialogue/Back");
        game.Until(() => NuvraGameManager.Instance.Battle.Timers.Time > frozen + 1);
    }

    [Fact]
    public void Giving_up_counts_as_a_defeat_and_leads_to_the_menu()
    {
        using var game = TestGame.Start();
        game.Do(() => BeginCampaignBattle(game));
        WaitForBell(game);
        var battle = NuvraGameManager.Instance.Battle;

        game.Tap("BattleScreen/Pause");
        game.Until(() => game.Page == EScreenNames.PauseScreen && !game.Pages.IsBusy);
        float time = battle.Timers.Time;
        game.Run(5);
        Assert.Equal(time, battle.Timers.Time);

        game.Tap("PauseScreenUI/OnContinueButtonClicked");
        game.Until(() => battle.Timers.Time > time);
        game.Until(() => game.Shows("BattleScreen/Pause") && !game.Pages.IsBusy);
        game.Back();
        game.Until(() => game.Page == EScreenNames.PauseScreen && !game.Pages.IsBusy);
        game.Tap("PauseScreenUI/OnQuitButtonClicked");
        game.Until(() => game.Page == EScreenNames.QuitConfirmation && !game.Pages.IsBusy);
        game.Tap("QuitConfirmationUI/OnQuitButtonClicked");

        game.Until(() => game.Page == EScreenNames.MainMenu, 600);
        game.Until(() => Status(game) == EStatusChapterProgressDefinition.LOSE);
    }

    [Fact]
    public void A_match_that_cannot_begin_leads_back_to_the_menu()
    {
        using var game = TestGame.Start();
        var menu = game.Pages.GetPageBehavior(EScreenNames.MainMenu);
        Match.SetGameMode(EGameMode.Campaign); // and nobody to fight

        Match.PreMatchSetup("", "");

        game.Until(
            () => game.Page == EScreenNames.MainMenu && game.Pages.GetPageBehavior(EScreenNames.MainMenu) != menu,
            600
        );
    }
}
