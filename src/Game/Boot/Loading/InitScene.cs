using VexoGame.Engine;
using VexoGame.UI;
using VexoGame.UI.Scenes;
using static VexoGame.UI.Kit;

namespace VexoGame.Boot.Loading;

/// <summary>What is seen while the game starts.</summary>
[Plays(ESceneName.InitScene)]
sealed class InitScene : Scene
{
    const float FallSeconds = 0.28f;
    const float SmallScale = 0.62f;

    readonly InitializationState _state = GameCore.Instance.InitializationState;
    readonly LoadingUI _loading = new();
    readonly Ringside _ringside = new();
    readonly Node _logo = new Logo(290).Align(Side.Middle, Side.Start).Moved(0, 90);
    Spring _small = new(0, 420, 38);
    bool _hasLanded;

    protected override void OnCreate()
    {
        (_logo.Pivot, _logo.Layer) = (new(0.5f, 0), 1); // questions darken all but the game's name
        Add(new FirstStrokes(), new Backdrop(), _ringside, _logo, _loading);
        _state.InitializeLoadingStatusEvent += _loading.UpdateLoadingStatusUI;
    }

    protected override void OnStart() => Engine.Stage.Run(DropLogo);

    /// <summary>It enters like a wrestler: from above, and the ropes feel it.</summary>
    async Task DropLogo()
    {
        await Animate(FallSeconds, t => (_logo.Scale, _logo.Opacity) = (2.2f - 1.2f * t, t), Ease.In, real: true);
        _ringside.Shake();
        await Animate(0.35f, t => _logo.Scale = 1 + 0.06f * MathF.Sin(t * MathF.PI), real: true);
        _hasLanded = true;
    }

    /// <summary>Whoever is asked something needs the room.</summary>
    protected override void OnFrame(float seconds)
    {
        if (!_hasLanded)
            return;
        _small.Target = _state.CurrentState is >= EInitializationState.AgeCheck and <= EInitializationState.Login
            ? 1
            : 0;
        float small = _small.Move(Stage!.RealSeconds);
        (_logo.Scale, _logo.Shift) = (1 - (1 - SmallScale) * small, new(0, 90 - 64 * small));
    }

    protected override void OnEnd() => _state.InitializeLoadingStatusEvent -= _loading.UpdateLoadingStatusUI;
}
