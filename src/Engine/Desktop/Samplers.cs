using System.Runtime.InteropServices;

namespace VexoGame.Engine;

/// <summary>
/// Skia lays samplers of its own over the textures, and OpenGL leaves them there. Raylib knows nothing of them: its
/// textures would look as coarse or fine as whatever Skia has drawn last.
/// </summary>
static unsafe partial class Samplers
{
    const uint Units = 4; // more than any shader of ours reads from

    static readonly delegate* unmanaged<uint, uint, void> _bind = (delegate* unmanaged<uint, uint, void>)Find();

    /// <summary>From now on each texture is read as it says itself.</summary>
    public static void TakeAway()
    {
        if (_bind == null) // coarser pictures are better than no game
            return;
        for (uint unit = 0; unit < Units; unit++)
            _bind(unit, 0);
    }

    /// <summary>Windows tells it only while there is a context, so not before the window is open.</summary>
    static nint Find()
    {
        const string name = "glBindSampler";
        if (OperatingSystem.IsWindows())
            return GetProcAddress(name);
        string driver = OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1";
        return
            NativeLibrary.TryLoad(driver, out nint library) && NativeLibrary.TryGetExport(library, name, out nint bind)
            ? bind
            : 0;
    }

    [LibraryImport("opengl32", EntryPoint = "wglGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetProcAddress(string name);
}
