using VexoGame.Core.Scenes;
using VexoGame.UI;

namespace VexoGame.Core.Boot;

/// <summary>What is seen while the game starts.</summary>
[Plays(ESceneName.InitScene)]
sealed class InitScene : Scene
{
    readonly LoadingUI _loading = new();

    static InitializationState State => GameCore.Instance.InitializationState;

    protected override void OnCreate()
    {
        Add(_loading);
        State.InitializeLoadingStatusEvent += _loading.UpdateLoadingStatusUI;
    }

    protected override void OnEnd() => State.InitializeLoadingStatusEvent -= _loading.UpdateLoadingStatusUI;
}
