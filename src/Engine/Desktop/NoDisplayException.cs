using System.Runtime.InteropServices;
using VexoGame.Base;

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

    /// <summary>Whoever misses a library only when it is first used can't tell the player any more.</summary>
    public static void ThrowIfMissing(params ReadOnlySpan<string> libraries)
    {
        foreach (string library in libraries)
            if (!NativeLibrary.TryLoad(library, typeof(NoDisplayException).Assembly, null, out _))
            {
                Logger.LogError($"[Window] The library {library} does not load");
                throw new NoDisplayException(OldSystem);
            }
    }
}
