using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;
using VexoGame.UI.Gallery;

namespace VexoGame.Commands;

/// <summary>Any page or piece alone, with the game's real content and a made-up player.</summary>
sealed class Showcase : IDisposable
{
    static readonly SampleHost Host = new();

    readonly UIScreenDatabase _pages = new();

    public Showcase()
    {
        UIHost.Current = Host;
        Stage.Root.Add(new CoroutineExecuter());
    }

    public Stage Stage { get; } = new();

    public IEnumerable<string> Names =>
        _pages.Screens.Select(screen => screen.ToString()).Concat(Samples.All.Keys).Order();

    /// <summary>Shows it and waits until nothing loads or moves any more.</summary>
    public void Open(string name)
    {
        if (Samples.All.ContainsKey(name))
            Stage.Root.Add(Samples.Show(name));
        else if (Enum.TryParse(name, out EScreenNames screen) && _pages.Screens.Contains(screen))
            OpenPage(screen);
        else
            throw new UsageException($"Nothing is called '{name}'. There are: {string.Join(", ", Names)}");
        Stage.Run(1.5);
    }

    void OpenPage(EScreenNames screen)
    {
        var navigator = ReferenceHolder.Instance.UIManagerInstance = new UIManager(_pages);
        Stage.Root.Add(new SceneFrame("MainMenu", new Backdrop()));
        _ = navigator.ShowPage(screen, EPageOpenType.Screen);
        Stage.Until(() => navigator.GetPageBehavior(screen) is { Completed: true });
    }

    public void Dispose()
    {
        Stage.Dispose();
        SingletonObjects.Clear();
    }
}
