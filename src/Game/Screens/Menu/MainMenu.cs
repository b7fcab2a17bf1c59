using VexoGame.Core.Boot;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Menu;

/// <summary>Where every visit begins.</summary>
[Page(EScreenNames.MainMenu)]
public sealed class MainMenu : AbstractPage
{
    public override PageLayout PageLayout => PageLayout.None;

    protected override Node Layout() =>
        Column(Text("RUCKUS", Theme.Giant).Centred(), Text(() => $"{GameCore.Instance.Orvix.GetClient().MyAccount?.PublicId}").Centred())
            .Middle();
}
