using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.Core;
using VexoGame.Core.Config;
using VexoGame.Integrations.Analytics;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;
using VexoGame.UI.Audio;

namespace VexoGame.Boot;

/// <summary>The running game, as pages and widgets see it.</summary>
sealed class GameHost(GameCore game) : IUIHost
{
    public GameData GameData => game.GameData;
    public IPlayerView Player => game.User;
    public User User => game.User;
    public bool IsLive => true;
    public OrvixSDK Orvix => game.Orvix;
    public CoreConfig Config => game.Config;
    public IReadOnlyList<WrestlerTemplate> Wrestlers => game.User.OwnedWrestlersService.GetAllOwnedWrestlers;
    public IPortraits Portraits => Troupe.Instance.Portraits;
    public IServerClock Clock => game.Clock;
    public bool IsTutorialRunning => game.TutorialCoreManager?.IsTutorialRunning == true;

    public float Quality => (float)game.RenderQualityController.QualityLevel / RenderQualityController.HighestLevel;

    public int GetCurrencyCap(string currencyId) => game.User.UserInventory.GetOwnedCurrency(currencyId)?.Cap ?? 0;

    public string GetLocalization(string id) => game.GetTranslation(id);

    /// <summary>Before the game data is there, no sound has a name; while the game ends, what still moves is silent.</summary>
    public void Play(UISound sound, float pitch = 1)
    {
        if (game.GameData != null && AudioManager.Exists)
            AudioManager.Instance.Play(sound, pitch);
    }

    public void Navigated(string from, string to, string menuType) =>
        AnalyticsManager.SendMenuNavAnalytic("button", from, to, menuType);
}
