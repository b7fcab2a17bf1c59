using VexoGame.Base;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.Tutorial;

namespace VexoGame.Tests.Play.Tutorial;

/// <summary>A player on paper, who reads what is said and taps what is lit. Pages open as in the game.</summary>
sealed class Newcomer(GameData game) : ITutorialPlayer, ITutorialPages, ITutorialBattle, ITutorialUI
{
    static readonly Dictionary<string, EScreenNames> _pages = new()
    {
        ["TabCampaignSelectionMenu"] = EScreenNames.CampaignSelectionMenu,
        ["buttonc1_loading_dock"] = EScreenNames.CampaignChapterScreen,
        ["TabRosterScreen"] = EScreenNames.RosterScreen,
        ["Card_rook_bastion"] = EScreenNames.WrestlerInfoScreen,
        ["Level/Open"] = EScreenNames.ScreenCharacterLevelUp,
        ["Upgrade"] = EScreenNames.ModalCharacterLevelUpProgression,
    };

    readonly HashSet<string> _hidden = [];
    JsonMap _profile = [];
    string _lit = "";
    Action? _tapped;

    public TutorialCoreManager Game { get; private set; } = null!;

    public int Level { get; set; } = 1;
    public TutorialScene Scene { get; set; }
    public EScreenNames CurrentPage { get; set; }
    public bool IsCurrentPageCompleted { get; set; } = true;
    public bool IsBusy => false;
    public bool IsPaused { get; private set; }
    public bool IsLastTutorialPopupOpen { get; private set; }
    public bool IsHeldBack { get; set; }

    /// <summary>A pop-up covers all that could be tapped.</summary>
    public bool IsReading { get; set; }

    /// <summary>Rook has eaten all that he may.</summary>
    public bool IsFed { get; private set; }

    /// <summary>Nothing is lit, hidden or paused.</summary>
    public bool IsFree => _lit == "" && _hidden.Count == 0 && !IsPaused && !IsLastTutorialPopupOpen;

    public string? Step => Game.CurrentTutorial?.CurrentTutorialStep?.TutorialStepDetailDefinition.Id;

    /// <summary>Starts the game, after whatever the profile has kept.</summary>
    public void Start()
    {
        (Scene, CurrentPage) = (TutorialScene.MainMenu, EScreenNames.MainMenu);
        (_lit, _tapped, IsPaused, IsLastTutorialPopupOpen) = ("", null, false, false);
        _hidden.Clear();
        var progress = new TutorialProgress(_profile, game.TutorialContainerGameData);
        Game = new TutorialCoreManager(game, new(this, this, this, this));
        Game.LoadProgress(progress);
        if (progress.Entries.Count == 0)
            Game.StartTutorial("first_steps");
        else
            Game.StartPending(progress);
    }

    /// <summary>A moment passes, and the player does what seems to be wanted.</summary>
    public void Act()
    {
        Game.Tick(0.5f);
        if (_tapped != null && CanBeTapped(_lit))
        {
            string tapped = _lit;
            _tapped();
            FollowTo(tapped);
        }
        else if (IsLastTutorialPopupOpen)
            ClosePopUp();
        else if (Step == "won")
            (CurrentPage, Level) = (EScreenNames.ResultScreen, 2);
        else if (Scene != TutorialScene.MainMenu && !IsPaused && Step is "fought" or "goodbye")
            (Scene, CurrentPage) = (TutorialScene.MainMenu, EScreenNames.MainMenu);
    }

    void FollowTo(string tapped)
    {
        if (tapped == "Confirm")
            (Scene, IsFed) = (TutorialScene.Additive, true);
        else if (tapped == "Fight")
            (Scene, CurrentPage) =
                CurrentPage == EScreenNames.CampaignChapterScreen
                    ? (Scene, EScreenNames.PreBattleScreen)
                    : (TutorialScene.Match, EScreenNames.MatchScreen);
        else
            CurrentPage = _pages.GetValueOrDefault(tapped, CurrentPage);
    }

    public bool CanBeTapped(string elementId) =>
        !IsReading && (!IsFed || elementId is not ("Max" or "Upgrade" or "Confirm"));

    public void Highlight(string elementId) => _lit = elementId;

    public void WaitButtonTap(string elementId, Action tapped) => _tapped = tapped;

    public void ResetValues() => (_lit, _tapped) = ("", null);

    public void Enable(string elementId, bool enable) =>
        _ = enable ? _hidden.Remove(elementId) : _hidden.Add(elementId);

    public void ShowPopup(TutorialStepDetailDefinition step) => IsLastTutorialPopupOpen = true;

    public void ClosePopUp() => IsLastTutorialPopupOpen = false;

    public void Clean()
    {
        ResetValues();
        ClosePopUp();
        _hidden.Clear();
    }

    public PlayerData? GetParticipant(bool isAI) => null;

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    public void SaveProgress(JsonMap tutorials) => _profile = Json.DecodeMap($$"""{"ftue":{{tutorials}}}""");

    public void SelectAvatar(string avatarId) { }

    public void SelectWrestler(string wrestlerId) { }

    public void CelebrateLevel(string levelId) { }
}
