using System.Reflection;
using VexoGame.Engine;

namespace VexoGame.UI.Gallery;

/// <summary>Marks a method that shows a widget in its states, with fixed data.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SampleAttribute : Attribute;

/// <summary>Every widget of the game, to be looked at alone.</summary>
public static class Samples
{
    public static IReadOnlyDictionary<string, Func<Node>> All { get; } =
        typeof(Samples)
            .Assembly.GetTypes()
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly))
            .Where(method => method.IsDefined(typeof(SampleAttribute)))
            .ToDictionary(method => method.Name, method => method.CreateDelegate<Func<Node>>());

    /// <summary>A sample on the ground that it will stand on.</summary>
    public static Node Show(string name) =>
        Kit.Stack(
            new Backdrop(),
            Kit.Column(Kit.Text(name, Theme.PageTitle), All[name]())
                .Gap(Theme.WideGap)
                .Pad(Theme.Edge, 30)
        );
}
