using System.Reflection;
using VexoGame.BattleScene.Match;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;

namespace VexoGame.Gallery;

/// <summary>Marks a method that shows a widget in its states, with fixed data.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SampleAttribute : Attribute;

/// <summary>Every widget and every page, to be looked at alone.</summary>
public static class Samples
{
    static readonly Dictionary<string, Func<Node>> Widgets = typeof(Samples)
        .Assembly.GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly))
        .Where(method => method.IsDefined(typeof(SampleAttribute)))
        .ToDictionary(method => method.Name, method => method.CreateDelegate<Func<Node>>());

    static readonly Dictionary<string, EScreenNames> Pages = new UIScreenDatabase().Screens.ToDictionary(id =>
        id.ToString()
    );

    public static IReadOnlyDictionary<string, Func<Node>> All { get; } =
        Widgets.Keys.Concat(Pages.Keys).ToDictionary(name => name, name => new Func<Node>(() => Create(name)));

    /// <summary>Each begins with a fresh player and an empty history.</summary>
    static Node Create(string name)
    {
        SingletonObjects.Clear();
        UIHost.Current = new SampleHost { Portraits = UIHost.Find()?.Portraits ?? new NoPortraits() };
        var match = ReferenceHolder.Instance.MatchControllerInstance = Exhibition.Empty();
        match.SetPvpMatchMakingData(SampleEvents.Board(UIHost.Current.GameData));
        return Pages.TryGetValue(name, out var id) ? Page(id) : Widget(name);
    }

    static Node Widget(string name) =>
        Kit.Stack(
            new Backdrop(),
            Kit.Column(Kit.Text(name, Theme.PageTitle), Widgets[name]()).Gap(Theme.WideGap).Pad(Theme.Edge, 30)
        );

    static Node Page(EScreenNames id) =>
        new Node().Add(new CoroutineExecuter(), MenuFrame.Create(loadLastStack: false), new Opener(id));

    /// <summary>Opens the page as soon as there is a stage.</summary>
    sealed class Opener(EScreenNames id) : Node
    {
        protected override void OnStart()
        {
            var navigator = ReferenceHolder.Instance.UIManagerInstance;
            var type = navigator.IsPopup(id) ? EPageOpenType.Popup : EPageOpenType.Screen;
            TaskTools.CheckAndCatchExceptions(navigator.ShowPage(id, type, onShow: page => page.Preview()));
        }
    }
}
