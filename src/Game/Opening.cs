using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame;

/// <summary>The first thing that a player sees.</summary>
sealed class Opening : Node
{
    static readonly Face Anton = new(Path.Combine(AppContext.BaseDirectory, "assets/fonts/anton-400.ttf"));

    public Opening()
    {
        Back = new Look { Top = new(0xFF3A1E8C), Bottom = new(0xFF0B0A1A), Radius = 0 };
        Add(
            new Label("RUCKUS", new TextLook(Anton, 260, new(0xFFFFE06A)) { Bottom = new(0xFFFF8A1F), Outline = 9, Drop = 14, Slant = 0.14f })
            {
                Align = Side.Middle,
            }
        );
    }

    public static void Start(Stage stage) => stage.Root.Add(new Opening());
}
