namespace VexoGame.Engine;

/// <summary>There is nothing to show the game on. The message tells the player what to do.</summary>
public sealed class NoDisplayException(string message) : Exception(message)
{
    internal const string Advice =
        "The game could not open a window. It needs a desktop with OpenGL 3.3: "
        + "start it from a graphical session, and install the driver of your graphics card.";
}
