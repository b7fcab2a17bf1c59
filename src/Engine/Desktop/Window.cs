using System.Diagnostics;
using Raylib_cs;
using SkiaSharp;
using static Raylib_cs.Raylib;

namespace VexoGame.Engine;

/// <summary>A real window that turns a stage: Raylib draws the 3D scene and Skia the stage over it.</summary>
public sealed class Window : IDisposable
{
    const float LongestFrame = 0.1f; // after a hitch the game goes on from where it was

    const double LongestRest = 0.5;
    const double Nap = 0.002;

    static readonly TimeSpan _shortestSleep = TimeSpan.FromMinutes(1);

    readonly Stage _stage;
    readonly Graphics _graphics;
    readonly WindowInput _input;
    readonly Speaker _speaker;
    readonly Stopwatch _clock = new();
    (long Changes, int Width, int Height) _drawn;
    double _drawnAt = double.NegativeInfinity;
    double _frameSeconds;
    bool _focused = true;
    bool _minimised;
    DateTime _lastSeen = DateTime.UtcNow;

    /// <exception cref="NoDisplayException">There is no display, or no OpenGL.</exception>
    public Window(Stage stage, string title, int width = 1280, int height = 720)
    {
        _stage = stage;
        _graphics = new Graphics(title, width, height);
        SetWindowMinSize(640, 360);
        SetExitKey(KeyboardKey.Null);
        int rate = Math.Max(60, GetMonitorRefreshRate(GetCurrentMonitor()));
        _frameSeconds = 1.0 / rate;
        SetTargetFPS(rate);
        _input = new WindowInput(stage);
        stage.TakePicture = _graphics.TakePicture;
        stage.Upload = _graphics.Upload;
        stage.Borrow = _graphics.Borrow;
        stage.HasGraphicsCard = Graphics.HasGraphicsCard;
        stage.Speaker = _speaker = RaylibSpeaker.OpenOrSilent();
        stage.Desktop = new WindowDesktop();
    }

    /// <summary>Two thirds of a large monitor, in its middle; small ones keep the size that the window has.</summary>
    public void SuitMonitor()
    {
        int monitor = GetCurrentMonitor();
        var (monitorWidth, monitorHeight) = (GetMonitorWidth(monitor), GetMonitorHeight(monitor));
        var room = Stage.Fit(monitorWidth * 2 / 3, monitorHeight * 2 / 3);
        var (width, height) = ((int)room.Width, (int)room.Height);
        if (width <= GetScreenWidth())
            return;
        var corner = GetMonitorPosition(monitor);
        SetWindowSize(width, height);
        SetWindowPosition((int)corner.X + (monitorWidth - width) / 2, (int)corner.Y + (monitorHeight - height) / 2);
    }

    /// <summary>For title bar and task bar. On macOS a window has none.</summary>
    public unsafe void SetIcon(SKBitmap icon)
    {
        if (OperatingSystem.IsMacOS())
            return;
        using var plain = new SKBitmap(icon.Width, icon.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var pixels = icon.PeekPixels();
        pixels.ReadPixels(plain.Info, plain.GetPixels(), plain.RowBytes);
        SetWindowIcon(
            new Image
            {
                Data = (void*)plain.GetPixels(),
                Width = plain.Width,
                Height = plain.Height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            }
        );
    }

    /// <summary>Draws as fast as it can, for measurements.</summary>
    public void RunFree()
    {
        _frameSeconds = 0;
        ClearWindowState(ConfigFlags.VSyncHint);
        SetTargetFPS(0);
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
            if (WindowShouldClose())
                _stage.Quit();
        }
    }

    public void Frame(float seconds)
    {
        double begin = GetTime();
        NoticeFocus();
        _stage.Step(seconds);
        _stage.PrepareFrame();
        Listen();
        bool rests = _minimised || IsAsDrawn();
        if (!rests)
            Draw();
        _stage.EndFrame();
        if (rests)
            Rest(begin);
        else
            _input.Read(); // drawing ends with a look of its own
    }

    /// <summary>A light tap on a touchpad may begin and end between two looks, and then is lost: so look often.</summary>
    void Listen()
    {
        PollInputEvents();
        _input.Read();
    }

    /// <summary>A page at rest needs a new picture only now and then, in case another window lay over it.</summary>
    bool IsAsDrawn() =>
        _stage.Scene == null
        && _drawn == (_stage.Changes, GetRenderWidth(), GetRenderHeight())
        && _stage.RealNow - _drawnAt < LongestRest;

    void Rest(double begin)
    {
        double left;
        do
        {
            Listen();
            left = begin + _frameSeconds - GetTime();
            if (left > 0)
                WaitTime(Math.Min(left, Nap));
        } while (left > Nap);
    }

    /// <param name="keep">Takes a picture of the frame: then there is time for smooth edges on any machine.</param>
    void Draw(Action? keep = null)
    {
        var view = new View3D(GetRenderWidth(), GetRenderHeight());
        _drawn = (_stage.Changes, view.WindowWidth, view.WindowHeight);
        _drawnAt = _stage.RealNow;
        if (_stage.WantsPictures)
            _graphics.Use(_stage.TakeWantedPictures);
        BeginDrawing();
        ClearBackground(Color.Black);
        using (keep == null || Graphics.HasGraphicsCard ? null : new SmoothTarget(view.WindowWidth, view.WindowHeight))
            _stage.Scene?.Draw(view);
        _graphics.Paint(canvas => _stage.Paint(canvas, view.WindowWidth, view.WindowHeight));
        keep?.Invoke();
        EndDrawing();
    }

    void NoticeFocus()
    {
        NoticeSleep();
        if (_focused != IsWindowFocused())
            _stage.TellFocus(_focused = !_focused);
        if (_minimised != IsWindowMinimized())
            _stage.TellPause(_minimised = !_minimised);
    }

    /// <summary>Whoever wakes the computer comes back to the game, though the window never lost the focus.</summary>
    void NoticeSleep()
    {
        var now = DateTime.UtcNow;
        if (_focused && now - _lastSeen > _shortestSleep)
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
        _stage.PrepareFrame();
        Draw(() => png = ReadScreen());
        return png;
    }

    static unsafe byte[] ReadScreen()
    {
        var image = LoadImageFromScreen();
        try
        {
            var info = new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
            using var picture = SKImage.FromPixels(info, (nint)image.Data);
            using var png = picture.Encode(SKEncodedImageFormat.Png, 90);
            return png.ToArray();
        }
        finally
        {
            UnloadImage(image);
        }
    }

    public void Dispose()
    {
        _stage.LeaveWindow(); // pictures go before their context, and voices before their sound card
        _speaker.Dispose();
        _input.Dispose();
        _graphics.Dispose();
    }
}
