using System.Diagnostics;
using Raylib_cs;
using SkiaSharp;
using static Raylib_cs.Raylib;

namespace VexoGame.Engine;

/// <summary>A real window that turns a stage: Raylib draws the 3D scene, Skia the stage over it, in one frame.</summary>
public sealed class Window : IDisposable
{
    const float LongestFrame = 0.1f; // after a hitch the game goes on from where it was

    readonly Stage _stage;
    readonly Graphics _graphics;
    readonly WindowInput _input;
    readonly Speaker _speaker;
    readonly Stopwatch _clock = new();
    bool _focused = true;
    bool _minimised;

    /// <exception cref="NoDisplayException">There is no display, or no OpenGL.</exception>
    public Window(Stage stage, string title, int width = 1280, int height = 720)
    {
        _stage = stage;
        _graphics = new Graphics(title, width, height);
        SetWindowMinSize(640, 360);
        SetExitKey(KeyboardKey.Null);
        SetTargetFPS(Math.Max(60, GetMonitorRefreshRate(GetCurrentMonitor())));
        _input = new WindowInput(stage);
        stage.NewSurface = _graphics.NewSurface;
        stage.Speaker = _speaker = RaylibSpeaker.OpenOrSilent();
        stage.Desktop = new WindowDesktop();
    }

    /// <summary>Draws as fast as it can, for measurements.</summary>
    public static void RunFree()
    {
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
        NoticeFocus();
        _input.Read();
        _stage.Step(seconds);
        _stage.PrepareFrame();
        BeginDrawing();
        ClearBackground(Color.Black);
        var view = new View3D(GetRenderWidth(), GetRenderHeight());
        _stage.Scene?.Draw(view);
        if (!_minimised)
            _graphics.Paint(canvas => _stage.Paint(canvas, view.WindowWidth, view.WindowHeight));
        EndDrawing();
        _stage.EndFrame();
    }

    void NoticeFocus()
    {
        if (_focused != IsWindowFocused())
            _stage.TellFocus(_focused = !_focused);
        if (_minimised != IsWindowMinimized())
            _stage.TellPause(_minimised = !_minimised);
    }

    /// <summary>The last frame as a PNG file, with its 3D.</summary>
    public static byte[] Shot()
    {
        var image = LoadImageFromScreen();
        try
        {
            var info = new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
            unsafe
            {
                using var picture = SKImage.FromPixels(info, (nint)image.Data);
                using var png = picture.Encode(SKEncodedImageFormat.Png, 90);
                return png.ToArray();
            }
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
        _graphics.Dispose();
    }
}
