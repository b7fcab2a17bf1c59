using VexoGame.Core;
using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>A few words near the lower edge that fade by themselves. Nothing waits for them.</summary>
public static class Toast
{
    const float StaySeconds = 2;
    const float FadeSeconds = 0.3f;

    public static void ShowAndroidToastMessage(string message)
    {
        if (CoroutineExecuter.Exists)
            CoroutineExecuter.Run(() => Show(message));
    }

    static async Task Show(string message)
    {
        var toast = Text(message, Theme.Strong)
            .Named("Toast")
            .Pad(34, 14)
            .On(Theme.Badge)
            .Align(Side.Middle, Side.End)
            .Moved(0, -Theme.Footer - 30);
        (toast.Layer, toast.Touchable, toast.Opacity) = (UILayer.System, false, 0); // it may answer a pop-up of the start
        var root = CoroutineExecuter.Instance.Stage!.Root;
        root.TryAt(toast.Name)?.Destroy(); // it would lie below
        root.Add(toast);
        await toast.Animate(FadeSeconds, t => toast.Opacity = t, real: true);
        await toast.WaitReal(StaySeconds);
        await toast.Animate(FadeSeconds, t => toast.Opacity = 1 - t, real: true);
        toast.Destroy();
    }
}
