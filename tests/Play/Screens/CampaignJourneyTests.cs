using VexoGame.Rules;
using VexoGame.Screens.Events;
using VexoGame.UI.Audio;

namespace VexoGame.Tests.Play.Screens;

public sealed class CampaignJourneyTests : IDisposable
{
    const string Campaign = "c1_loading_dock";

    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    void Arrive(EScreenNames page) => _game.Until(() => _game.Page == page && !_game.Pages.IsBusy, 300);

    void TapTo(string path, EScreenNames page)
    {
        _game.Tap(path);
        Arrive(page);
    }

    [Fact]
    public void A_new_player_wins_the_first_battle_and_the_next_one_opens()
    {
        _game.Core.DebugAttributes.ReducePlayerHealth = false;

        TapTo("MainMenu/FirstFight", EScreenNames.CampaignChapterScreen);
        Assert.Equal("Battle 1-1", _game.Text("BattleInfo/Level"));
        TapTo("BattleInfo/Fight", EScreenNames.PreBattleScreen);
        Assert.True(AudioManager.Instance.Find<MusicPlayer>()!.IsPlaying);
        _game.Tap("PreBattleUI/Fight");
        Listen();
        Assert.False(AudioManager.Instance.Find<MusicPlayer>()!.IsPlaying);
        TapTo("Skip", EScreenNames.ResultScreen);
        _game.Run(1);
        TapTo("ResultScreen/Continue", EScreenNames.PlayerLevelUpPopUp);
        TapTo("PlayerLevelUpPopUp/Continue", EScreenNames.CampaignChapterScreen);

        Assert.Equal("Battle 1-2", _game.Text("BattleInfo/Level"));
        _game.Tap("button" + FirstBattle.Id);
        Assert.Equal("Battle 1-1", _game.Text("BattleInfo/Level"));
        TapTo("GoHome", EScreenNames.MainMenu);
        TapTo("MainMenu/Resume", EScreenNames.CampaignChapterScreen);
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
    public void Three_stars_once_bring_the_rewards_without_a_fight()
    {
        TapTo("MainMenu/FirstFight", EScreenNames.CampaignChapterScreen);
        string first = FirstBattle.Id;
        Assert.False(_game.Shows("BattleInfo/AutoPlay"));
        Win(FirstBattle);
        Arrive(EScreenNames.PlayerLevelUpPopUp);
        TapTo("PlayerLevelUpPopUp/Continue", EScreenNames.CampaignChapterScreen);
        _game.Tap("button" + first);
        int energy = Energy;

        TapTo("BattleInfo/AutoPlay", EScreenNames.ModalReward);

        _game.Until(() => Energy < energy);
    }

    [Fact]
    public void A_refused_fight_says_why_and_leaves_the_choice_open()
    {
        TapTo("MainMenu/FirstFight", EScreenNames.CampaignChapterScreen);
        var campaign = FirstBattle.Campaign;
        new CampaignBattle(campaign, FirstBattle.Chapter, FirstBattle.Chapter.EventBattleDetailDefinitions[3]).Choose();
        _game.Open(EScreenNames.PreBattleScreen);

        TapTo("PreBattleUI/Fight", EScreenNames.ModalGeneralInfo);

        Assert.Contains("Win the ones before it.", _game.Text("GeneralInfoModal/Body"));
        TapTo("GeneralInfoModal/Close", EScreenNames.PreBattleScreen);
        TapTo("PreBattleUI/Fight", EScreenNames.ModalGeneralInfo);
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
