using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using VexoGame.UI.Scenes;

namespace VexoGame.BattleScene.Match;

/// <summary>From the menu through an opening cutscene into the arena, and back the same way.</summary>
public sealed partial class MatchController
{
    /// <summary>An answer that the menu still waited for must not bring its page into the match.</summary>
    static readonly EScreenNames[] _matchPages =
    [
        EScreenNames.MatchScreen,
        EScreenNames.PauseScreen,
        EScreenNames.QuitConfirmation,
        EScreenNames.ResultScreen,
        EScreenNames.DeveloperDialogue,
        EScreenNames.TooltipModalPopup,
        EScreenNames.ItemTooltipModalPopup,
        EScreenNames.AvatarTooltipModalPopup,
        EScreenNames.WrestlerPowerTooltipModalPopup,
    ];

    EMatchState _currentMatchState;
    Cutscene? _openingCutscene;
    Cutscene? _closingCutscene;

    static GameData Game => UIHost.Current.GameData;
    static SceneLoadManager Scenes => SceneLoadManager.Instance;
    static UIManager Navigator => ReferenceHolder.Instance.UIManagerInstance;

    public EMatchState GetCurrentMatchState() => _currentMatchState;

    /// <summary>Covers the menu while the backend opens the match.</summary>
    public void PreMatchLoadingScreen()
    {
        Navigator.OnlyPages = _matchPages;
        Announce();
        Scenes.ShowLoadingScreen();
        Scenes.UpdateLoadingProgress(0);
    }

    void Announce() =>
        Scenes.Announce(
            SelectedWrestler is { } own && EnemyWrestler is { } enemy
                ? new Matchup(own.Data, enemy.Data, GetCurrentMatchSceneId())
                : null
        );

    /// <summary>The backend has refused; the menu is there again.</summary>
    public void CancelPreMatchLoadingScreen()
    {
        Navigator.OnlyPages = null;
        Scenes.HideLoadingScreen();
        Scenes.UpdateLoadingProgress(0);
        Scenes.Announce(null);
    }

    /// <summary>Begins the match. Empty ids stand for no cutscene.</summary>
    public void PreMatchSetup(string preMatchCutsceneId, string postMatchCutsceneId)
    {
        _openingCutscene = FindCutscene(preMatchCutsceneId);
        _closingCutscene = FindCutscene(postMatchCutsceneId);
        Enter(EMatchState.PreMatch);
    }

    /// <summary>The player has seen the result, or given up. Closing scenes tell of a victory, so only a win has one.</summary>
    public void PostMatchSetup()
    {
        if (!_rating.Won)
            _closingCutscene = null;
        Scenes.Announce(null);
        ArenaLeft?.Invoke();
        Enter(EMatchState.PostMatch);
    }

    /// <summary>The scene to play now, before the match or after it.</summary>
    public bool TryGetCurrentCutscene(out Cutscene? cutscene)
    {
        cutscene = _currentMatchState switch
        {
            EMatchState.PreMatch => _openingCutscene,
            EMatchState.PostMatch => _closingCutscene,
            _ => null,
        };
        return _currentMatchState is EMatchState.PreMatch or EMatchState.PostMatch;
    }

    /// <summary>A cutscene has ended, or there was none.</summary>
    public void OnCutsceneEnd()
    {
        switch (_currentMatchState)
        {
            case EMatchState.PreMatch:
                StartMatch();
                break;
            case EMatchState.PostMatch:
                GoToMainMenu();
                break;
        }
    }

    static Cutscene? FindCutscene(string id) =>
        id != "" && Game.CutsceneData.TryGetCutscene(id, out var cutscene) ? cutscene : null;

    void Enter(EMatchState state)
    {
        _currentMatchState = state;
        TryGetCurrentCutscene(out var cutscene);
        if (cutscene == null || tuning.DisableCutScene)
            OnCutsceneEnd();
        else // the speakers' bodies may still have to grow
            TaskTools.CheckAndCatchExceptions(Scenes.LoadCutscene(activateLoadScreen: true), _ => OnCutsceneEnd());
    }

    void StartMatch()
    {
        _currentMatchState = EMatchState.OnGoing;
        Announce();
        string sceneId = GetCurrentMatchSceneId();
        Logger.Log($"[MatchController] Match {MatchID} begins in '{sceneId}'");
        TaskTools.CheckAndCatchExceptions(
            sceneId == ""
                ? Scenes.LoadRandomStage(activateLoadScreen: true)
                : Scenes.LoadScene(sceneId, activateLoadScreen: true),
            _ => GoToMainMenu()
        );
    }

    /// <summary>The arena; empty if any will do.</summary>
    internal string GetCurrentMatchSceneId() =>
        SelectedGameMode switch
        {
            EGameMode.Campaign => SelectedBattle?.SceneId,
            EGameMode.Versus => PvpEventData?.SceneId,
            EGameMode.Event when SelectedBattle is { SceneId: not "" } battle => battle.SceneId,
            _ => SelectedEvent?.SceneId,
        } ?? "";

    internal void GoToMainMenu()
    {
        _currentMatchState = EMatchState.None;
        Navigator.OnlyPages = null;
        Scenes.Announce(null);
        TaskTools.CheckAndCatchExceptions(Scenes.LoadScene(ESceneName.MainMenu, activateLoadScreen: true));
    }
}
