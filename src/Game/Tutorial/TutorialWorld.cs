using VexoGame.Base;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tutorial;

/// <summary>All that a tutorial knows of the game around it.</summary>
public sealed record TutorialWorld(
    ITutorialPlayer Player,
    ITutorialPages Pages,
    ITutorialBattle Battle,
    ITutorialUI UI
);

/// <summary>Whom the tutorial leads.</summary>
public interface ITutorialPlayer
{
    int Level { get; }

    /// <summary>Keeps the progress of all tutorials in the profile.</summary>
    void SaveProgress(JsonMap tutorials);

    void SelectAvatar(string avatarId);

    /// <summary>Nobody is selected whom the player doesn't own.</summary>
    void SelectWrestler(string wrestlerId);

    /// <summary>Celebrates a level as if it had just been reached.</summary>
    void CelebrateLevel(string levelId);
}

/// <summary>What fills the window.</summary>
public enum TutorialScene
{
    /// <summary>Something loads, or wrestlers are talking or on the way into the ring.</summary>
    Other,
    MainMenu,
    Match,

    /// <summary>A celebration, laid over the menu.</summary>
    Additive,
}

/// <summary>Where the player is.</summary>
public interface ITutorialPages
{
    TutorialScene Scene { get; }

    /// <summary>The page on top.</summary>
    EScreenNames CurrentPage { get; }

    /// <summary>All that the player shall see of that page is there.</summary>
    bool IsCurrentPageCompleted { get; }

    /// <summary>Something is on its way, or has to be read first.</summary>
    bool IsBusy { get; }
}

/// <summary>The fight that is on, if any.</summary>
public interface ITutorialBattle
{
    PlayerData? GetParticipant(bool isAI);

    void Pause();

    void Resume();
}

/// <summary>What a tutorial shows, and what it hears of the player.</summary>
public interface ITutorialUI
{
    /// <summary>The coach says a step's text.</summary>
    void ShowPopup(TutorialStepDetailDefinition step);

    void ClosePopUp();

    /// <summary>The player hasn't read the coach's last text yet.</summary>
    bool IsLastTutorialPopupOpen { get; }

    /// <summary>Lifts an element out of the dark.</summary>
    void Highlight(string elementId);

    /// <summary>Nothing else can be touched until the player has tapped the element.</summary>
    void WaitButtonTap(string elementId, Action tapped);

    /// <summary>The element is there, and not locked.</summary>
    bool CanBeTapped(string elementId);

    /// <summary>Everything that was lit is as it was before.</summary>
    void ResetValues();

    /// <summary>Hides an element whatever its page thinks, or gives it back.</summary>
    void Enable(string elementId, bool enable);

    /// <summary>Shows nothing for a while, since something else comes first.</summary>
    bool IsHeldBack { set; }

    /// <summary>Leaves no trace.</summary>
    void Clean();
}
