using VexoGame.Core;
using VexoGame.UI.Scenes;

namespace VexoGame.UI;

/// <summary>Brings the back key to the page on top, which knows what going back means there.</summary>
public sealed class InputManager : MonoSingleton<InputManager>
{
    protected override void OnSingletonAwake() => Stage!.BackPressed += OnBackKey;

    protected override void OnSingletonDestroy() => Stage!.BackPressed -= OnBackKey;

    /// <summary>It rests while a tutorial leads or something loads.</summary>
    void OnBackKey()
    {
        var navigator = ReferenceHolder.Instance.UIManagerInstance;
        bool loads = SceneLoadManager.Exists && SceneLoadManager.Instance.IsSceneLoading;
        if (UIHost.Current.IsTutorialRunning || loads || navigator.IsBusy)
            return;
        if (SceneLoadManager.Exists && SceneLoadManager.Instance.Front?.OnBackKey() == true)
            return;
        navigator.GetPageBehavior(navigator.CurrentPage)?.OnBackButtonClicked();
    }

    /// <summary>Goes back, with the sound of it.</summary>
    public void OnBackEvent()
    {
        if (ReferenceHolder.Instance.UIManagerInstance.OnBackEvent())
            UIHost.Current.Play(UISound.Back);
    }
}
