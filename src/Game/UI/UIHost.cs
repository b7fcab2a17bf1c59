using VexoGame.Base;
using VexoGame.Core.Config;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.Services;

namespace VexoGame.UI;

/// <summary>The moments that have a sound of their own.</summary>
public enum UISound
{
    Tap,
    Back,
    OpenMenu,
    OpenPopup,
    ClosePopup,
    Purchase,

    /// <summary>One step of a number that runs.</summary>
    Tick,

    /// <summary>A piece of speech; the pitch tells who speaks.</summary>
    Syllable,
    Reward,
    LevelUp,
    FirstStar,
    SecondStar,
    ThirdStar,
    CardFlip,
    ChestRattles,
    ChestStrains,
    ChestOpens,
}

/// <summary>What pages and widgets ask of the game around them.</summary>
public interface IUIHost
{
    GameData GameData { get; }

    IPlayerView Player { get; }

    /// <summary>The player's progress in campaigns, events and all else that only some pages show.</summary>
    User User { get; }

    /// <summary>The player's own wrestlers as they are now. Whatever changes one gives a new object for it.</summary>
    IReadOnlyList<WrestlerTemplate> Wrestlers { get; }

    /// <summary>False for pages that are looked at alone: they have no backend to ask.</summary>
    bool IsLive { get; }

    OrvixSDK Orvix { get; }

    /// <summary>What the backend has switched on.</summary>
    CoreConfig Config { get; }

    IPortraits Portraits { get; }

    IServerClock Clock { get; }

    /// <summary>Up to where a currency fills up by itself.</summary>
    int GetCurrencyCap(string currencyId);

    /// <summary>The text in the player's language, or the id itself when there is none.</summary>
    string GetLocalization(string id);

    /// <param name="pitch">2 is an octave higher, and twice as fast.</param>
    void Play(UISound sound, float pitch = 1);

    /// <summary>While it runs, the back key and most shortcuts rest.</summary>
    bool IsTutorialRunning { get; }

    /// <summary>How much decoration the machine can afford: 0 as little as possible, 1 everything.</summary>
    float Quality => 1;

    /// <summary>Told of every request to open something.</summary>
    void Navigated(string from, string to, string menuType);
}

/// <summary>The one host. Whoever starts the game, a test or a gallery sets it first.</summary>
public static class UIHost
{
    static IUIHost? _current;

    public static IUIHost Current
    {
        get => _current ?? throw new InvalidOperationException("Pages were opened before the game was there.");
        set => _current = value;
    }

    internal static IUIHost? Find() => _current;
}
