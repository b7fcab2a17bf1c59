using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>Two buttons, one above the other, that drop down for a moment and go by themselves.</summary>
public sealed class TwoChoices : Node
{
    const float VisibleTime = 3;

    int _shows;

    public TwoChoices((string Text, Action Tapped) top, (string Text, Action Tapped) bottom)
    {
        Shown = false;
        Add(Column(Button(top.Text, top.Tapped).Named("Top"), Button(bottom.Text, bottom.Tapped).Named("Bottom")));
    }

    public async Task ShowDropdown()
    {
        int show = ++_shows;
        Shown = true;
        await Wait(VisibleTime);
        if (show == _shows)
            HideDropdown();
    }

    public void HideDropdown() => Shown = false;
}
