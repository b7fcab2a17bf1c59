using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI.Scenes;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>
/// Short messages that slide in over everything, one after the other, and go by themselves or by a tap.
/// </summary>
public sealed class NotificationBanner : Node
{
    const float PauseSeconds = 1;
    const float StaySeconds = 5;
    const float SlideSeconds = 0.3f;
    const float PanelHeight = 92;

    static readonly SKRect _winnersSide = new(0, 0, Stage.Canvas.Width / 2, 0);

    readonly Queue<string> _notificationQueue = new();
    readonly Node _panel;
    string _message = "";
    bool _isProcessing;
    bool _isDismissed;

    public NotificationBanner()
    {
        Layer = UILayer.Banner;
        _panel = Press(
                null,
                () => Do(Dismiss),
                [
                    Row(
                            Icon("laurel-crown", 56, Theme.Gold).Align(null, Side.Middle),
                            Text(() => _message, Theme.Strong).Wrapped().Named("Message").Align(null, Side.Middle)
                        )
                        .Gap(18)
                        .With(row => row.Pack = Side.Middle)
                        .Pad(24, 0),
                ]
            )
            .Named("NotificationBanner")
            .Size(860, PanelHeight)
            .Align(Side.Middle, Side.Start)
            .On(Theme.Stand(Theme.Gold, 4));
        _panel.Shown = false;
        Add(_panel);
        Bind(() => Padding = HasNewsOnTheRight ? _winnersSide : default);
    }

    /// <summary>How a match ended, or what a chest holds.</summary>
    static bool HasNewsOnTheRight =>
        SceneLoadManager.Exists && SceneLoadManager.Instance.IsCurrentSceneGameplay()
        || ReferenceHolder.Instance.UIManagerInstance.CurrentPage == EScreenNames.Gacha;

    /// <summary>"Mission complete", with the name of the mission if there is one.</summary>
    public void EnqueueMission(string missionNameLocId) =>
        EnqueueNotification(
            missionNameLocId == ""
                ? Loc("MissionComplete")
                : Loc("MissionComplete_Banner").Replace("{0}", Loc(missionNameLocId))
        );

    public void EnqueueNotification(string message)
    {
        _notificationQueue.Enqueue(message);
        if (!_isProcessing)
            Stage.Run(ShowAll);
    }

    public void Dismiss() => _isDismissed = true;

    async Task ShowAll()
    {
        _isProcessing = true;
        while (_notificationQueue.TryDequeue(out string? message))
        {
            (_message, _isDismissed, _panel.Shown) = (message, false, true);
            await Slide(0, 1);
            double end = Stage!.RealNow + StaySeconds;
            while (!_isDismissed && Stage.RealNow < end)
            {
                await NextFrame();
                if (!Stage.HasFocus)
                    end = Stage.RealNow + StaySeconds; // nobody has read it yet
            }
            await Slide(1, 0);
            _panel.Shown = false;
            if (_notificationQueue.Count > 0)
                await WaitReal(PauseSeconds);
        }
        _isProcessing = false;
    }

    Task Slide(float from, float to) =>
        Animate(
            SlideSeconds,
            t => _panel.Shift = new(0, -PanelHeight - 20 + (PanelHeight + 44) * (from + (to - from) * t)),
            real: true
        );
}
