using SDL;

namespace VexoGame.Engine;

/// <summary>
/// Skia lays samplers of its own over the textures, and OpenGL leaves them there. Raylib knows nothing of them: its
/// textures would look as coarse or fine as whatever Skia has drawn last.
/// </summary>
static unsafe class Samplers
{
    const uint Units = 4; // more than any shader of ours reads from

    /// <summary>The driver tells it only while there is a context, so not before the window is open.</summary>
    static readonly delegate* unmanaged<uint, uint, void> _bind = (delegate* unmanaged<uint, uint, void>)
        SDL3.SDL_GL_GetProcAddress("glBindSampler");

    /// <summary>From now on each texture is read as it says itself.</summary>
    public static void TakeAway()
    {
        for (uint unit = 0; unit < Units; unit++)
            _bind(unit, 0);
    }
}
