using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.UI.Scenes;

namespace VexoGame.UI;

/// <summary>
/// Brings the back key to the page on top, which knows what going back means there. Enter and space tap what goes on.
/// </summary>
public sealed class InputManager : MonoSingleton<InputManager>
{
    protected override void OnSingletonAwake()
    {
        Stage!.BackPressed += OnBackKey;
        Stage.GoOnPressed += OnGoOnKey;
    }

    protected override void OnSingletonDestroy()
    {
        Stage!.BackPressed -= OnBackKey;
        Stage.GoOnPressed -= OnGoOnKey;
    }

    /// <summary>Taps what was made to go on, or else the main button. Of several none is meant.</summary>
    void OnGoOnKey()
    {
        Node[] inReach = [.. Stage!.Root.All().Where(IsInReach)];
        var next = inReach.FirstOrDefault(node => node.GoesOn) ?? (inReach is [var main] ? main : null);
        if (next == null || Stage.Pointer.IsDown)
            return;
        Stage.Pointer.Press(next.OnCanvas());
        Stage.Pointer.Release(next.OnCanvas());
    }

    bool IsInReach(Node node) =>
        node.IsActive
        && (node.GoesOn || node is TapButton { Face: var face } && face == Theme.Primary)
        && Stage!.Hit(node.OnCanvas())?.IsWithin(node) == true;

    /// <summary>It rests while a tutorial leads, something loads, or a message lies over all pages.</summary>
    void OnBackKey()
    {
        var navigator = ReferenceHolder.Instance.UIManagerInstance;
        bool loads = SceneLoadManager.Exists && SceneLoadManager.Instance.IsSceneLoading;
        if (UIHost.Current.IsTutorialRunning || loads || navigator.IsBusy || IsCovered())
            return;
        if (SceneLoadManager.Exists && SceneLoadManager.Instance.Front?.OnBackKey() == true)
            return;
        navigator.GetPageBehavior(navigator.CurrentPage)?.OnBackButtonClicked();
    }

    bool IsCovered()
    {
        var front = Stage!.Hit(Stage.Root.OnCanvas());
        while (front is { Layer: 0 })
            front = front.Parent;
        return front?.Layer == UILayer.System;
    }

    /// <summary>Goes back, with the sound of it.</summary>
    public void OnBackEvent()
    {
        if (ReferenceHolder.Instance.UIManagerInstance.OnBackEvent())
            UIHost.Current.Play(UISound.Back);
    }
}
