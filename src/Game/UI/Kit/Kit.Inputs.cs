using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>What the player types, slides and ticks.</summary>
public static partial class Kit
{
    public static TextField Input(string placeholder, int limit = 0, TextContent content = TextContent.Any) =>
        new TextField(Theme.Strong)
        {
            Placeholder = placeholder,
            Limit = limit,
            Content = content,
        }
            .On(Theme.Empty)
            .High(66)
            .Pad(20, 0);

    /// <summary>From 0 to 1.</summary>
    public static Slider Slide(float value, Action<float> changed)
    {
        var slider = new Slider
        {
            Value = value,
            Track = Theme.Chip with { Slant = 0 },
            Filled = Theme.ChipOn with { Slant = 0 },
            Knob = Theme.Primary with { Slant = 0 },
        };
        slider.Changed += changed;
        return slider;
    }

    /// <summary>A box to tick, with its text beside it.</summary>
    public static Node Tick(Label text, Action<bool> changed, bool isOn = false)
    {
        var box = new Toggle { IsOn = isOn }
            .Size(52, 52)
            .Align(null, Side.Middle);
        box.On(() => box.IsOn ? Theme.Plain(Theme.Green, 9) with { Border = Theme.Ink, BorderWidth = 3 } : Theme.Empty);
        box.Add(Icon("check-mark", 38).Middle().ShownIf(() => box.IsOn));
        box.Changed += changed;
        return Row(box, text.Grow().Align(null, Side.Middle)).Gap(Theme.WideGap);
    }
}
