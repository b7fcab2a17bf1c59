using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>Who is about to fight whom, and in which scene.</summary>
public sealed record Matchup(WrestlerData Player, WrestlerData Opponent, string SceneId)
{
    static IPortraits Portraits => UIHost.Current.Portraits;

    /// <summary>Nothing is missing on its poster that could still come. All are asked for, so that they come together.</summary>
    public bool HasPictures =>
        Portraits.Poster(SceneId) != null & Portraits.Body(Player.ID) != null & Portraits.Body(Opponent.ID) != null
        || !Portraits.IsBusy;
}

/// <summary>The poster of a match: each in their own corner, their names, and where it is.</summary>
sealed class FightPoster : Node
{
    /// <summary>The hall's name stands on it: many a wall has lettering of its own there.</summary>
    static readonly Look _shade = Theme.Fade(Theme.Ink) with { Top = Theme.Ink, Bottom = Theme.Ink.WithAlpha(0) };

    public FightPoster(Matchup match)
    {
        Back = Theme.Cover;
        Add(
            Art(() => UIHost.Current.Portraits.Poster(match.SceneId) ?? UIHost.Current.Portraits.Arena),
            Stack().On(_shade).High(340).Align(Side.Fill, Side.Start),
            Fighter(match.Player, -480),
            Fighter(match.Opponent, 480),
            Text("VS", Theme.Giant with { Size = 250, Outline = 12 }).Centred().Middle(),
            Stack().On(Theme.Fade(Theme.Ink)).High(520).Align(Side.Fill, Side.End),
            Row(Headline(match.Player, Theme.Cyan), Headline(match.Opponent, Theme.Red))
                .Gap(90)
                .Pad(Theme.Edge, 0)
                .High(110)
                .Align(Side.Fill, Side.End)
                .Moved(0, -220),
            About(() => UIHost.Current.GameData.ScenesGameData.Scenes.GetValueOrDefault(match.SceneId), Place)
                .Align(Side.Fill, Side.Start)
        );
    }

    static Node Place(SceneDefinitionData scene) =>
        Column(
                Text(Loc(scene.NameLocalizationId), Theme.Name).Centred().Named("Place"),
                Text(Loc(scene.SubnameLocalizationId), Theme.Heading).Centred()
            )
            .Gap(0)
            .Pad(Theme.Edge, 40);

    static Node Fighter(WrestlerData wrestler, float aside) =>
        WrestlerParts.HalfLength(() => wrestler).Size(1040, 1040).Align(Side.Middle, Side.End).Moved(aside, 0);

    static Label Headline(WrestlerData wrestler, SKColor colour) =>
        Text(wrestler.Name, Theme.Hero with { Bottom = Theme.Lighter(colour, 0.6f) }).Centred().Grow();
}
