using System.ComponentModel;
using System.Diagnostics;
using SDL;
using SkiaSharp;
using VexoGame.Base;
using static SDL.SDL3;

namespace VexoGame.Engine;

/// <summary>What the game asks of the desktop around it. This one stands in where there is no window.</summary>
public class Desktop
{
    public virtual string Clipboard { get; set; } = "";

    public virtual bool IsFullscreen { get; set; }

    /// <summary>The last address that was asked for.</summary>
    public Uri? Opened { get; private set; }

    /// <summary>Opens a web page in the player's browser. Anything else than a web address is refused.</summary>
    public bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
            return false;
        Opened = uri;
        return Launch(uri);
    }

    protected virtual bool Launch(Uri uri) => true;
}

/// <summary>The real desktop.</summary>
sealed unsafe class WindowDesktop(GlWindow window) : Desktop
{
    SKRectI? _before;

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public override bool IsFullscreen
    {
        get => _before != null || window.Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set
        {
            if (value == IsFullscreen)
                return;
            var now = window.Place;
            SDL_SetWindowFullscreen(window.Handle, value);
            SDL_SyncWindow(window.Handle);
            if (_before is { } before)
                window.Place = before;
            _before = null;
            if (value == IsFullscreen)
                return;
            // Nobody there who manages windows, so this one fills the screen by itself
            _before = now;
            window.Place = window.Monitor;
        }
    }

    protected override bool Launch(Uri uri)
    {
        try
        {
            using var browser = Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Exception fault) when (fault is Win32Exception or FileNotFoundException)
        {
            Logger.LogWarning($"[Desktop] There is no browser: {fault.GetType().Name}"); // its message has the address
            return false;
        }
    }
}
