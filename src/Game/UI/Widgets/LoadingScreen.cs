using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>Who is about to fight whom.</summary>
public sealed record Matchup(WrestlerData Player, WrestlerData Opponent);

/// <summary>Covers everything while a scene is loaded: a poster of the match, or the game's name, and a good advice.</summary>
public sealed class LoadingScreen : Node
{
    const float UpdateFrequency = 0.25f;
    const int MaxDots = 3;

    float _progress;
    float _time;
    int _tip;

    public LoadingScreen() => Solid = true;

    /// <summary>It is created before the game whose pictures and texts it shows.</summary>
    void Fill() =>
        Add(
            new Backdrop(),
            Art(() => UIHost.Current.Portraits.Arena),
            Stack().On(Theme.Fade(Theme.Ink)),
            new Logo(290).Align(Side.Middle, Side.Start).Moved(0, 160).ShownIf(() => Matchup == null),
            About(() => Matchup, Poster),
            Column(
                    Text(Tip, Theme.Body).Centred().Wrapped().Named("Tip"),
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

    int Dots => 1 + (int)(_time / UpdateFrequency) % MaxDots;

    /// <summary>Content holds as many as it likes, counted from 1.</summary>
    string Tip()
    {
        string id = $"Loading_Tip_{_tip}";
        string tip = Loc(id);
        if (tip == id && _tip > 1)
            _tip = 1;
        return tip == id ? "" : tip;
    }

    static Node Poster(Matchup pair) =>
        Stack(
            Row(Corner(Theme.Cyan), Corner(Theme.Red)).Gap(0),
            Fighter(pair.Player, -470),
            Fighter(pair.Opponent, 470),
            Text("VS", Theme.Giant with { Size = 260 }).Centred().Middle().Moved(0, -60),
            Stack().On(Theme.Fade(Theme.Ink)).High(560).Align(Side.Fill, Side.End),
            Row(Headline(pair.Player), Headline(pair.Opponent))
                .Gap(120)
                .Pad(Theme.Edge, 0)
                .High(90)
                .Align(Side.Fill, Side.End)
                .Moved(0, -240)
        );

    static Node Corner(SkiaSharp.SKColor colour) =>
        new Node { Opacity = 0.55f }
            .On(Theme.Card(colour) with { Radius = 0 })
            .Grow();

    static Node Fighter(WrestlerData wrestler, float aside) =>
        WrestlerParts.Body(() => wrestler).Size(1120, 1680).Align(Side.Middle, Side.End).Moved(aside, 560);

    static Label Headline(WrestlerData wrestler) => Text(wrestler.Name, Theme.Hero with { Size = 88 }).Centred().Grow();

    /// <summary>From 0 to 1.</summary>
    public void UpdateLoadingProgress(float progress) => _progress = progress;

    protected override void OnEnable()
    {
        (_time, _tip) = (0, _tip + 1);
        if (Children.Count == 0)
            Fill();
    }

    protected override void OnFrame(float seconds) => _time += Stage!.RealSeconds;
}
