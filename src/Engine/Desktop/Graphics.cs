using Raylib_cs;
using SDL;
using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>The OpenGL context that Raylib and Skia share.</summary>
sealed class Graphics : IDisposable
{
    const int CacheBytes = 512 << 20; // when kept pictures outgrow it, everything is uploaded again each frame

    const int UnusedMilliseconds = 30_000; // whoever has read a page wants the next one at once

    const int MostMoved = 1 << 19; // half a page

    readonly GRContext _gpu;
    SKSurface? _screen;
    SKSizeI _size;
    bool _isPainting;

    public Graphics(string title, int width, int height, SDL_WindowFlags kind)
    {
        NativeMemory.ReturnLargeBlocks();
        // Smooth edges cost a processor that draws by itself half its speed
        Window = new GlWindow(title, width, height, HasGraphicsCard, kind);
        // Asked for EGL's functions, SDL names some that crash on X11
        using var gl = GRGlInterface.Create(name => name.StartsWith("egl") ? 0 : SDL3.SDL_GL_GetProcAddress(name));
        // Stencils would bring smooth edges in again, and with them four times the memory
        var options = new GRContextOptions { AvoidStencilBuffers = !HasGraphicsCard };
        _gpu = (gl == null ? null : GRContext.CreateGl(gl, options))
            ?? throw new NoDisplayException(NoDisplayException.Advice);
        _gpu.SetResourceCacheLimit(CacheBytes);
    }

    public GlWindow Window { get; }

    public static readonly bool HasGraphicsCard =
        !OperatingSystem.IsLinux()
        || Environment.GetEnvironmentVariable("LIBGL_ALWAYS_SOFTWARE") is null or "0" or "false"
            && (File.Exists("/dev/nvidiactl") || File.Exists("/dev/dri/renderD128"));

    /// <summary>
    /// A picture that stays on the graphics card. Without one it moves to memory: Mesa's processors wait for the whole
    /// frame so far whenever they draw from what they have once drawn to. For a page on its way, moving takes longer.
    /// </summary>
    public SKImage TakePicture(SKSizeI size, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(_gpu, true, new SKImageInfo(size.Width, size.Height));
        surface.Canvas.Clear(SKColors.Transparent);
        paint(surface.Canvas);
        var picture = surface.Snapshot();
        bool isLarge = size.Width * size.Height > MostMoved;
        if (HasGraphicsCard || isLarge || !_isPainting) // between frames Skia may only note what to draw: GL is Raylib's
            return picture;
        using (picture)
            return picture.ToRasterImage(true);
    }

    /// <summary>Not within a frame.</summary>
    public SKImage Upload(SKImage picture)
    {
        Rlgl.DrawRenderBatchActive();
        _gpu.ResetContext();
        var uploaded = picture.ToTextureImage(_gpu, true);
        _gpu.Flush();
        GiveBack();
        return uploaded ?? picture;
    }

    /// <summary>What Raylib has drawn to a texture, as a picture for Skia.</summary>
    public SKImage Borrow(Texture2D texture)
    {
        const uint texture2D = 0x0DE1;
        var info = new GRGlTextureInfo(texture2D, texture.Id, SKColorType.Rgba8888.ToGlSizedFormat());
        using var shared = new GRBackendTexture(texture.Width, texture.Height, false, info);
        return SKImage.FromTexture(_gpu, shared, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888, SKAlphaType.Premul);
    }

    /// <summary>Lets Skia draw over what Raylib has drawn so far.</summary>
    public void Paint(Action<SKCanvas> paint) => Use(() => paint(Screen().Canvas));

    /// <summary>Lets Skia draw, be it only pictures to keep.</summary>
    public void Use(Action draw)
    {
        Rlgl.DrawRenderBatchActive(); // what Raylib still holds back belongs behind
        _gpu.ResetContext(); // Raylib has changed GL behind Skia's back
        _isPainting = true;
        draw();
        _isPainting = false;
        _gpu.Flush();
        _gpu.PurgeUnusedResources(UnusedMilliseconds); // now and then this changes GL, too
        GiveBack();
    }

    SKSurface Screen()
    {
        var size = Window.Pixels;
        if (_screen != null && _size == size)
            return _screen;
        _screen?.Dispose();
        _size = size;
        var frameBuffer = new GRGlFramebufferInfo(0, SKColorType.Rgba8888.ToGlSizedFormat());
        using var target = new GRBackendRenderTarget(size.Width, size.Height, Window.Samples, 8, frameBuffer);
        return _screen = SKSurface.Create(_gpu, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    /// <summary>Raylib believes that GL still is as it left it, so the calls must really be made.</summary>
    void GiveBack()
    {
        Rlgl.DisableFramebuffer(); // Skia may have ended in a kept picture, which the next frame would clear
        Rlgl.Viewport(0, 0, _size.Width, _size.Height);
        Rlgl.SetBlendMode(BlendMode.Additive); // the same mode twice does nothing
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.ActiveTextureSlot(0);
        Samplers.TakeAway();
        Rlgl.DisableScissorTest();
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }

    public void Dispose()
    {
        _screen?.Dispose();
        _gpu.AbandonContext(releaseResources: true); // pictures may outlive the window
        _gpu.Dispose();
        Window.Dispose();
    }
}
