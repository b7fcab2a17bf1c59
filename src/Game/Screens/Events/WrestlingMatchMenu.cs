using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>Between a match and wherever the player came from: there is only the way back.</summary>
[Page(EScreenNames.WrestlingMatchScreen)]
public sealed class WrestlingMatchMenu : AbstractPage
{
    public override PageLayout PageLayout => new(TopPanel: false, BottomPanel: false);

    protected override Node Layout() =>
        Button(Loc("Back"), OnBackButtonClicked, icon: "previous-button").Named("Back").Size(360, 104).Middle();
}
