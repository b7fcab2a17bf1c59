using VexoGame.Core.Scenes;
using VexoGame.UI;

namespace VexoGame.Core.Boot;

/// <summary>What is seen while the game starts.</summary>
[Plays(ESceneName.InitScene)]
sealed class InitScene : Scene
{
    readonly LoadingUI _loading = new();

    readonly InitializationState _state = GameCore.Instance.InitializationState;

    protected override void OnCreate()
    {
        Add(_loading);
        _state.InitializeLoadingStatusEvent += _loading.UpdateLoadingStatusUI;
    }

    protected override void OnEnd() => _state.InitializeLoadingStatusEvent -= _loading.UpdateLoadingStatusUI;
}
