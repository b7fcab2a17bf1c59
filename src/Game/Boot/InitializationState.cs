using System.Diagnostics;
using VexoGame.Base;

namespace VexoGame.Boot;

/// <summary>The steps from the window to the main menu, in their order.</summary>
public enum EInitializationState
{
    InitVersion = 1,
    InitBuildInfo,
    InitCrashReport,
    InitDevice,
    InitNuvraServices,
    InitRemoteConfig,
    LoadRemoteConfig,
    InitConfig,
    InitOrvix,
    Queue,
    QueuePosition,
    LoadAssets,
    LoadMinimalGameData,
    LoadExtraGameData,
    InitUser,
    AgeCheck,
    DocsCheck,
    TrackingCheck,
    Login,
    InitTutorialManager,
    LoadMainMenu,
}

/// <summary>The step that the start has come to, in words and as a share of the way.</summary>
public sealed class InitializationState(Func<string, string> translate, Func<int> queuePosition)
{
    readonly Stopwatch _inState = new();

    /// <summary>Raised at every step with its text, and the progress from 0 to 1.</summary>
    public event Action<string, float>? InitializeLoadingStatusEvent;

    public EInitializationState CurrentState { get; private set; }

    public void ChangeState(EInitializationState state)
    {
        End();
        _inState.Restart();
        CurrentState = state;
        InitializeLoadingStatusEvent?.Invoke(GetCurrentState(), GetProgressValue());
    }

    /// <summary>The last step is over; what each one took stands in the log.</summary>
    public void End()
    {
        if (_inState.IsRunning)
            Logger.Log($"[InitializationState] {CurrentState} took {_inState.ElapsedMilliseconds} ms");
        _inState.Reset();
    }

    public string GetCurrentState()
    {
        string text = translate("initialization/" + CurrentState);
        return CurrentState == EInitializationState.QueuePosition
            ? text.Replace("{_queuePosition}", $"{queuePosition()}")
            : text;
    }

    public float GetProgressValue() => (float)CurrentState / Enum.GetValues<EInitializationState>().Length;
}
