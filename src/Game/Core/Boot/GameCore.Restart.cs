using VexoGame.Core.Scenes;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Base;

namespace VexoGame.Core.Boot;

/// <summary>Starting anew, and putting away what the last start has left running.</summary>
public sealed partial class GameCore
{
    Node? _routines;

    /// <summary>The player or an account change asked for a new start, which is still under way.</summary>
    public bool RestartedGame { get; private set; }

    static bool InBootScene => SceneLoadManager.Instance.GetActiveScene() == nameof(ESceneName.InitScene);

    public void RestartGame()
    {
        if (RestartedGame && !InBootScene)
            return;
        RestartedGame = true;
        if (InBootScene)
            InitGame();
        else
            TaskTools.CheckAndCatchExceptions(ReturnToBootScene());
    }

    async Task ReturnToBootScene()
    {
        StopServices();
        await Until(() => !SceneLoadManager.Instance.IsSceneLoading);
        await SceneLoadManager.Instance.LoadScene(ESceneName.InitScene);
        InitGame();
    }

    /// <summary>Ends everything that belongs to the player who was signed in.</summary>
    void StopServices()
    {
        _boot?.Cancel();
        _routines?.Destroy();
        Add(_routines = new Node { Name = "Routines" });
        _systemScreens.Clear();
        IsEverythingInitialized = false;
        if (Orvix == null)
            return;
        Orvix.SessionKicked -= HandleUserKicked;
        Orvix.MaintenanceBegan -= HandleMaintenance;
        Orvix.QueueUpdated -= OnQueueUpdated;
        Orvix.Disconnect();
    }

    /// <summary>Tells now and then that the game is still played.</summary>
    async Task HeartBeatAnalytics()
    {
        var config = Config.AnalyticsConfig;
        if (!config.SendHeartbeat)
            return;
        if (config.HeartbeatDelayInSeconds < 1)
        {
            Logger.LogError("[GameCore:HeartbeatAnalytics] Heartbeat interval cannot be 0!");
            return;
        }
        while (true)
        {
            await _routines!.WaitReal(config.HeartbeatDelayInSeconds);
            AnalyticsManager.SendHeartbeat(Orvix.Ping);
        }
    }
}
