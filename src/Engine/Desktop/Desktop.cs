using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace VexoGame.Engine;

/// <summary>What the game asks of the desktop around it. This one stands in where there is no window.</summary>
public class Desktop
{
    public virtual string Clipboard { get; set; } = "";

    public virtual bool IsFullscreen { get; set; }

    /// <summary>The screen stays on although nobody touches anything.</summary>
    public virtual bool KeepsAwake { get; set; }

    /// <summary>The last address that was asked for.</summary>
    public Uri? Opened { get; private set; }

    /// <summary>Opens a web page in the player's browser, if there is one. Only web addresses are accepted.</summary>
    public async Task<bool> OpenAsync(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
            return false;
        Opened = uri;
        return await Launch(uri);
    }

    /// <summary>The task bar shows that there is something to see, until the player comes back.</summary>
    public virtual void CallPlayer() { }

    protected virtual Task<bool> Launch(Uri uri) => Task.FromResult(true);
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

    public override void CallPlayer() => SDL_FlashWindow(window.Handle, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);

    public override bool IsFullscreen
    {
        get => _before != null || window.Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set
        {
            if (value == IsFullscreen)
                return;
            var now = window.Place;
            if (_before is { } before)
                window.Place = before; // afterwards, it would ask a slow window manager for full screen again
            _before = null;
            SDL_SetWindowFullscreen(window.Handle, value);
            SDL_SyncWindow(window.Handle);
            if (!value || IsFullscreen)
                return;
            // Nobody there who manages windows, so this one fills the screen by itself
            _before = now;
            window.Place = window.Monitor;
        }
    }

    public override bool KeepsAwake
    {
        get => !SDL_ScreenSaverEnabled();
        set
        {
            if (value)
                SDL_DisableScreenSaver();
            else
                SDL_EnableScreenSaver();
        }
    }

    protected override Task<bool> Launch(Uri uri) => Browser.OpenAsync(uri);
}
