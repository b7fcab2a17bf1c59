using VexoGame.Engine;
using VexoGame.Rules;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>The way back, the way home, and where the player is.</summary>
public sealed class ScreenTitle : Node
{
    public ScreenTitle(Func<string> title, Action back)
    {
        var navigator = ReferenceHolder.Instance.UIManagerInstance;
        void GoBack()
        {
            if (!UIHost.Current.IsTutorialRunning)
                back();
        }
        (AlignY, Height) = (Side.Start, Theme.TopBar);
        Add(
            Row(
                    IconButton("previous-button", GoBack).Named("GoBack").ShownIf(() => navigator.ShowBackButton),
                    IconButton("family-house", () => navigator.ShowPage(EScreenNames.MainMenu))
                        .Named("GoHome")
                        .ShownIf(() => navigator.ShowHomeButton),
                    Text(title, Theme.PageTitle).Named("Title").Pad(16, 0, 0, 8)
                )
                .Align(Side.Start, Side.Middle)
                .Pad(30, 0)
        );
        Bind(() => Padding = new(0, 0, navigator.CountersReach, 0)); // a long title grows smaller
    }
}
