using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;
using static Raylib_cs.Raylib;

namespace VexoGame.Engine;

/// <summary>There is nothing to show the game on. The message tells the player what to do.</summary>
public sealed class NoDisplayException(string message) : Exception(message);

/// <summary>The OpenGL context that Raylib and Skia share.</summary>
sealed unsafe class Graphics : IDisposable
{
    const int CacheBytes = 512 << 20; // when kept pictures outgrow it, everything is uploaded again each frame

    readonly GRContext _gpu;
    readonly int _samples;
    SKSurface? _screen;
    (int, int) _size;

    public Graphics(string title, int width, int height)
    {
        // Smooth edges cost a processor that draws by itself half its speed, and only an open window tells who draws
        if (Open(title, width, height, ConfigFlags.Msaa4xHint))
            _samples = 4;
        if (_samples == 0 || IsSoftware())
        {
            CloseIfOpen();
            _samples = 0;
            if (!Open(title, width, height, 0))
                throw new NoDisplayException(
                    "The game could not open a window. It needs a desktop with OpenGL 3.3: "
                        + "start it from a graphical session, and install your graphics driver."
                );
        }
        using var gl = GRGlInterface.Create();
        _gpu =
            (gl == null ? null : GRContext.CreateGl(gl))
            ?? throw new NoDisplayException("The graphics driver offers no OpenGL that the game can draw with.");
        _gpu.SetResourceCacheLimit(CacheBytes);
    }

    static bool Open(string title, int width, int height, ConfigFlags flags)
    {
        SetTraceLogLevel(TraceLogLevel.Error);
        SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | flags);
        InitWindow(width, height, title);
        return IsWindowReady();
    }

    static void CloseIfOpen()
    {
        if (IsWindowReady())
            CloseWindow();
    }

    /// <summary>Whether the processor draws, for want of a graphics card.</summary>
    static bool IsSoftware()
    {
        const uint renderer = 0x1F01;
        var library = NativeLibrary.Load("raylib", typeof(Raylib).Assembly, null);
        if (!NativeLibrary.TryGetExport(library, "glad_glGetString", out nint address))
            return false;
        var getString = *(delegate* unmanaged<uint, sbyte*>*)address;
        string name = new(getString(renderer));
        return name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("SwiftShader");
    }

    public SKSurface NewSurface(int width, int height) =>
        SKSurface.Create(_gpu, true, new SKImageInfo(width, height));

    /// <summary>Lets Skia draw over what Raylib has drawn so far.</summary>
    public void Paint(Action<SKCanvas> paint)
    {
        Rlgl.DrawRenderBatchActive(); // what Raylib still holds back belongs behind
        _gpu.ResetContext(); // Raylib has changed GL behind Skia's back
        paint(Screen().Canvas);
        _gpu.Flush();
        GiveBack();
    }

    SKSurface Screen()
    {
        var size = (GetRenderWidth(), GetRenderHeight());
        if (_screen != null && _size == size)
            return _screen;
        _screen?.Dispose();
        _size = size;
        var frameBuffer = new GRGlFramebufferInfo(0, SKColorType.Rgba8888.ToGlSizedFormat());
        using var target = new GRBackendRenderTarget(size.Item1, size.Item2, _samples, 8, frameBuffer);
        return _screen = SKSurface.Create(_gpu, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    /// <summary>Raylib believes that GL still is as it left it, so the calls must really be made.</summary>
    static void GiveBack()
    {
        Rlgl.SetBlendMode(BlendMode.Additive); // the same mode twice does nothing
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableScissorTest();
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }

    public void Dispose()
    {
        _screen?.Dispose();
        _gpu.Dispose();
        CloseWindow();
    }
}
