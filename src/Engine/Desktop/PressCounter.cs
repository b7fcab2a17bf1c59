using System.Runtime.InteropServices;

namespace VexoGame.Engine;

/// <summary>
/// How often the left button went down, as the X server saw it. Raylib only tells whether it is down when somebody
/// looks, so what begins and ends between two looks, as light taps on a touchpad do, would be lost.
/// </summary>
sealed unsafe partial class PressCounter : IDisposable
{
    const string X11 = "libX11.so.6";
    const string XInput = "libXi.so.6";
    const int AllMasterDevices = 1;
    const int GenericEvent = 35;
    const int RawButtonPress = 15;
    const int LeftButton = 1;
    const int MostButtons = 32;

    /// <summary>An event of the server; only raw ones are asked for.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct Event
    {
        public int Type;
        public nint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public uint Cookie;
        public RawPress* Data;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct RawPress
    {
        public int Type;
        public nint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public nint Time;
        public int Device;
        public int Source;
        public int Button;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct EventMask
    {
        public int Device;
        public int Length;
        public uint* Bits;
    }

    readonly nint _display;

    PressCounter(nint display) => _display = display;

    /// <summary>None where no X server can be asked.</summary>
    public static PressCounter? Open()
    {
        try
        {
            nint display = OperatingSystem.IsLinux() ? XOpenDisplay(null) : 0;
            if (display == 0)
                return null;
            int major = 2; // older servers keep quiet while a button is held
            int minor = 1;
            uint bits = 1u << RawButtonPress;
            var mask = new EventMask
            {
                Device = AllMasterDevices,
                Length = sizeof(uint),
                Bits = &bits,
            };
            if (
                XQueryExtension(display, "XInputExtension", out _, out _, out _) != 0
                && XIQueryVersion(display, ref major, ref minor) == 0
                && XISelectEvents(display, XDefaultRootWindow(display), &mask, 1) == 0
            )
                return new PressCounter(display);
            XCloseDisplay(display);
            return null;
        }
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException)
        {
            return null;
        }
    }

    /// <summary>Since the last question, in any window.</summary>
    public int Count()
    {
        int count = 0;
        while (XPending(_display) > 0)
        {
            Event next;
            XNextEvent(_display, &next);
            if (next.Type != GenericEvent || XGetEventData(_display, &next) == 0)
                continue;
            if (next.Kind == RawButtonPress && IsLeft(next.Data->Button))
                count++;
            XFreeEventData(_display, &next);
        }
        return count;
    }

    /// <summary>Raw presses name the button by its place; which one is "left" the player decides.</summary>
    bool IsLeft(int button)
    {
        byte* meanings = stackalloc byte[MostButtons];
        int count = XGetPointerMapping(_display, meanings, MostButtons);
        return button <= Math.Min(count, MostButtons) && meanings[button - 1] == LeftButton;
    }

    public void Dispose() => XCloseDisplay(_display);

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport(X11)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(X11)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int code, out int first, out int error);

    [LibraryImport(X11)]
    private static partial int XPending(nint display);

    [LibraryImport(X11)]
    private static partial int XNextEvent(nint display, Event* next);

    [LibraryImport(X11)]
    private static partial int XGetEventData(nint display, Event* cookie);

    [LibraryImport(X11)]
    private static partial void XFreeEventData(nint display, Event* cookie);

    [LibraryImport(X11)]
    private static partial int XGetPointerMapping(nint display, byte* meanings, int most);

    [LibraryImport(XInput)]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport(XInput)]
    private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
