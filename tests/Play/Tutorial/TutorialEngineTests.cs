using VexoGame.Base;
using VexoGame.Gallery;
using VexoGame.Rules;
using VexoGame.Rules.Content;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Play.Tutorial;

public sealed class TutorialEngineTests
{
    static readonly GameData _game = new SampleHost().GameData;

    public static TheoryData<string> Steps => [.. _game.TutorialContainerGameData.TutorialStepGameData.Entries.Keys];

    static void Until(Newcomer player, Func<bool> condition)
    {
        for (int moment = 0; !condition(); moment++)
        {
            Assert.True(moment < 200, $"Nothing goes on at '{player.Step}'.");
            player.Act();
        }
    }

    /// <summary>Closed or killed, and started again: it goes on behind the last checkpoint and comes to its end.</summary>
    [Theory]
    [MemberData(nameof(Steps))]
    public void Whoever_leaves_at_any_step_finds_the_way_to_the_end(string step)
    {
        var player = new Newcomer(_game);
        player.Start();
        Until(player, () => player.Game.StepsOf(step)[0].Executed);
        player.Start();
        Until(player, () => !player.Game.IsTutorialRunning);
        Assert.True(player.IsFree && player.IsFed);

        player.Start();
        Assert.False(player.Game.IsTutorialRunning);
    }

    /// <summary>Killed between the meal and the checkpoint after it: there is nothing left to tap.</summary>
    [Fact]
    public void What_can_not_be_done_any_more_gives_way()
    {
        var player = new Newcomer(_game);
        player.Start();
        Until(player, () => player.IsFed);
        player.Start();
        Until(player, () => player.Step == "helping");
        Until(player, () => !player.Game.IsTutorialRunning);
        Assert.True(player.IsFree);
    }

    /// <summary>Nobody has gone astray while a page loads, or while a pop-up hides all that could be tapped.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_goes_astray_is_shown_the_way_again_once_there_is_one(bool loads)
    {
        var player = new Newcomer(_game);
        player.Start();
        Until(player, () => player.Step == "dock");
        player.CurrentPage = EScreenNames.StoreScreen;
        (player.IsCurrentPageCompleted, player.IsReading) = (!loads, !loads);
        for (int moment = 0; moment < 20; moment++)
            player.Act();
        Assert.Equal("battle", player.Step);
        (player.IsCurrentPageCompleted, player.IsReading) = (true, false);
        Until(player, () => player.CurrentPage == EScreenNames.CampaignSelectionMenu);
        Until(player, () => !player.Game.IsTutorialRunning);
    }

    /// <summary>For a player of level 2 who looks at the roster; outside a fight, nobody there is healthy.</summary>
    [Theory]
    [InlineData(true, """ "triggerType": "ViewOpenedTrigger", "triggerView": "RosterScreen" """)]
    [InlineData(false, """ "triggerType": "ViewOpenedTrigger", "triggerView": "StoreScreen" """)]
    [InlineData(true, """ "triggerType": "ViewOpenedTrigger", "triggerView": "MainMenu" """)]
    [InlineData(false, """ "triggerType": "ViewOpenedTrigger", "triggerView": "AdditiveScreen" """)]
    [InlineData(true, """ "triggerType": "StartupCompletedTrigger" """)]
    [InlineData(false, """ "triggerType": "BattleTurnStartTrigger" """)]
    [InlineData(true, """ "triggerType": "EnemyDamagedTrigger", "triggerTeam": "EnemyTeam" """)]
    [InlineData(true, "", """{ "conditionalType": "Higher", "value": 1 }""")]
    [InlineData(false, "", """{ "conditionalType": "Lower", "value": 2 }""")]
    [InlineData(true, "", """{ "conditionalType": "Equal", "value": 2 }""")]
    [InlineData(true, "", """{ "ftueRequirementType": "CurrentViewRequirement", "conditionalType": "Higher" }""")]
    [InlineData(false, "", """{ "ftueRequirementType": "CurrentViewRequirement", "conditionalType": "Equal" }""")]
    [InlineData(
        true,
        "",
        """{ "ftueRequirementType": "CompletedTutorialStepRequirement", "ftueStepId": "gated", "conditionalType": "Equal" }"""
    )]
    [InlineData(
        false,
        "",
        """{ "ftueRequirementType": "CompletedTutorialStepRequirement", "ftueStepId": "nobody", "conditionalType": "Equal" }"""
    )]
    [InlineData(true, "", """{ "ftueRequirementType": "CharacterTagOwnedRequirement" }""")]
    public void A_step_begins_when_trigger_and_requirements_hold(bool begins, string trigger, string requirement = "")
    {
        var host = new SampleHost();
        var document = ContentCompiler.Compile(ContentFolder.Path, host.Clock.UtcNow).Document;
        foreach (
            var (sheet, rows) in Json.DecodeMap(
                $$$"""
                {
                  "ftueRequirement": { "gate": { "ftueRequirementDetail": [{{{requirement}}}] } },
                  "ftueStep": { "gated": { "id": "gated", "ftueId": "first_steps", "ftueRequirementId": "gate", {{{trigger}}} } }
                }
                """
            )
        )
            document[sheet] = rows;
        var game = new GameData(document, host.Clock, host);
        game.BuildExtraGameData();

        var player = new Newcomer(game);
        player.Start();
        (player.CurrentPage, player.Level) = (EScreenNames.RosterScreen, 2);
        player.Game.Tick(0);

        Assert.Equal(begins, !player.Game.IsTutorialRunning);
    }
}
