using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI;

public static partial class Theme
{
    /// <summary>Hides everything behind it.</summary>
    public static readonly Look Cover = Plain(Ink);

    /// <summary>Darkens what lies behind a pop-up.</summary>
    public static readonly Look Veil = Plain(Ink.WithAlpha(180));

    public static readonly Look Panel = new()
    {
        Top = C(0x1E1647, 242),
        Bottom = C(0x15102E, 242),
        Border = Line,
        BorderWidth = 3,
        Radius = 16,
    };

    /// <summary>A line in a list.</summary>
    public static readonly Look Row = new()
    {
        Top = C(0x2A1D62, 235),
        Bottom = C(0x1E1647, 235),
        Radius = 10,
    };

    public static readonly Look Chip = new()
    {
        Top = C(0x2C1F66),
        Bottom = Deep,
        Border = Line,
        BorderWidth = 2.5f,
        Radius = 9,
        Slant = 0.12f,
    };

    public static readonly Look ChipOn = Chip with { Top = Gold, Bottom = Orange, Border = Ink };

    /// <summary>Behind a counter of the top bar.</summary>
    public static readonly Look Purse = Chip with { Top = Night, Bottom = C(0x2A1D62) };

    /// <summary>Behind a number in a corner.</summary>
    public static readonly Look Badge = Plain(Ink, 9);

    /// <summary>"Look here": new things and warnings.</summary>
    public static readonly Look Alert = Plain(Red, 99) with { Border = White, BorderWidth = 3 };

    /// <summary>A place that nothing fills yet.</summary>
    public static readonly Look Empty = new()
    {
        Top = C(0x241A55),
        Bottom = C(0x150E36),
        Border = Ghost,
        BorderWidth = 4,
        Radius = 16,
    };

    public static readonly Look Confirm = Push(0x9BF25A, 0x3FA82A);
    public static readonly Look Primary = Push(0xFFE06A, 0xFF8A1F);
    public static readonly Look Second = Push(0x6B4BE8, 0x3A22A8);
    public static readonly Look Danger = Push(0xFF5A4A, 0xD81E58);
    public static readonly Look Locked = Push(0x6A6390, 0x3C3663) with { Dots = 0, Shine = false };

    static Look Push(uint top, uint bottom) =>
        new()
        {
            Top = C(top),
            Bottom = C(bottom),
            Border = Ink,
            BorderWidth = 3,
            Radius = 9,
            Slant = 0.1f,
            Dots = 0.1f,
            Shadow = true,
            Shine = true,
        };

    public static Look Plain(SKColor colour, float radius = 0) =>
        new()
        {
            Top = colour,
            Bottom = colour,
            Radius = radius,
        };

    /// <summary>Something to collect.</summary>
    public static readonly Look Glowing = Row with
    {
        Top = C(0x7A4A12),
        Bottom = C(0x3A2144),
        Border = Gold,
        BorderWidth = 4,
        Glow = Gold.WithAlpha(120),
        GlowSize = 12,
    };

    /// <summary>What letters are written on.</summary>
    public static readonly Look Paper = new()
    {
        Top = C(0xFFF8E6),
        Bottom = C(0xE9DCC0),
        Border = Ink,
        BorderWidth = 4,
        Radius = 10,
        Shadow = true,
    };

    /// <summary>Sets text apart from the picture that it stands on.</summary>
    public static Look Fade(SKColor colour, float radius = 0) =>
        new()
        {
            Top = colour.WithAlpha(0),
            Bottom = colour,
            Radius = radius,
        };

    public static Look Card(SKColor colour) =>
        new()
        {
            Top = Lighter(colour, 0.15f),
            Bottom = Darker(colour, 0.72f),
            Radius = 16,
            Dots = 0.1f,
            Shadow = true,
        };

    public static Look Frame(SKColor colour, float width = 5, float radius = 16) =>
        new()
        {
            Border = colour,
            BorderWidth = width,
            Radius = radius,
        };

    /// <summary>The panel that matters most on a page, and pop-ups.</summary>
    public static Look Stand(SKColor colour, float width = 5) =>
        new()
        {
            Top = C(0x33218A),
            Bottom = C(0x150E36),
            Border = colour,
            BorderWidth = width,
            Radius = 20,
            Dots = 0.05f,
            Shadow = true,
        };

    /// <summary>Darkens the right of a picture, for the words beside whoever stands on the left.</summary>
    public static readonly Look Aside = new()
    {
        Top = Ink.WithAlpha(1),
        Bottom = Ink.WithAlpha(1),
        Right = Ink.WithAlpha(235),
        Radius = 0,
    };
}
