using System.Runtime.InteropServices;

namespace VexoGame.Engine;

/// <summary>How the system's C library deals with the memory of pictures.</summary>
static unsafe class NativeMemory
{
    const int TrimThreshold = -1;
    const int TopPad = -2;
    const int MapThreshold = -3;
    const int Megabyte = 1 << 20;

    /// <summary>
    /// Left to itself, glibc soon takes even large blocks from one heap, whose gaps then stay with the game: half a
    /// gigabyte after an hour of taking portraits. Blocks of a megabyte and more shall go back when they are freed.
    /// Smaller ones stay: a processor that draws by itself takes and frees thousands in each frame, and would spend
    /// more time on getting their memory back from the system than on drawing.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        if (
            OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libc.so.6", out nint library)
            && NativeLibrary.TryGetExport(library, "mallopt", out nint mallopt)
        )
        {
            var set = (delegate* unmanaged<int, int, int>)mallopt;
            set(MapThreshold, Megabyte);
            set(TrimThreshold, 64 * Megabyte);
            set(TopPad, 8 * Megabyte);
        }
    }
}
