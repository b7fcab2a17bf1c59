using VexoGame.BattleScene.Match;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.Rules;
using VexoGame.UI;

namespace VexoGame.Tests.Play.UI;

/// <summary>A menu scene with pages of the test's choice, without the rest of the game.</summary>
sealed class Menu : IDisposable
{
    public Menu(params (EScreenNames Id, Type Page)[] pages)
    {
        Pages = new(new UIScreenDatabase(pages.ToDictionary(page => page.Id, page => page.Page)));
        UIHost.Current = Host;
        ReferenceHolder.Instance.UIManagerInstance = Pages;
        ReferenceHolder.Instance.MatchControllerInstance = Exhibition.Empty();
        Stage.Root.Add(new CoroutineExecuter(), new InputManager());
        Enter("MainMenu");
    }

    public Stage Stage { get; } = new();
    public SampleHost Host { get; } = new();
    public UIManager Pages { get; }

    /// <summary>Leaves the scene for another one, as before and after a battle.</summary>
    public void Enter(string scene)
    {
        Stage.Root.Find<SceneFrame>()?.Destroy();
        Stage.Root.Add(new SceneFrame(scene, new Backdrop(), loadLastStack: true));
    }

    public void Settle() => Stage.Until(() => !Pages.IsBusy);

    public void Open(EScreenNames page, EPageOpenType type = EPageOpenType.Screen)
    {
        _ = Pages.ShowPage(page, type);
        Settle();
    }

    public void Back()
    {
        Stage.Press(Key.Back);
        Settle();
    }

    public void Dispose()
    {
        Stage.Dispose();
        SingletonObjects.Clear();
    }
}
