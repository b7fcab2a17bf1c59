using System.Runtime.InteropServices;
using Raylib_cs;

namespace VexoGame.Engine;

/// <summary>
/// Stands in for the window while a scene is drawn, and gives it smooth edges. Only Linux has windows without them.
/// </summary>
sealed partial class SmoothTarget : IDisposable
{
    const string Driver = "libGL.so.1"; // Raylib can't make such buffers
    const int Samples = 4;
    const uint Renderbuffer = 0x8D41;
    const uint Rgba8 = 0x8058;
    const uint Depth24 = 0x81A6;
    const uint ReadFramebuffer = 0x8CA8;
    const uint DrawFramebuffer = 0x8CA9;
    const uint Colours = 0x4000;
    const uint Nearest = 0x2600;

    readonly int _width;
    readonly int _height;
    readonly uint _colours;
    readonly uint _target = Rlgl.LoadFramebuffer();

    public SmoothTarget(int width, int height)
    {
        (_width, _height) = (width, height);
        _colours = Attach(Rgba8, FramebufferAttachType.ColorChannel0);
        Attach(Depth24, FramebufferAttachType.Depth); // goes with the target
        Rlgl.EnableFramebuffer(_target);
        Rlgl.ClearScreenBuffers();
    }

    uint Attach(uint format, FramebufferAttachType part)
    {
        GenRenderbuffers(1, out uint buffer);
        BindRenderbuffer(Renderbuffer, buffer);
        RenderbufferStorageMultisample(Renderbuffer, Samples, format, _width, _height);
        Rlgl.FramebufferAttach(_target, buffer, part, FramebufferAttachTextureType.Renderbuffer, 0);
        return buffer;
    }

    public void Dispose()
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.BindFramebuffer(ReadFramebuffer, _target);
        Rlgl.BindFramebuffer(DrawFramebuffer, 0);
        BlitFramebuffer(0, 0, _width, _height, 0, 0, _width, _height, Colours, Nearest);
        Rlgl.DisableFramebuffer();
        Rlgl.UnloadFramebuffer(_target);
        DeleteRenderbuffers(1, _colours);
    }

    [LibraryImport(Driver, EntryPoint = "glGenRenderbuffers")]
    private static partial void GenRenderbuffers(int count, out uint buffer);

    [LibraryImport(Driver, EntryPoint = "glDeleteRenderbuffers")]
    private static partial void DeleteRenderbuffers(int count, in uint buffer);

    [LibraryImport(Driver, EntryPoint = "glBindRenderbuffer")]
    private static partial void BindRenderbuffer(uint kind, uint buffer);

    [LibraryImport(Driver, EntryPoint = "glRenderbufferStorageMultisample")]
    private static partial void RenderbufferStorageMultisample(
        uint kind,
        int samples,
        uint format,
        int width,
        int height
    );

    [LibraryImport(Driver, EntryPoint = "glBlitFramebuffer")]
    private static partial void BlitFramebuffer(
        int fromLeft,
        int fromBottom,
        int fromRight,
        int fromTop,
        int toLeft,
        int toBottom,
        int toRight,
        int toTop,
        uint parts,
        uint filter
    );
}
