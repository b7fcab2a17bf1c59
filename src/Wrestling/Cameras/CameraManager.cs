using VexoGame.Base;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Staging;

namespace VexoGame.Wrestling.Cameras;

/// <summary>A place that a fight can be filmed from.</summary>
public readonly record struct VirtualCameraEntry(string Id, CameraPlace Place, bool IncludeInRandomSelection = true);

/// <summary>
/// Chooses who films: a move's own camera if it has one, the pin's when one is pinned, and otherwise another place
/// every few seconds. It asks for the battle late, since the battle needs its view first.
/// </summary>
public sealed class CameraManager(Func<Battle> battle, IRandom random) : IBattleView
{
    /// <summary>A move's own camera stays a moment longer than the move.</summary>
    const float DelayToCloseCamera = 0.15f;

    static readonly VirtualCameraEntry[] _all =
    [
        .. CameraPlace.Pool.Select((place, index) => new VirtualCameraEntry($"Camera{index}", place)),
    ];

    float _lastSwitchTime = float.NegativeInfinity;
    int? _cameraTimer;

    /// <summary>The place that films while no move brings a camera of its own.</summary>
    public VirtualCameraEntry Current { get; private set; } = _all[0];

    /// <summary>A special or a finisher is filmed by its own camera.</summary>
    public bool IsSpecialCameraAnimationEnabled { get; private set; }

    public event Action? OnCameraChanged;

    /// <summary>A special begins or ends, and a panel shall cross the picture at this speed.</summary>
    public event Action<float>? OnSpecialTransition;

    DebugAttributes Tuning => battle().Context.Tuning;
    GameplayTimerManager Timers => battle().Timers;

    /// <summary>A move without a camera has begun.</summary>
    public void SetRandomCamera(bool isFinisher)
    {
        if (IsSpecialCameraAnimationEnabled || !IsSwitchAllowed(isFinisher))
            return;
        var others = _all.Where(camera => camera.IncludeInRandomSelection && camera != Current).ToList();
        if (others.Count > 0)
            SetCamera(others[random.Next(0, others.Count)]);
    }

    public void SetCamera(string cameraId)
    {
        if (IsSpecialCameraAnimationEnabled || !IsSwitchAllowed(isFinisher: false))
            return;
        if (Array.Find(_all, camera => camera.Id == cameraId) is { Id: not null } found)
            SetCamera(found);
        else
            Logger.LogWarning($"CameraManager - Couldn't find a camera with id {cameraId}");
    }

    void SetCamera(VirtualCameraEntry camera)
    {
        (Current, _lastSwitchTime) = (camera, Timers.Time);
        OnCameraChanged?.Invoke();
    }

    bool IsSwitchAllowed(bool isFinisher) =>
        (isFinisher || Tuning.AllowCameraChange)
        && Timers.Time - _lastSwitchTime >= (isFinisher ? Tuning.FinisherCameraSwitchSpeed : Tuning.CameraSwitchSpeed);

    public void ShowCameraAnimation(bool isAI, BattleClip clip) => ShowSpecialCamera(clip, staysOn: false);

    /// <summary>After a finisher that won, its camera stays.</summary>
    public void ShowFinisherCamera(bool isAI, BattleClip clip, BattleClip? loopClip, bool showLoopCamera) =>
        ShowSpecialCamera(clip, showLoopCamera);

    void ShowSpecialCamera(BattleClip clip, bool staysOn)
    {
        CancelTimer();
        IsSpecialCameraAnimationEnabled = true;
        if (!staysOn)
            _cameraTimer = Timers.CreateTimer(clip.Length + DelayToCloseCamera, false, _ => InterruptCameraAnimation());
        OnCameraChanged?.Invoke();
    }

    public void ShowSpecialCameraTransition(float speed) => OnSpecialTransition?.Invoke(speed);

    public void InterruptCameraAnimation()
    {
        if (!IsSpecialCameraAnimationEnabled)
            return;
        CancelTimer();
        IsSpecialCameraAnimationEnabled = false;
        OnCameraChanged?.Invoke();
    }

    void CancelTimer()
    {
        if (_cameraTimer is { } timer)
            Timers.CancelTimer(timer);
        _cameraTimer = null;
    }
}
