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
    protected override Node Layout() =>
        Stack(
            new PlayerInfoUI(() => Card(GameCore.Instance.User)).Align(Side.Start, Side.Start),
            Column(
                    Text("RUCKUS", Theme.Giant).Centred(),
                    Text(() => $"{GameCore.Instance.User.OwnedWrestlers.Count()} {Loc("MainMenu_Roster")}").Centred()
                )
                .Middle()
        );

    static PlayerCard Card(Player.User user) =>
        new(user.Username, user.Level, user.ProfileServerData.Experience);
}
