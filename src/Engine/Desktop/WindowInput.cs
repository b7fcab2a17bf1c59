using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace VexoGame.Engine;

/// <summary>What happens to a window, told to its stage in the order in which it happened.</summary>
sealed unsafe class WindowInput(Stage stage, GlWindow window)
{
    const SDL_Keymod Control = SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI;

    SKPoint _at;
    SKRectI? _typing;

    public bool IsFocused { get; private set; } = true;

    public bool IsMinimised { get; private set; }

    public void Read()
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
            Tell(happened);
        stage.Pointer.Move(_at); // once a frame, as a mouse may tell of a thousand moves a second
        FollowFocus();
        if (IsMinimised != window.Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            stage.TellPause(IsMinimised = !IsMinimised);
    }

    void Tell(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                stage.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                TellFocus(happened.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                _at = ToCanvas(happened.motion.x, happened.motion.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                TellFocus(true); // not every desktop hands the focus back: whoever clicks here is here
                MoveTo(happened.button.x, happened.button.y);
                stage.Pointer.Press(_at);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                MoveTo(happened.button.x, happened.button.y);
                stage.Pointer.Release(_at);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                MoveTo(happened.wheel.mouse_x, happened.wheel.mouse_y);
                stage.Pointer.Wheel(_at, happened.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                Press(happened.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                stage.Type(happened.text.GetText() ?? "");
                break;
        }
    }

    void TellFocus(bool focused)
    {
        if (IsFocused != focused)
            stage.TellFocus(IsFocused = focused);
    }

    void MoveTo(float x, float y) => stage.Pointer.Move(_at = ToCanvas(x, y));

    SKPoint ToCanvas(float x, float y) => Canvas.Invert().MapPoint(x, y);

    /// <summary>Where the canvas lies in the window.</summary>
    SKMatrix Canvas
    {
        get
        {
            var area = Stage.Fit(window.Size.Width, window.Size.Height);
            float scale = area.Width / Stage.Canvas.Width;
            return SKMatrix.CreateScaleTranslation(scale, scale, area.Left, area.Top);
        }
    }

    void Press(in SDL_KeyboardEvent press)
    {
        if (press.key == SDL_Keycode.SDLK_F11 && !press.repeat)
            stage.Desktop.IsFullscreen = !stage.Desktop.IsFullscreen;
        // Where Alt and Control together write letters, they mean no command
        bool alt = (press.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        bool control = (press.mod & Control) != 0 && !alt;
        // Alt with Enter or the space bar is meant for the window
        bool taps = !alt && !press.repeat;
        if (Meaning(press.key, control) is { } key && (taps || key is not (Key.Enter or Key.Space)))
            stage.Press(key);
    }

    static Key? Meaning(SDL_Keycode key, bool control) =>
        (key, control) switch
        {
            (SDL_Keycode.SDLK_ESCAPE, false) => Key.Back,
            (SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER, false) => Key.Enter,
            (SDL_Keycode.SDLK_SPACE, false) => Key.Space,
            (SDL_Keycode.SDLK_TAB, false) => Key.Next,
            (SDL_Keycode.SDLK_LEFT, false) => Key.Left,
            (SDL_Keycode.SDLK_RIGHT, false) => Key.Right,
            (SDL_Keycode.SDLK_HOME, false) => Key.Home,
            (SDL_Keycode.SDLK_END, false) => Key.End,
            (SDL_Keycode.SDLK_BACKSPACE, false) => Key.Erase,
            (SDL_Keycode.SDLK_DELETE, false) => Key.Delete,
            (SDL_Keycode.SDLK_A, true) => Key.SelectAll,
            (SDL_Keycode.SDLK_C, true) => Key.Copy,
            (SDL_Keycode.SDLK_X, true) => Key.Cut,
            (SDL_Keycode.SDLK_V, true) => Key.Paste,
            _ => null,
        };

    /// <summary>Only while there is something to type into, input methods write, and they do so beside it.</summary>
    void FollowFocus()
    {
        SKRectI? typing = stage.Pointer.Focus is TextField field ? PlaceOf(field) : null;
        if (typing == _typing)
            return;
        _typing = typing;
        if (typing is not { } place)
        {
            SDL_StopTextInput(window.Handle);
            return;
        }
        var area = new SDL_Rect
        {
            x = place.Left,
            y = place.Top,
            w = place.Width,
            h = place.Height,
        };
        SDL_SetTextInputArea(window.Handle, &area, 0);
        if (!SDL_TextInputActive(window.Handle)) // or a keyboard on the screen comes again with each place
            SDL_StartTextInput(window.Handle);
    }

    SKRectI PlaceOf(Node field) =>
        SKRectI.Round(Canvas.PreConcat(field.ToCanvas).MapRect(SKRect.Create(field.Box.Size)));
}
