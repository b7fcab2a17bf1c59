using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Events;
using VexoGame.Screens.Menu;
using VexoGame.Screens.Roster;
using VexoGame.Tests.Play.UI;
using VexoGame.UI;

namespace VexoGame.Tests.Play.Screens;

/// <summary>With a player who is halfway through the second chapter.</summary>
public sealed class CampaignPagesTests : IDisposable
{
    readonly Menu _menu = new(
        (EScreenNames.CampaignChapterScreen, typeof(CampaignChapterScreen)),
        (EScreenNames.MainMenuCampaign, typeof(CampaignMenu)),
        (EScreenNames.PreBattleScreen, typeof(PreBattleUI)),
        (EScreenNames.WrestlerInfoScreen, typeof(CharacterInfoScreen))
    );

    public CampaignPagesTests()
    {
        ReferenceHolder.Instance.UIContextHolderInstance.selectedCampaignDefinition =
            _menu.Host.GameData.CampaignGameData.Entries.Values.First();
        _menu.Open(EScreenNames.CampaignChapterScreen);
    }

    public void Dispose() => _menu.Dispose();

    string Shown => _menu.Stage.Text("BattleInfo/Level");

    [Fact]
    public void The_map_begins_where_the_player_is_and_shows_what_is_reached()
    {
        Assert.Equal("Battle 2-3", Shown);
        _menu.Stage.Tap("buttonc1_loading_dock_ch2_b4");
        Assert.Equal("Battle 2-3", Shown);
        _menu.Stage.Tap("buttonc1_loading_dock_ch2_b1");
        Assert.Equal("Battle 2-1", Shown);
        _menu.Stage.Tap("Chapter3");
        Assert.Equal("Battle 2-1", Shown);
        _menu.Stage.Tap("Chapter1");
        Assert.Equal("Battle 1-5", Shown);
    }

    [Fact]
    public void The_map_begins_with_a_battle_that_was_added_to_an_earlier_chapter()
    {
        const string Progress = """
            {
                "campaignId": "c1_loading_dock",
                "currentChapterId": "c1_loading_dock_ch1",
                "currentBattleId": "c1_loading_dock_ch1_b5",
                "chapters": [{ "id": "c1_loading_dock_ch1", "isActive": true }, { "id": "c1_loading_dock_ch2", "isActive": true }]
            }
            """;
        _menu.Host.User.SetCampaignProgress(new(Json.DecodeMap(Progress), _menu.Host.GameData));
        _menu.Stage.Run(0.1);
        Assert.Equal("Battle 1-5", Shown);
    }

    [Fact]
    public void The_campaigns_own_page_counts_what_is_won_of_the_chapter()
    {
        _menu.Open(EScreenNames.MainMenuCampaign);
        Assert.Equal("RENT DAY", _menu.Stage.Text("CampaignMenu/ChapterText"));
        Assert.Equal("2/5", _menu.Stage.Text("CampaignMenu/Counter"));
    }

    [Fact]
    public void Whoever_was_chosen_for_the_fight_stays_chosen()
    {
        _menu.Stage.Tap("BattleInfo/Fight");
        _menu.Settle();
        _menu.Stage.Tap("PreBattleUI/Card_ctrl_alt_pete");
        _menu.Stage.Tap("PreBattleUI/ShowInfo");
        _menu.Settle();
        _menu.Back();

        Assert.Equal("CTRL-ALT-PETE", _menu.Stage.Text("PreBattleUI/Player/Name"));
        Assert.Equal("DREAD MARSHAL", _menu.Stage.Text("PreBattleUI/Opponent/Name"));
    }

    [Fact]
    public void Whoever_was_chosen_among_few_isnt_proposed_where_all_may_enter()
    {
        var match = ReferenceHolder.Instance.MatchControllerInstance;
        match.SetEventBattle(_menu.Host.GameData.EventsGameData.GetEvent("tip_jar")!.EventBattles[1]);
        match.SetWrestler(_menu.Host.Wrestlers.MinBy(wrestler => wrestler.Power)!);

        _menu.Stage.Tap("BattleInfo/Fight");
        _menu.Settle();

        string strongest = _menu.Host.Wrestlers.MaxBy(wrestler => wrestler.Power)!.Name;
        Assert.Equal(strongest, _menu.Stage.Text("PreBattleUI/Player/Name"), ignoreCase: true);
    }

    [Fact]
    public void Only_those_whom_both_the_event_and_its_battle_admit_are_offered()
    {
        var edited = new JsonMap();
        foreach (var (sheet, rows) in _menu.Host.GameData.AllData)
            edited[sheet] = rows;
        edited["pveEvent"] = Json.DecodeMap(
            """{"e": {"id": "e", "eventType": "FARMINGEVENT", "eventBattleId": "guest_arsenic", "characterListId": "brains_only"}}"""
        );
        var data = GameData.Build(edited, _menu.Host.Clock, new English()).EventsGameData.GetEvent("e")!;
        new EventBattle(data, data.EventBattles[1]).Choose(); // for masks

        _menu.Open(EScreenNames.PreBattleScreen);

        var offered = _menu.Host.Wrestlers.Where(own => _menu.Stage.Root.TryAt("PreBattleUI/Card_" + own.ID) != null);
        Assert.NotEmpty(offered);
        Assert.All(offered, own =>
            Assert.True(own.Data.CharacterTagIds.Intersect(["AFFINITY3", "masked"]).Count() == 2)
        );
    }

    [Theory]
    [InlineData(false, ECardState.Inactive)]
    [InlineData(true, ECardState.Unlocked)]
    public void A_campaign_that_is_closed_again_stays_open_for_those_who_have_begun_it(bool isBegun, ECardState state)
    {
        const string id = "c1_loading_dock";
        var host = new SampleHost(document => document.Map("campaign").Map(id)["active"] = false);
        var campaign = host.GameData.CampaignGameData.Entries[id];
        var card = EventInfo.ForCampaign(campaign, () => isBegun, () => "", () => Task.CompletedTask);
        Assert.Equal(state, card.State());
    }

    [Theory]
    [InlineData("even_days", "", ECardState.Unregistered, "Closed for now")]
    [InlineData("odd_days", "", ECardState.Inactive, "Closed for now")]
    [InlineData("even_days", "1", ECardState.Inactive, "Over")]
    public void A_guest_who_comes_on_some_days_can_be_met_on_them(
        string schedule,
        string end,
        ECardState state,
        string closed
    )
    {
        var host = new SampleHost(document =>
        {
            var guest = document.Map("pveEvent").Map("guest_arsenic");
            (guest["useSchedule"], guest["eventScheduleId"]) = (true, schedule);
            (guest["dateEnd"], guest["datePostview"]) = (end, "");
        });
        var card = EventInfo.ForEvent(host.GameData.EventsGameData.GetEvent("guest_arsenic")!, () =>
            Task.CompletedTask
        );
        Assert.Equal((state, closed), (card.State(), card.LockedText()));
    }

    [Fact]
    public void Sorting_chooses_nobody_else()
    {
        _menu.Stage.Tap("BattleInfo/Fight");
        _menu.Settle();
        string strongest = _menu.Stage.Text("PreBattleUI/Player/Name");
        _menu.Stage.Tap("PreBattleUI/Sort");
        Assert.Equal(strongest, _menu.Stage.Text("PreBattleUI/Player/Name"));
    }

    [Theory]
    [InlineData("""{}""", "")]
    [InlineData("""{"inbox":{"unreadCount":2}}""", "MainMenu_Inbox 2")]
    [InlineData("""{"inbox":{"hasRewards":true}}""", "MainMenu_Inbox 0")]
    [InlineData(
        """{"missions":{"total":{"unclaimedCount":1}},"dailyLogin":{"total":{"canClaim":true}}}""",
        "MainMenu_DailyLogin !, MainMenu_Missions !"
    )]
    public void The_menus_badges_tell_what_waits(string news, string badges)
    {
        var data = new AlertBadgesContainerData(Json.DecodeMap(news), _menu.Host.GameData);
        var lit = MainMenuCardsController
            .Cards.Take(3)
            .Select(card => (card.TextLocId, Badge: card.Badge(data)))
            .Where(card => card.Badge != "");
        Assert.Equal(badges, string.Join(", ", lit.Select(card => $"{card.TextLocId} {card.Badge}")));
    }
}
