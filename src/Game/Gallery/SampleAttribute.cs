using System.Reflection;
using VexoGame.BattleScene.Match;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;

namespace VexoGame.Gallery;

/// <summary>Marks a method that shows a widget in its states, with fixed data.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SampleAttribute : Attribute
{
    /// <summary>It is no widget on a page, but all that is seen.</summary>
    public bool FillsWindow { get; init; }
}

/// <summary>Every widget and every page, to be looked at alone.</summary>
public static class Samples
{
    static readonly Dictionary<string, Func<Node>> _widgets = (
        from type in typeof(Samples).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly)
        let sample = method.GetCustomAttribute<SampleAttribute>()
        where sample != null
        let make = method.CreateDelegate<Func<Node>>()
        select (method.Name, Show: sample.FillsWindow ? make : () => OnBackdrop(method.Name, make()))
    ).ToDictionary();

    static readonly Dictionary<string, EScreenNames> _pages = new UIScreenDatabase().Screens.ToDictionary(id =>
        id.ToString()
    );

    public static IReadOnlyDictionary<string, Func<Node>> All { get; } =
        _widgets.Keys.Concat(_pages.Keys).ToDictionary(name => name, name => new Func<Node>(() => Create(name)));

    /// <summary>Each begins with a fresh player and an empty history.</summary>
    static Node Create(string name)
    {
        SingletonObjects.Clear();
        UIHost.Current = new SampleHost { Portraits = UIHost.Find()?.Portraits ?? new NoPortraits() };
        var match = ReferenceHolder.Instance.MatchControllerInstance = Exhibition.Empty();
        match.SetPvpMatchMakingData(SampleEvents.Board(UIHost.Current.GameData));
        return _pages.TryGetValue(name, out var id) ? Page(id) : _widgets[name]();
    }

    static Node OnBackdrop(string name, Node widget) =>
        Kit.Stack(
            new Backdrop(),
            Kit.Column(Kit.Text(Spaced(name), Theme.PageTitle), widget).Gap(Theme.WideGap).Pad(Theme.Edge, 30)
        );

    /// <summary>"Event cards" of "EventCards".</summary>
    static string Spaced(string name) =>
        string.Concat(name.Select((letter, i) => i > 0 && char.IsUpper(letter) ? $" {letter}" : $"{letter}"));

    /// <param name="setup">In place of the page's own preview.</param>
    internal static Node Page(EScreenNames id, Action<AbstractPage>? setup = null) =>
        new Node().Add(new CoroutineExecuter(), MenuFrame.Create(loadLastStack: false), new Opener(id, setup));

    /// <summary>Opens the page as soon as there is a stage.</summary>
    sealed class Opener(EScreenNames id, Action<AbstractPage>? setup) : Node
    {
        protected override void OnStart()
        {
            var navigator = ReferenceHolder.Instance.UIManagerInstance;
            var type = navigator.IsPopup(id) ? EPageOpenType.Popup : EPageOpenType.Screen;
            Stage.Run(() => navigator.ShowPage(id, type, onShow: setup ?? (page => page.Preview())));
        }
    }
}
