using VexoGame.Core.Scenes;
using VexoGame.Engine;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Core.Boot.Loading;

/// <summary>What is seen while the game starts.</summary>
[Plays(ESceneName.InitScene)]
sealed class InitScene : Scene
{
    const float FallSeconds = 0.28f;

    readonly InitializationState _state = GameCore.Instance.InitializationState;
    readonly LoadingUI _loading = new();
    readonly Ringside _ringside = new();
    readonly Node _logo = new Logo(290).Align(Side.Middle, Side.Start).Moved(0, 90);

    protected override void OnCreate()
    {
        Add(new Backdrop(), _ringside, _logo, _loading);
        _state.InitializeLoadingStatusEvent += _loading.UpdateLoadingStatusUI;
    }

    protected override void OnStart() => Engine.Stage.Run(DropLogo);

    /// <summary>It enters like a wrestler: from above, and the ropes feel it.</summary>
    async Task DropLogo()
    {
        await Animate(FallSeconds, t => (_logo.Scale, _logo.Opacity) = (2.2f - 1.2f * t, t), Ease.In, real: true);
        _ringside.Shake();
        await Animate(0.35f, t => _logo.Scale = 1 + 0.06f * MathF.Sin(t * MathF.PI), real: true);
    }

    protected override void OnEnd() => _state.InitializeLoadingStatusEvent -= _loading.UpdateLoadingStatusUI;
}
