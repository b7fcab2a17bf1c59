using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Integrations.Analytics;
using VexoGame.Integrations.Support;
using VexoGame.UI.Scenes;

namespace VexoGame.Boot;

/// <summary>Starting anew, and putting away what the last start has left running.</summary>
public sealed partial class GameCore
{
    /// <summary>Somebody has asked for a new start, which is still under way.</summary>
    public bool RestartedGame { get; private set; }

    static bool InBootScene => SceneLoadManager.Instance.GetActiveScene() == nameof(ESceneName.InitScene);

    /// <summary>Begins anew with whoever is signed in then. Asking twice makes no difference.</summary>
    public void RestartGame()
    {
        bool isUnderWay = RestartedGame;
        RestartedGame = true;
        if (InBootScene && !SceneLoadManager.Instance.IsSceneLoading)
            InitGame();
        else if (!isUnderWay)
            TaskTools.CheckAndCatchExceptions(ReturnToBootScene());
    }

    async Task ReturnToBootScene()
    {
        StopServices();
        await Until(() => !SceneLoadManager.Instance.IsSceneLoading);
        await SceneLoadManager.Instance.LoadScene(ESceneName.InitScene);
        InitGame();
    }

    /// <summary>Signs in with the account whose key was stored last. A start under way goes on.</summary>
    public async Task ChangeAccount()
    {
        if (!InBootScene)
        {
            RestartGame();
            return;
        }
        Session.Destroy();
        Orvix.Disconnect();
        DeviceInfo.SetDeviceIdOverrider(AccountManager.GetKey());
        await ConnectToOrvixAsync();
        await SignInUser();
        BranchManager.SetID(User.PublicId);
    }

    /// <summary>Ends everything that the last start has begun, its messages included.</summary>
    void StopServices()
    {
        _systemScreens.Clear();
        SignOut();
    }

    void SignOut()
    {
        _boot?.Cancel();
        Session?.Destroy();
        AdsManager?.Clean();
        BranchManager.Logout();
        AnalyticsManager.Service = null;
        if (Orvix == null)
            return;
        Orvix.SessionKicked -= HandleUserKicked;
        Orvix.MaintenanceBegan -= HandleMaintenance;
        Orvix.QueueEntered -= OnQueueEntered;
        Orvix.QueueUpdated -= OnQueueUpdated;
        Logger.Log("[GameCore] Disconnecting from orvix");
        Orvix.Disconnect();
    }
}
