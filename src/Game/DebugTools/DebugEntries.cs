using System.Globalization;
using System.Reflection;
using VexoGame.Boot;
using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.DebugTools;

/// <summary>The lines that tabs of the debug menu are made of: <c>using static VexoGame.DebugTools.DebugEntries;</c>.</summary>
static class DebugEntries
{
    const float Height = 54;
    const float ControlWidth = 300;
    const float TextWidth = 520;

    /// <summary>Labels of what has its place here, but changes nothing in this game.</summary>
    public static readonly TextLook Unused = Theme.Strong with { Colour = Theme.Muted };

    static readonly DebugAttributes _samples = new();

    static readonly HashSet<string> _withoutEffect =
    [
        nameof(DebugAttributes.ShowHealthValue),
        nameof(DebugAttributes.ShowWrestlersLevelButton),
        nameof(DebugAttributes.EnableScreenSafeArea),
        nameof(DebugAttributes.LocalMatchScene),
        nameof(DebugAttributes.DisableEnergySystem),
        nameof(DebugAttributes.DisableStarSystem),
        nameof(DebugAttributes.EnablePinCameraAfterFinisher),
        nameof(DebugAttributes.EnableWinnerCameraAfterFinisher),
        nameof(DebugAttributes.UseDollyCart),
        // Finishers come in a pin only, and bring their own camera.
        nameof(DebugAttributes.CanFinisherInterruptSpecials),
        nameof(DebugAttributes.FinisherCameraSwitchSpeed),
    ];

    /// <summary>None while the page is looked at alone.</summary>
    public static GameCore? Game => GameCore.Current;

    public static DebugAttributes Settings => Game?.DebugAttributes ?? _samples;

    /// <summary>Edits one setting by a control that suits its type. What can't be read changes nothing.</summary>
    public static Node Setting(string label, string name)
    {
        var property = typeof(DebugAttributes).GetProperty(name)!;
        var look = LookOf(name);
        return property.PropertyType == typeof(bool)
            ? Switch(label, name, Settings, look)
            : Number(label, property, Settings, look);
    }

    /// <summary>A switch of any record.</summary>
    public static Node Switch(string label, string name, object of, TextLook? look = null)
    {
        var property = of.GetType().GetProperty(name)!;
        return Tick(Text(label, look ?? Theme.Strong), on => property.SetValue(of, on), (bool)property.GetValue(of)!)
            .High(Height)
            .Named(name);
    }

    /// <summary>A setting that takes one of these texts.</summary>
    public static Node Setting(string label, string name, IReadOnlyList<string> options)
    {
        var property = typeof(DebugAttributes).GetProperty(name)!;
        string chosen = (string)property.GetValue(Settings)!;
        return Choice(label, options, chosen, choice => property.SetValue(Settings, choice), LookOf(name)).Named(name);
    }

    public static TextLook LookOf(string name) => _withoutEffect.Contains(name) ? Unused : Theme.Strong;

    /// <summary>A number of any record.</summary>
    public static Node Number(string label, string name, object of, TextLook look) =>
        Number(label, of.GetType().GetProperty(name)!, of, look);

    static Node Number(string label, PropertyInfo property, object of, TextLook look)
    {
        string text = Convert.ToString(property.GetValue(of), CultureInfo.InvariantCulture)!;
        var content = property.PropertyType == typeof(float) ? TextContent.Number : TextContent.WholeNumber;
        return Field(label, text, typed => Write(property, of, typed), content, look).Named(property.Name);
    }

    static void Write(PropertyInfo property, object of, string typed)
    {
        if (Read(property.PropertyType, typed) is { } value)
            property.SetValue(of, value);
    }

    /// <summary>With a point in every language.</summary>
    static object? Read(Type type, string typed)
    {
        var style = CultureInfo.InvariantCulture;
        if (type == typeof(string))
            return typed == "" ? null : typed;
        if (type == typeof(int))
            return int.TryParse(typed, NumberStyles.None, style, out int whole) ? whole : null;
        bool isNumber = float.TryParse(typed, NumberStyles.AllowDecimalPoint, style, out float number);
        return isNumber && float.IsFinite(number) ? number : null;
    }

    public static Node Field(
        string label,
        string text,
        Action<string> changed,
        TextContent content = TextContent.Any,
        TextLook? look = null,
        bool isSecret = false,
        string? placeholder = null
    )
    {
        var field = Input(placeholder ?? text, content: content)
            .Named("Input")
            .Size(content == TextContent.Any ? TextWidth : ControlWidth, Height);
        (field.Text, field.Masked) = (text, isSecret);
        field.Changed += changed;
        return Entry(label, field, look);
    }

    public static Node Choice(
        string label,
        IReadOnlyList<string> options,
        string chosen,
        Action<string> changed,
        TextLook? look = null
    )
    {
        var list = new DropDown(options, Theme.Strong, Theme.Panel) { Chosen = options.ToList().IndexOf(chosen) };
        list.Changed += choice => changed(options[choice]);
        list.Add(Icon("plain-arrow", 24, Theme.Muted).Align(Side.End, Side.Middle));
        return Entry(label, list.On(Theme.Chip).Pad(20, 8).Size(ControlWidth, Height), look);
    }

    /// <summary>A value between two others, with its number beside it. It goes by tenths, so that one finds back to 1.</summary>
    public static Node Range(string label, float from, float to, Func<float> value, Action<float> changed) =>
        Entry(
            label,
            Row(
                    Slide((value() - from) / (to - from), share => changed(MathF.Round(from + share * (to - from), 1)))
                        .Grow(),
                    Text(() => value().ToString("0.00", CultureInfo.InvariantCulture), Theme.Strong)
                        .Named("Value")
                        .Wide(60)
                        .Align(null, Side.Middle)
                )
                .Wide(ControlWidth)
        );

    public static Node Action(string label, string caption, Func<Task> run) =>
        Entry(label, Button(caption, run).Named(caption).Pad(14, 4).Size(ControlWidth, Height));

    /// <summary>A field whose text a button uses.</summary>
    public static Node Action(string label, string caption, Func<string, Task> run)
    {
        var field = Input("").Named("Input").Size(ControlWidth, Height);
        var button = Button(caption, () => run(field.Text)).Named(caption).Pad(14, 4).Size(170, Height);
        return Entry(label, Row(field, button));
    }

    /// <summary>A live value; what isn't known stays empty.</summary>
    public static Node Fact(string label, Func<string?> value) =>
        Row(
                Text($"<size=30>{label}", Theme.Strong with { Colour = Theme.Muted }).Wide(360).Align(null, Side.Start),
                Text(() => value() ?? "", Theme.Strong).Wrapped().Named("Value").Grow().Align(null, Side.Middle)
            )
            .Named(label.TrimEnd(':'));

    /// <summary>Says how a request ended.</summary>
    public static async Task Tell<T>(Task<Outcome<T>> request, string success)
    {
        var outcome = await request;
        Toast.ShowAndroidToastMessage(outcome.Failed(out var error) ? error.Message ?? $"{error.Name}" : success);
    }

    public static Node Action(string label, string caption, Action run) => Action(label, caption, () => Do(run));

    static Node Entry(string label, Node control, TextLook? look = null) =>
        Row(Text(label, look ?? Theme.Strong).Grow().Align(null, Side.Middle), control).High(Height).Named(label);
}
