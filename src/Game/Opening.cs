using VexoGame.Engine;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame;

/// <summary>The first thing that a player sees.</summary>
sealed class Opening : Node
{
    public Opening() => Add(new Backdrop(), Text("RUCKUS", Theme.Giant with { Size = 260 }).Centred());

    public static void Start(Stage stage) => stage.Root.Add(new Opening());
}
