using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>Covers everything while a scene is loaded.</summary>
public sealed class LoadingScreen : Node
{
    const float UpdateFrequency = 0.25f;
    const int MaxDots = 3;

    float _progress;
    float _time;

    public LoadingScreen()
    {
        Solid = true;
        Add(
            new Backdrop(),
            Column(
                    Row(
                        Text(() => new string('.', Dots), Theme.Heading).Named("Dots").Wide(60),
                        Space(),
                        Text(() => $"{(int)(_progress * 100)}", Theme.Heading).Named("Progress")
                    ),
                    Bar(() => _progress, Theme.Gold, 22)
                )
                .Wide(900)
                .Align(Side.Middle, Side.End)
                .Pad(0, 0, 0, 90)
        );
    }

    int Dots => 1 + (int)(_time / UpdateFrequency) % MaxDots;

    /// <summary>From 0 to 1.</summary>
    public void UpdateLoadingProgress(float progress) => _progress = progress;

    protected override void OnEnable() => _time = 0;

    protected override void OnFrame(float seconds) => _time += Stage!.RealSeconds;
}
