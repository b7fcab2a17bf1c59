using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>What the player types, slides and ticks.</summary>
public static partial class Kit
{
    /// <param name="isWrong">Marks what can't be used as it is.</param>
    public static TextField Input(
        string placeholder,
        int limit = 0,
        TextContent content = TextContent.Any,
        Func<TextField, bool>? isWrong = null
    )
    {
        var field = new TextField(Theme.Strong)
        {
            Placeholder = placeholder,
            Limit = limit,
            Content = content,
        };
        return field
            .On(() =>
                isWrong?.Invoke(field) == true ? Theme.Empty with { Border = Theme.Red }
                : field.IsFocused ? Theme.Empty with { Border = Theme.Gold }
                : Theme.Empty
            )
            .High(66)
            .Pad(20, 0);
    }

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

    /// <summary>A box to tick, with its text beside it; a tap on either will do.</summary>
    public static Toggle Tick(Label text, Action<bool> changed, bool isOn = false)
    {
        var tick = new Toggle { IsOn = isOn };
        var box = Stack(Icon("check-mark", 38).Middle().ShownIf(() => tick.IsOn))
            .On(() =>
                tick.IsOn
                    ? Theme.Plain(Theme.Green, 9) with
                    {
                        Border = Theme.Ink,
                        BorderWidth = 3,
                    }
                    : Theme.Empty with
                    {
                        Border = Theme.Muted,
                    }
            )
            .Named("Box")
            .Size(52, 52)
            .Align(null, Side.Middle);
        tick.Add(Row(box, text.Grow().Align(null, Side.Middle)).Gap(Theme.WideGap));
        tick.Changed += _ => UIHost.Current.Play(UISound.Tap);
        tick.Changed += changed;
        return tick;
    }
}
