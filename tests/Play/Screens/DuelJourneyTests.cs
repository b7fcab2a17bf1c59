using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Duels;
using VexoGame.Tests.Play.UI;
using VexoGame.UI;

namespace VexoGame.Tests.Play.Screens;

public sealed class DuelJourneyTests
{
    [Fact]
    public void A_duel_is_fought_from_the_defender_to_the_ranking()
    {
        using var game = TestGame.Start("Trainer_QA");
        game.Core.DebugAttributes.ReducePlayerHealth = false;
        var monday = TestGame.Today.Next(DayOfWeek.Monday);
        string duel = game.Core.GameData.PvpEventsGameData.GetEventsData.Values.Single(duel => duel.IsActive).Id;

        game.Open(EScreenNames.PvpEventsScreen);
        game.TapTo("button" + duel, EScreenNames.PvpEventScreen);
        game.Until(() => game.Shows("DefenderSelectionScreen/Continue"));
        game.Tap("TabChallenge");
        game.Run(0.5);
        Assert.False(game.Shows("PvpChallengeUI"));
        game.Tap("DefenderSelectionScreen/Continue");
        game.Until(() => game.Shows("Opponent1/Go"));

        game.TapTo("Opponent1/Go", EScreenNames.PreBattleScreen);
        game.Fight();
        game.ContinueTo(EScreenNames.PvpEventScreen);
        game.Until(() => game.Shows("Opponent1/Beaten"));

        game.Tap("TabLeaderboard");
        game.Until(() => game.Shows("OwnRow"));
        game.Until(() => game.Text("OwnRow/Points") != "0");

        game.Tap("TabChallenge");
        game.Until(() => game.Shows("Opponent2/Go"));
        long score = game.Core.User.PvpProgress!.Score;
        game.TapTo("Opponent2/Go", EScreenNames.PreBattleScreen);
        LostAnswer.Arrange(game, "/ssc/invoke/finish-pvpevent-match", times: 2);
        game.Tap("PreBattleUI/Fight");
        game.Until(() => game.Page == EScreenNames.ResultScreen && game.Shows("ResultScreen/Retry"), 900);
        game.Run(2);
        game.Tap("ResultScreen/Retry");
        game.Until(() => game.Shows("ResultScreen/Continue"));
        game.Run(2);
        Assert.Equal(score, ReferenceHolder.Instance.MatchControllerInstance.PvpTrophies);
        Assert.True(game.Core.User.PvpProgress.Score > score);
        game.ContinueTo(EScreenNames.PvpEventScreen);
        game.Until(() => game.Shows("Claim2"));
        game.Tap("Claim2");
        game.Until(() => !game.Shows("Claim2"));
        game.ClearBoard(duel); // up to the fifth step, whose reward is left lying
        game.PassLevelUps();

        game.WaitUntil(monday.AddMinutes(1));
        game.Until(() => game.Core.RestartedGame);
        game.UntilMainMenu();
        game.Open(EScreenNames.PvpEventsScreen);
        game.TapTo("button" + duel, EScreenNames.PvpEventScreen);
        game.Until(() => game.Shows("PvpRewardsUI/Collect"));
        Assert.Equal([5], game.Core.User.PvpRewardsProgress[duel].AvailableRewards);
        game.TapTo("PvpRewardsUI/Collect", EScreenNames.ModalReward);
        Assert.Empty(game.Core.User.PvpRewardsProgress[duel].AvailableRewards);
        game.TapTo("RewardsInfoModal/Close", EScreenNames.PvpEventsScreen);
        Assert.Equal("COMPLETED", game.Text($"EventCard_{duel}/button{duel}"));
    }

    [Fact]
    public void A_cleared_board_makes_room_at_midnight_except_on_the_last_day()
    {
        var sunday = TestGame.Today.Next(DayOfWeek.Sunday);
        using var game = TestGame.Start("Trainer_QA", sunday.AddHours(-12));
        game.EnterDuel();
        game.Tap("DefenderSelectionScreen/Continue");
        game.Until(() => game.Shows("Opponent1/Go"));
        Clear();
        Assert.StartsWith("ALL BEATEN! NEW OPPONENTS IN 11H", game.Text("Cleared"));

        game.WaitUntil(sunday.AddMinutes(1));

        game.Until(() => game.Shows("Opponent1/Go"));
        Clear();
        Assert.StartsWith("ALL BEATEN! LAST ROUND", game.Text("Cleared"));

        void Clear()
        {
            game.ClearBoard(game.Core.User.PvpProgress!.EventId);
            game.PassLevelUps();
            game.Open(EScreenNames.MainMenu);
            game.Open(EScreenNames.PvpEventScreen);
            game.Until(() => game.Shows("Cleared"));
        }
    }

    [Fact]
    public void An_opponent_who_was_too_strong_is_an_easy_one_after_some_training()
    {
        using var game = TestGame.Start("Trainer_QA");
        game.EnterDuel();
        game.Tap("DefenderSelectionScreen/Continue");
        game.Until(() => game.Shows("Opponent5/Power"));
        var power = (Label)game.Pages.GetPageBehavior(EScreenNames.PvpEventScreen)!.At("Opponent5/Power");
        Assert.Equal(Theme.Red, power.Look.Colour);

        game.Change(player => player.Wrestlers[0].Level += 30);
        game.Do(game.Core.User.OwnedWrestlersService.UpdateWrestlers);
        game.Run(0.1);

        Assert.Equal(Theme.Green, power.Look.Colour);
    }

    [Fact]
    public void The_own_row_climbs_past_whoever_has_been_overtaken()
    {
        using var menu = new Menu();
        menu.Stage.Root.Add(Samples.All["DuelClimb"]());
        menu.Stage.Run(0.4);
        Assert.True(IsAbove("Row6", "OwnRow"));
        menu.Stage.Run(3);
        Assert.True(IsAbove("OwnRow", "Row6"));

        bool IsAbove(string one, string other) =>
            menu.Stage.Root.At(one).OnCanvas().Y < menu.Stage.Root.At(other).OnCanvas().Y;
    }

    [Theory]
    [InlineData(EventState.InProgress, false, new[] { EPvpTab.Defender })]
    [InlineData(
        EventState.InProgress,
        true,
        new[] { EPvpTab.Challenge, EPvpTab.Defender, EPvpTab.Leaderboard, EPvpTab.Rewards }
    )]
    [InlineData(EventState.Postview, false, new[] { EPvpTab.Rewards, EPvpTab.Leaderboard })]
    [InlineData(EventState.Postview, true, new[] { EPvpTab.Rewards, EPvpTab.Leaderboard })]
    public void Tabs_open_with_a_defender_and_close_with_the_duel(EventState state, bool hasDefender, EPvpTab[] open) =>
        Assert.Equal(open, PvpEventScreen.EnabledTabs(state, hasDefender));
}
