namespace VexoGame.Engine;

/// <summary>There is nothing to show the game on. The message tells the player what to do.</summary>
public sealed class NoDisplayException(string message) : Exception(message)
{
    internal const string Advice =
        "The game could not open a window. It needs a desktop with OpenGL 3.3: "
        + "start it from a graphical session, and install the driver of your graphics card.";

    internal const string OldSystem =
        "A part of the game does not load. On Linux it needs glibc 2.35 or newer, as in Ubuntu 22.04 or Debian 12. "
        + "If your system has that, take the game's folder anew, as a whole.";
}
