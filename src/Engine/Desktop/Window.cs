using System.Diagnostics;
using Raylib_cs;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace VexoGame.Engine;

/// <summary>A real window that turns a stage: Raylib draws the 3D scene and Skia the stage over it.</summary>
public sealed unsafe class Window : IDisposable
{
    const float LongestFrame = 0.1f; // after a hitch the game goes on from where it was

    const double LongestRest = 0.5;

    static readonly TimeSpan _shortestSleep = TimeSpan.FromMinutes(1);

    readonly Stage _stage;
    readonly Graphics _graphics;
    readonly GlWindow _window;
    readonly WindowInput _input;
    readonly Speaker _speaker;
    readonly Stopwatch _clock = new();
    (long Changes, SKSizeI Size) _drawn;
    double _drawnAt = double.NegativeInfinity;
    bool _runsFree;
    DateTime _lastSeen = DateTime.UtcNow;

    /// <param name="hidden">For pictures alone: no window manager then has another size in mind.</param>
    /// <exception cref="NoDisplayException">There is no display, or no OpenGL.</exception>
    public Window(Stage stage, string title, int width = 1280, int height = 720, bool hidden = false)
    {
        _stage = stage;
        var kind = hidden ? SDL_WindowFlags.SDL_WINDOW_HIDDEN : SDL_WindowFlags.SDL_WINDOW_RESIZABLE;
        _graphics = new Graphics(title, width, height, kind);
        _window = _graphics.Window;
        SDL_SetWindowMinimumSize(_window.Handle, 640, 360);
        _input = new WindowInput(stage, _window);
        stage.TakePicture = _graphics.TakePicture;
        stage.Upload = _graphics.Upload;
        stage.Borrow = _graphics.Borrow;
        stage.HasGraphicsCard = Graphics.HasGraphicsCard;
        stage.Speaker = _speaker = RaylibSpeaker.OpenOrSilent();
        stage.Desktop = new WindowDesktop(_window);
    }

    /// <summary>Two thirds of a large monitor, in its middle; small ones keep the size that the window has.</summary>
    public void SuitMonitor()
    {
        var monitor = _window.Monitor;
        var room = Stage.Fit(monitor.Width * 2 / 3, monitor.Height * 2 / 3);
        var (width, height) = ((int)room.Width, (int)room.Height);
        if (width > _window.Size.Width)
            _window.Place = SKRectI.Create(
                monitor.Left + (monitor.Width - width) / 2,
                monitor.Top + (monitor.Height - height) / 2,
                width,
                height
            );
    }

    /// <summary>For title bar and task bar.</summary>
    public void SetIcon(SKBitmap icon)
    {
        using var plain = new SKBitmap(icon.Width, icon.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var pixels = icon.PeekPixels();
        pixels.ReadPixels(plain.Info, plain.GetPixels(), plain.RowBytes);
        var format = SDL_PIXELFORMAT_RGBA32;
        var surface = SDL_CreateSurfaceFrom(plain.Width, plain.Height, format, plain.GetPixels(), plain.RowBytes);
        SDL_SetWindowIcon(_window.Handle, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>Draws as fast as it can, for measurements.</summary>
    public void RunFree()
    {
        _runsFree = true;
        SDL_GL_SetSwapInterval(0);
    }

    /// <summary>Runs until the player closes the window or the game quits.</summary>
    public void Run()
    {
        _clock.Restart();
        while (!_stage.HasQuit)
        {
            float seconds = Math.Min(LongestFrame, (float)_clock.Elapsed.TotalSeconds);
            _clock.Restart();
            Frame(seconds);
            if (HotReload.Happened())
                _stage.TellCodeChanged();
        }
    }

    public void Frame(float seconds)
    {
        long begin = Stopwatch.GetTimestamp();
        if (_input.IsMinimised)
            SDL_WaitEventTimeout(null, 1000);
        try
        {
            NoticeSleep();
            _input.Read();
            if (_input.IsMinimised)
            {
                _stage.Desktop.KeepsAwake = false;
                _stage.TellRest(Stopwatch.GetElapsedTime(begin).TotalSeconds);
            }
        }
        catch (Exception fault) when (_stage.Survives(fault)) { }
        if (_input.IsMinimised)
            return; // nobody sees it, so a fight waits
        _stage.Step(seconds);
        _stage.PrepareFrame();
        if (!IsAsDrawn())
            Draw();
        _stage.EndFrame();
        KeepPace(begin);
    }

    /// <summary>A page at rest needs a new picture only now and then, in case another window lay over it.</summary>
    bool IsAsDrawn() =>
        _stage.Scene == null && _drawn == (_stage.Changes, _window.Pixels) && _stage.RealNow - _drawnAt < LongestRest;

    /// <summary>
    /// The monitor sets the pace. This limit lies a little above it, so that it counts only where nothing was drawn, or
    /// where drawing doesn't wait for the monitor.
    /// </summary>
    void KeepPace(long begin)
    {
        if (_runsFree)
            return;
        var monitor = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window.Handle));
        double rate = Math.Max(60, monitor == null ? 0 : monitor->refresh_rate) * 1.1;
        double left = 1 / rate - Stopwatch.GetElapsedTime(begin).TotalSeconds;
        if (left > 0)
            SDL_DelayNS((ulong)(left * SDL_NS_PER_SECOND));
    }

    /// <param name="keep">Takes a picture of the frame: then there is time for smooth edges on any machine.</param>
    void Draw(Action? keep = null)
    {
        var size = _window.Pixels;
        var view = new View3D(size.Width, size.Height);
        _drawn = (_stage.Changes, size);
        _drawnAt = _stage.RealNow;
        if (_stage.WantsPictures)
            _graphics.Use(_stage.TakeWantedPictures);
        _window.DrawFlat();
        Raylib.ClearBackground(Color.Black);
        using (keep == null || Graphics.HasGraphicsCard ? null : new SmoothTarget(size.Width, size.Height))
            _stage.Scene?.Draw(view);
        _graphics.Paint(canvas => _stage.Paint(canvas, size.Width, size.Height));
        keep?.Invoke();
        _window.Show();
    }

    /// <summary>Whoever wakes the computer comes back to the game, though the window never lost the focus.</summary>
    void NoticeSleep()
    {
        var now = DateTime.UtcNow;
        if (_input.IsFocused && now - _lastSeen > _shortestSleep)
        {
            _stage.TellFocus(false);
            _stage.TellFocus(true);
        }
        _lastSeen = now;
    }

    /// <summary>What the window shows now, with its 3D, as a PNG file.</summary>
    public byte[] Shot()
    {
        byte[] png = [];
        SDL_PumpEvents(); // or the desktop takes a window that only makes pictures for dead
        _stage.PrepareFrame();
        Draw(() => png = ReadScreen());
        return png;
    }

    byte[] ReadScreen()
    {
        var info = new SKImageInfo(_drawn.Size.Width, _drawn.Size.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        byte* pixels = Rlgl.ReadScreenPixels(info.Width, info.Height);
        try
        {
            using var picture = SKImage.FromPixels(info, (nint)pixels);
            using var png = picture.Encode(SKEncodedImageFormat.Png, 90);
            return png.ToArray();
        }
        finally
        {
            Raylib.MemFree(pixels);
        }
    }

    public void Dispose()
    {
        _stage.LeaveWindow(); // pictures go before their context, and voices before their sound card
        _speaker.Dispose();
        _graphics.Dispose();
    }
}
