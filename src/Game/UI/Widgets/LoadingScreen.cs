using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>Covers everything while a scene is loaded: a poster of the match, or the game's name, and a good advice.</summary>
public sealed class LoadingScreen : Node
{
    const float UpdateFrequency = 0.25f;
    const int MaxDots = 3;
    const int MostTips = 100;

    float _progress;
    float _time;
    int _tip;
    string _advice = "";

    public LoadingScreen() => Solid = true;

    /// <summary>It is created before the game whose pictures and texts it shows.</summary>
    void Fill() =>
        Add(
            Stack(
                    new Backdrop(),
                    Art(() => UIHost.Current.Portraits.Arena),
                    Stack().On(Theme.Fade(Theme.Ink)),
                    new Logo(290).Align(Side.Middle, Side.Start).Moved(0, 160).ShownIf(() => Matchup == null)
                )
                .ShownIf(() => Poster == null),
            About(() => Poster, match => new FightPoster(match)),
            Column(
                    Text(() => _advice, Theme.Body).Centred().Wrapped().Named("Tip"),
                    Row(
                        Row(
                                Text(() => Loc("Loading_Scene"), Theme.Strong),
                                Text(() => new string('.', Dots), Theme.Strong).Named("Dots")
                            )
                            .Gap(0)
                            .Align(null, Side.Middle),
                        Space(),
                        Text(() => $"{(int)(_progress * 100)}", Theme.Heading).Named("Progress")
                    ),
                    new Bar(() => _progress, Theme.Gold) { ShowsLoss = false }.High(22)
                )
                .Wide(1100)
                .Align(Side.Middle, Side.End)
                .Pad(0, 0, 0, 70)
        );

    /// <summary>None when no match is loaded.</summary>
    public Matchup? Matchup { get; set; }

    /// <summary>It hangs complete, or not yet.</summary>
    Matchup? Poster => Matchup is { HasPictures: true } ? Matchup : null;

    int Dots => 1 + (int)(_time / UpdateFrequency) % MaxDots;

    /// <summary>Content numbers them from 1, and may leave out any.</summary>
    string NextTip()
    {
        for (int tried = 0; tried < MostTips; tried++)
        {
            _tip = _tip % MostTips + 1;
            string id = $"Loading_Tip_{_tip}";
            string tip = Loc(id);
            if (tip != id)
                return tip;
        }
        return "";
    }

    /// <summary>From 0 to 1.</summary>
    public void UpdateLoadingProgress(float progress) => _progress = progress;

    protected override void OnEnable()
    {
        (_time, _advice) = (0, NextTip());
        if (Children.Count == 0)
            Fill();
    }

    protected override void OnFrame(float seconds) => _time += Stage!.RealSeconds;
}
