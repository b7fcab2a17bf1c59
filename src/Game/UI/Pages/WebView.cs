using VexoGame.Base;
using VexoGame.Core;

namespace VexoGame.UI;

/// <summary>
/// Shows web pages, in the player's own browser: a page that asks for a password should not stand in our window.
/// </summary>
public static class WebView
{
    /// <param name="closed">Runs when the player is back in the game. Whether the page is still open, nobody knows.</param>
    public static void Show(string url, Action? closed = null)
    {
        var stage = CoroutineExecuter.Instance.Stage!;
        stage.FocusChanged += Return;
        CoroutineExecuter.Run(async () =>
        {
            if (await stage.Desktop.OpenAsync(url))
                return;
            // What stands behind the question mark may name the player
            Logger.LogWarning($"[WebView.Show] '{url.Split('?')[0]}' could not be opened");
            Toast.ShowAndroidToastMessage(Kit.Loc("Web_NoBrowser"));
            Return(focused: true);
        });

        void Return(bool focused)
        {
            if (!focused)
                return;
            stage.FocusChanged -= Return;
            (var awaited, closed) = (closed, null);
            awaited?.Invoke();
        }
    }
}
