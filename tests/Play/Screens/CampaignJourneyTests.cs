using VexoGame.Rules;
using VexoGame.Screens.Events;
using VexoGame.UI.Audio;

namespace VexoGame.Tests.Play.Screens;

public sealed class CampaignJourneyTests : IDisposable
{
    const string Campaign = "c1_loading_dock";

    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_new_player_wins_the_first_battle_and_the_next_one_opens()
    {
        _game.Core.DebugAttributes.ReducePlayerHealth = false;

        _game.TapTo("MainMenu/FirstFight", EScreenNames.CampaignChapterScreen);
        Assert.Equal("Battle 1-1", _game.Text("BattleInfo/Level"));
        _game.TapTo("BattleInfo/Fight", EScreenNames.PreBattleScreen);
        Assert.True(AudioManager.Instance.Find<MusicPlayer>()!.IsPlaying);
        _game.Tap("PreBattleUI/Fight");
        Listen();
        Assert.False(AudioManager.Instance.Find<MusicPlayer>()!.IsPlaying);
        _game.TapTo("Skip", EScreenNames.ResultScreen);
        _game.Run(1);
        _game.TapTo("ResultScreen/Continue", EScreenNames.PlayerLevelUpPopUp);
        _game.TapTo("PlayerLevelUpPopUp/Continue", EScreenNames.CampaignChapterScreen);

        Assert.Equal("Battle 1-2", _game.Text("BattleInfo/Level"));
        _game.Tap("button" + FirstBattle.Id);
        Assert.Equal("Battle 1-1", _game.Text("BattleInfo/Level"));
        _game.TapTo("GoHome", EScreenNames.MainMenu);
        _game.TapTo("MainMenu/Resume", EScreenNames.CampaignChapterScreen);
        Assert.Equal("Battle 1-2", _game.Text("BattleInfo/Level"));
    }

    /// <summary>A tap completes what is being said, and only the next one goes on.</summary>
    void Listen()
    {
        _game.Until(() => _game.Shows("Left/Words"));
        Assert.Contains("<alpha=#00>N", _game.Text("Left/Words"));
        _game.Tap("Next");
        _game.Run(0.1);
        Assert.EndsWith("pallets.<alpha=#00>", _game.Text("Left/Words"));
        _game.Tap("Next");
        _game.Run(0.1);
        Assert.False(_game.Shows("Left/Words"));
        Assert.StartsWith("E", _game.Text("Right/Words"));
    }

    [Fact]
    public void Whoever_was_last_in_a_campaign_that_is_gone_goes_on_in_another()
    {
        _game.TapTo("MainMenu/FirstFight", EScreenNames.CampaignChapterScreen);
        _game.Do(() => _game.Core.User.UpdateLastViewedCampaign("gone"));
        _game.TapTo("GoHome", EScreenNames.MainMenu);

        _game.TapTo("MainMenu/Resume", EScreenNames.CampaignChapterScreen);
    }

    [Fact]
    public void Three_stars_once_bring_the_rewards_without_a_fight()
    {
        _game.TapTo("MainMenu/FirstFight", EScreenNames.CampaignChapterScreen);
        string first = FirstBattle.Id;
        Assert.False(_game.Shows("BattleInfo/AutoPlay"));
        Win(FirstBattle);
        _game.Arrive(EScreenNames.PlayerLevelUpPopUp);
        _game.TapTo("PlayerLevelUpPopUp/Continue", EScreenNames.CampaignChapterScreen);
        _game.Tap("button" + first);
        int energy = Energy;

        _game.TapTo("BattleInfo/AutoPlay", EScreenNames.ModalReward);

        _game.Until(() => Energy < energy);
    }

    [Fact]
    public void Levels_that_come_at_once_each_tell_what_they_open()
    {
        _game.Change(player => player.LevelXp = 400);

        _game.WinCampaignBattles(1);

        _game.Arrive(EScreenNames.PlayerLevelUpPopUp);
        Assert.True(_game.Shows("PlayerLevelUpPopUp/Opened_3") && _game.Shows("PlayerLevelUpPopUp/Opened_4"));
    }

    [Fact]
    public void A_level_that_nobody_saw_is_told_at_the_next_start()
    {
        _game.WinCampaignBattles(1);
        _game.StartAgain();
        _game.UntilMainMenu();

        _game.Arrive(EScreenNames.PlayerLevelUpPopUp);
        Assert.Equal("2", _game.Text("PlayerLevelUpPopUp/Level"));
        _game.TapTo("PlayerLevelUpPopUp/Continue", EScreenNames.MainMenu);

        _game.StartAgain();
        _game.UntilMainMenu();
        _game.Run(3);
        Assert.Equal(EScreenNames.MainMenu, _game.Page);
    }

    [Fact]
    public void The_map_stays_with_an_old_battle_until_the_campaign_is_entered_again()
    {
        _game.Core.DebugAttributes.DisableCutScene = true;
        _game.TapTo("MainMenu/FirstFight", EScreenNames.CampaignChapterScreen);
        _game.WinCampaignBattles(5);
        _game.PassLevelUps();
        Assert.Equal("Battle 2-1", _game.Text("BattleInfo/Level"));

        _game.Tap("Chapter1");
        _game.Tap("button" + FirstBattle.Id);
        _game.TapTo("BattleInfo/Fight", EScreenNames.PreBattleScreen);
        _game.Fight();
        _game.ContinueTo(EScreenNames.CampaignChapterScreen);
        Assert.Equal("Battle 1-1", _game.Text("BattleInfo/Level"));

        _game.Open(EScreenNames.MainMenu);
        _game.TapTo("MainMenu/Resume", EScreenNames.CampaignChapterScreen);
        Assert.Equal("Battle 2-1", _game.Text("BattleInfo/Level"));
    }

    [Fact]
    public void A_refused_fight_says_why_and_leaves_the_choice_open()
    {
        _game.TapTo("MainMenu/FirstFight", EScreenNames.CampaignChapterScreen);
        var campaign = FirstBattle.Campaign;
        new CampaignBattle(campaign, FirstBattle.Chapter, FirstBattle.Chapter.EventBattleDetailDefinitions[3]).Choose();
        _game.Open(EScreenNames.PreBattleScreen);

        _game.TapTo("PreBattleUI/Fight", EScreenNames.ModalGeneralInfo);

        Assert.Contains("Win the ones before it.", _game.Text("GeneralInfoModal/Body"));
        _game.TapTo("GeneralInfoModal/Close", EScreenNames.PreBattleScreen);
        _game.TapTo("PreBattleUI/Fight", EScreenNames.ModalGeneralInfo);
    }

    [Fact]
    public void Who_lacks_energy_can_fight_when_the_button_has_said_so()
    {
        _game.TapTo("MainMenu/FirstFight", EScreenNames.CampaignChapterScreen);
        _game.CatchUp();
        _game.Change(player =>
            player.Currencies["CampaignEnergy"] = new() { Count = 4, RechargedAt = _game.Clock.UtcNow }
        );
        _game.Do(() => _game.Core.User.UserInventory.UpdateCurrencies());
        _game.Until(() => _game.Shows("BattleInfo/Fight/ReadyIn"));
        Assert.Equal("Ready in 1m", _game.Text("BattleInfo/Fight/ReadyIn"));

        _game.Clock.UtcNow += TimeSpan.FromMinutes(1);

        _game.Until(() => !_game.Shows("BattleInfo/Fight/ReadyIn"), 70);
    }

    int Energy => _game.Core.User.GetCurrencyBalance("CampaignEnergy");

    CampaignBattle FirstBattle
    {
        get
        {
            var campaign = _game.Core.GameData.CampaignGameData.GetByIdCampaignDefinition(Campaign)!;
            var chapter = campaign.Chapters[0];
            return new(campaign, chapter, chapter.EventBattleDetailDefinitions[0]);
        }
    }

    void Win(CampaignBattle battle) => _game.Do(() => _game.Win(Campaign, battle.Chapter.Chapter, battle.Id));
}
