using Raylib_cs;
using SkiaSharp;
using static Raylib_cs.Raylib;

namespace VexoGame.Engine;

/// <summary>Mouse and keyboard of a window, told to its stage.</summary>
sealed class WindowInput(Stage stage) : IDisposable
{
    static readonly (KeyboardKey Pressed, Key Meant)[] _keys =
    [
        (KeyboardKey.Escape, Key.Back),
        (KeyboardKey.Enter, Key.Enter),
        (KeyboardKey.KpEnter, Key.Enter),
        (KeyboardKey.Tab, Key.Next),
        (KeyboardKey.Left, Key.Left),
        (KeyboardKey.Right, Key.Right),
        (KeyboardKey.Home, Key.Home),
        (KeyboardKey.End, Key.End),
        (KeyboardKey.Backspace, Key.Erase),
        (KeyboardKey.Delete, Key.Delete),
    ];

    static readonly (KeyboardKey Pressed, Key Meant)[] _withControl =
    [
        (KeyboardKey.A, Key.SelectAll),
        (KeyboardKey.C, Key.Copy),
        (KeyboardKey.X, Key.Cut),
        (KeyboardKey.V, Key.Paste),
    ];

    static readonly KeyboardKey[] _control = [KeyboardKey.LeftControl, KeyboardKey.RightControl, KeyboardKey.LeftSuper];

    readonly PressCounter? _presses = PressCounter.Open();
    readonly PressLedger _ledger = new();

    public void Read()
    {
        ReadPointer();
        ReadKeys();
    }

    void ReadPointer()
    {
        var area = Stage.Fit(GetScreenWidth(), GetScreenHeight());
        float scale = area.Width / Stage.Canvas.Width;
        var at = GetMousePosition();
        var point = new SKPoint((at.X - area.Left) / scale, (at.Y - area.Top) / scale);
        // Whoever lets go and hurries on within one frame has tapped, not dragged
        if (IsMouseButtonReleased(MouseButton.Left))
            stage.Pointer.Release(stage.Pointer.At);
        stage.Pointer.Move(point);
        bool pressed = IsMouseButtonPressed(MouseButton.Left);
        if (pressed)
            stage.Pointer.Press(point);
        TapWhatWasLost(point, pressed);
        if (GetMouseWheelMove() is var notches and not 0)
            stage.Pointer.Wheel(point, notches);
    }

    /// <summary>Raylib knows nothing of a press that was over before it looked.</summary>
    void TapWhatWasLost(SKPoint point, bool pressed)
    {
        int happened = _presses?.Count() ?? 0;
        if (!IsCursorOnScreen())
            happened = pressed ? 1 : 0; // the others were meant for other windows
        for (int lost = _ledger.Settle(happened, pressed ? 1 : 0); lost > 0; lost--)
        {
            bool isHeld = stage.Pointer.IsDown;
            if (isHeld)
                stage.Pointer.Release(point);
            stage.Pointer.Press(point);
            if (!isHeld)
                stage.Pointer.Release(point);
        }
    }

    void ReadKeys()
    {
        if (IsKeyPressed(KeyboardKey.F11))
            ToggleBorderlessWindowed();
        bool control = _control.Any(key => IsKeyDown(key));
        var keys = control ? _withControl : _keys;
        // The queue also knows what was pressed and let go within one frame
        for (int key = GetKeyPressed(); key > 0; key = GetKeyPressed())
        {
            Press(keys, (KeyboardKey)key);
            // Letters come in a queue of their own: who types "3", Tab, "7" within a slow frame still means that order
            if (WritesLetter((KeyboardKey)key) && !control)
                TypeNext();
        }
        foreach (var (held, _) in keys)
            if (IsKeyPressedRepeat(held))
                Press(keys, held);
        while (TypeNext()) { }
    }

    static bool WritesLetter(KeyboardKey key) =>
        key is >= KeyboardKey.Space and <= KeyboardKey.Grave or >= KeyboardKey.Kp0 and <= KeyboardKey.KpAdd;

    bool TypeNext()
    {
        int letter = GetCharPressed();
        if (letter > 0)
            stage.Type(char.ConvertFromUtf32(letter));
        return letter > 0;
    }

    void Press((KeyboardKey Pressed, Key Meant)[] keys, KeyboardKey key)
    {
        foreach (var (pressed, meant) in keys)
            if (pressed == key)
                stage.Press(meant);
    }

    public void Dispose() => _presses?.Dispose();
}
