namespace VexoGame.UI;

/// <summary>The moments that have a sound of their own.</summary>
public enum UISound
{
    Tap,
    Back,
    OpenMenu,
    OpenPopup,
    ClosePopup,
    Reward,
}

/// <summary>What pages and widgets ask of the game around them.</summary>
public interface IUIHost
{
    /// <summary>The text in the player's language, or the id itself when there is none.</summary>
    string GetLocalization(string id);

    void Play(UISound sound);

    /// <summary>While it runs, the back key and most shortcuts rest.</summary>
    bool IsTutorialRunning { get; }

    /// <summary>Told of every request to open something.</summary>
    void Navigated(string from, string to, string menuType);

    /// <summary>A fault that the player must hear of, in a sentence.</summary>
    void Explain(Exception fault);
}

/// <summary>The one host. Until the game sets itself, a silent one that shows ids as texts.</summary>
public static class UIHost
{
    public static IUIHost Current { get; set; } = new Silent();

    sealed class Silent : IUIHost
    {
        public string GetLocalization(string id) => id;

        public void Play(UISound sound) { }

        public bool IsTutorialRunning => false;

        public void Navigated(string from, string to, string menuType) { }

        public void Explain(Exception fault) { }
    }
}
