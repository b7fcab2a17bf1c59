using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using SDL;
using SkiaSharp;
using VexoGame.Base;
using static SDL.SDL3;

namespace VexoGame.Engine;

/// <summary>
/// The desktop's window, which SDL owns, with the OpenGL in which Raylib and Skia draw. What Raylib itself says of
/// windows, input and time is wrong here.
/// </summary>
public sealed unsafe class GlWindow : IDisposable
{
    const int Smooth = 4;
    const uint Renderer = 0x1F01;
    const uint Version = 0x1F02;

    static readonly (string Name, string Value)[] _hints =
    [
        ("SDL_VIDEO_X11_XINPUT2", "0"), // with it, quick clicks count twice under some window managers
        ("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1"), // the click that brings the window to the front is a click, too
        ("SDL_VIDEO_ALLOW_SCREENSAVER", "1"),
        ("SDL_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR", "0"), // it would switch off the effects of the whole desktop
        ("SDL_NO_SIGNAL_HANDLERS", "1"), // those are .NET's
        ("SDL_APP_ID", "Ruckus"), // what a task bar calls a program without a menu entry
    ];

    static GlWindow? _open;

    readonly SDL_GLContextState* _context;

    internal GlWindow(string title, int width, int height, bool smooth, SDL_WindowFlags kind)
    {
        try
        {
            RaylibLog.Start();
            foreach (var (name, value) in _hints)
                SDL_SetHint(name, value);
            if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
                throw Refusal();
        }
        catch (DllNotFoundException missing)
        {
            Logger.Log($"[Window] {missing.Message}");
            throw new NoDisplayException(NoDisplayException.OldSystem);
        }
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        kind |= SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        do
        {
            SDL_DestroyWindow(Handle);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_MULTISAMPLEBUFFERS, smooth ? 1 : 0);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_MULTISAMPLESAMPLES, smooth ? Smooth : 0);
            Handle = SDL_CreateWindow(title, width, height, kind);
            _context = Handle == null ? null : SDL_GL_CreateContext(Handle);
            if (_context == null && !smooth)
                throw Refusal();
            smooth = false; // not every driver can
        } while (_context == null);
        SDL_GL_SetSwapInterval(1);
        _open = this;
        Logger.Log($"[Window] {Describe(Renderer)}, OpenGL {Describe(Version)}, monitor {Monitor.Size}");
        Rlgl.LoadExtensions((delegate* unmanaged[Cdecl]<byte*, nint>)&Find);
        Rlgl.GlInit(width, height);
        var white = new Texture2D
        {
            Id = Rlgl.GetTextureIdDefault(),
            Width = 1,
            Height = 1,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };
        Raylib.SetShapesTexture(white, new Rectangle(0, 0, 1, 1));
        DrawFlat();
    }

    /// <summary>OpenGL without a window to see, for tools that only write files. Without a display they end here.</summary>
    public static GlWindow Hidden() => new("Ruckus", 64, 64, false, SDL_WindowFlags.SDL_WINDOW_HIDDEN);

    /// <summary>A box on the desktop, for players who have no window of the game to read in.</summary>
    public static void ShowMessage(string title, string message)
    {
        try
        {
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);
        }
        catch (DllNotFoundException) { } // then only the console remains
    }

    /// <summary>Otherwise whatever lay on the graphics card is gone.</summary>
    public static bool IsOpen => _open != null;

    internal SDL_Window* Handle { get; }

    internal int Samples
    {
        get
        {
            int samples;
            return SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_MULTISAMPLESAMPLES, &samples) ? samples : 0;
        }
    }

    /// <summary>In the desktop's units, which the mouse counts, too.</summary>
    internal SKSizeI Size => new(Ask(&SDL_GetWindowSize));

    /// <summary>What there is to draw on: on some screens each unit has several pixels.</summary>
    internal SKSizeI Pixels => new(Ask(&SDL_GetWindowSizeInPixels));

    SKPointI Ask(delegate* <SDL_Window*, int*, int*, SDLBool> question)
    {
        SKPointI answer;
        question(Handle, (int*)&answer, (int*)&answer + 1);
        return answer;
    }

    /// <summary>On the desktop, in its units.</summary>
    internal SKRectI Place
    {
        get => SKRectI.Create(Ask(&SDL_GetWindowPosition), Size);
        set
        {
            SDL_SetWindowSize(Handle, value.Width, value.Height);
            SDL_SetWindowPosition(Handle, value.Left, value.Top);
        }
    }

    /// <summary>The one that shows most of the window.</summary>
    internal SKRectI Monitor
    {
        get
        {
            SDL_Rect monitor;
            SDL_GetDisplayBounds(SDL_GetDisplayForWindow(Handle), &monitor);
            return SKRectI.Create(monitor.x, monitor.y, monitor.w, monitor.h);
        }
    }

    internal bool Is(SDL_WindowFlags state) => SDL_GetWindowFlags(Handle).HasFlag(state);

    internal void Show()
    {
        Rlgl.DrawRenderBatchActive();
        SDL_GL_SwapWindow(Handle);
    }

    /// <summary>From now on flat shapes are drawn to the window, in its pixels.</summary>
    internal void DrawFlat()
    {
        var size = Pixels;
        Rlgl.Viewport(0, 0, size.Width, size.Height);
        Rlgl.MatrixMode(MatrixMode.Projection);
        Rlgl.LoadIdentity();
        Rlgl.Ortho(0, size.Width, size.Height, 0, 0, 1);
        Rlgl.MatrixMode(MatrixMode.ModelView);
        Rlgl.LoadIdentity();
    }

    /// <summary>Ends what <see cref="Raylib.BeginTextureMode"/> began.</summary>
    public static void EndTextureMode()
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableFramebuffer();
        _open?.DrawFlat();
    }

    /// <summary>Ends what <see cref="Raylib.BeginMode3D"/> began.</summary>
    public static void EndMode3D()
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.MatrixMode(MatrixMode.Projection);
        Rlgl.PopMatrix();
        Rlgl.MatrixMode(MatrixMode.ModelView);
        Rlgl.LoadIdentity();
        Rlgl.DisableDepthTest();
    }

    /// <summary>A function of the graphics driver, or 0.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint Find(byte* name) => SDL_GL_GetProcAddress(name);

    /// <summary>What the graphics driver says of itself.</summary>
    static string? Describe(uint what) =>
        Marshal.PtrToStringUTF8(((delegate* unmanaged[Cdecl]<uint, nint>)SDL_GL_GetProcAddress("glGetString"))(what));

    static NoDisplayException Refusal()
    {
        Logger.Log($"[Window] {SDL_GetError()}");
        SDL_Quit();
        return new(NoDisplayException.Advice);
    }

    public void Dispose()
    {
        _open = null;
        Rlgl.GlClose();
        SDL_GL_DestroyContext(_context);
        // Left only by its end, full screen can take away a frame that SDL still asks X for, which ends the program
        SDL_SetWindowFullscreen(Handle, false);
        SDL_SyncWindow(Handle);
        SDL_DestroyWindow(Handle);
        SDL_Quit();
    }
}
