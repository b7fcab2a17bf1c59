using VexoGame.Engine;

namespace VexoGame.Commands;

/// <summary>Opens the window and plays.</summary>
static class Play
{
    public static Task<int> Run(string[] args)
    {
        using var stage = new Stage();
        using var window = new Window(stage, "Ruckus");
        Opening.Start(stage);
        window.Run();
        return Task.FromResult(Command.Success);
    }
}
