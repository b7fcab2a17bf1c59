using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.Core;
using VexoGame.Player;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Services;
using VexoGame.UI;
using VexoGame.UI.Scenes;

namespace VexoGame.Tutorial;

/// <summary>The signed-in player.</summary>
sealed class TutorialPlayer(User user, OrvixSDK orvix) : ITutorialPlayer
{
    public int Level => user.Level;

    public void SaveProgress(JsonMap tutorials) =>
        TaskTools.CheckAndCatchExceptions(user.UpdateTutorialProgressData(tutorials));

    public void SelectAvatar(string avatarId) => TaskTools.CheckAndCatchExceptions(user.UpdateAvatarAsync(avatarId));

    public void SelectWrestler(string wrestlerId)
    {
        if (user.OwnedWrestlersService.GetWrestlerTemplateById(wrestlerId) is { } own)
            ReferenceHolder.Instance.MatchControllerInstance.Propose(own);
    }

    public void CelebrateLevel(string levelId)
    {
        var level = user.GameData.PlayerLevelXpGameData.GetPlayerLevelUpDefinitionById(levelId);
        var rewards = level.RewardPack.Rewards;
        if (rewards.Count == 0)
            Logger.LogError($"[Tutorial] There is nothing to celebrate about level '{levelId}'");
        else
            orvix.ForceProfileUpdateNotification(
                new PlayerLevelUpNotificationData(
                    user.ProfileServerData.PreviousLevel,
                    level.Level,
                    level.Experience,
                    [.. rewards.Select(user.GameData.CreateDetails)]
                )
            );
    }
}

/// <summary>The navigator's page in the scene that fills the window.</summary>
sealed class TutorialPages(Func<bool> isAnswering) : ITutorialPages
{
    /// <summary>Metres; a crouch is lower, and soon over.</summary>
    const float StandingHips = 0.85f;

    static UIManager Navigator => ReferenceHolder.Instance.UIManagerInstance;

    public TutorialScene Scene =>
        SceneLoadManager.Instance is not { IsSceneLoading: false, Front.Data: var scene }
        || CurrentPage == EScreenNames.None
            ? TutorialScene.Other
        : scene.IsGameplay && HasFightStarted ? TutorialScene.Match
        : scene.SceneKey switch
        {
            ESceneName.MainMenu => TutorialScene.MainMenu,
            ESceneName.WrestlerLevelUp or ESceneName.WrestlerUnlock => TutorialScene.Additive,
            _ => TutorialScene.Other,
        };

    public EScreenNames CurrentPage => Navigator.CurrentPage;

    public bool IsCurrentPageCompleted => Navigator.GetPageBehavior(CurrentPage)?.Completed == true;

    public bool IsBusy =>
        Navigator.IsBusy
        || SceneLoadManager.Instance.IsSceneLoading
        || isAnswering()
        || IsOwnWrestlerDown
        || CurrentPage == EScreenNames.ModalGeneralInfo;

    static bool HasFightStarted => NuvraGameManager.Exists && NuvraGameManager.Instance.Battle.Data.FightStarted;

    /// <summary>Some throws floor both: a fight that stops then would show the wrong one on the canvas.</summary>
    static bool IsOwnWrestlerDown =>
        NuvraGameManager.Exists && NuvraGameManager.Instance.Ring.Performance.Duel.Performers[0].Hips.Y < StandingHips;
}

/// <summary>The battle in the arena. One that is over is nobody's business any more.</summary>
sealed class TutorialBattle : ITutorialBattle
{
    bool _isPaused;

    static GameplayDataStore? Data =>
        NuvraGameManager.Exists && !NuvraGameManager.Instance.Battle.IsOver
            ? NuvraGameManager.Instance.Battle.Data
            : null;

    public PlayerData? GetParticipant(bool isAI) => Data?.GetParticipant(isAI);

    public void Pause()
    {
        _isPaused = true;
        Data?.PauseGameEvent?.Invoke();
    }

    public void Resume()
    {
        if (_isPaused)
            Data?.ResumeGameEvent?.Invoke();
        _isPaused = false;
    }
}
