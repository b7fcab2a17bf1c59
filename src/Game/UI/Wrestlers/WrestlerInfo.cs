using VexoGame.Engine;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;
using static VexoGame.UI.WrestlerParts;

namespace VexoGame.UI;

/// <summary>One wrestler as the hero of a page: from head to foot, with name, rank, level and power.</summary>
public sealed class WrestlerInfo : Node
{
    readonly Func<WrestlerTemplate?> _wrestler;

    public WrestlerInfo(Func<WrestlerTemplate?> wrestler)
    {
        _wrestler = wrestler;
        Back = Theme.Stand(Theme.Line);
        Bind(() => Back = Theme.Stand(Theme.Rarity(Data?.Rarity ?? ERarity.UNKNOWN)));
        var living = UIHost.Current.Portraits.InPerson(() => Data?.ID, () => wrestler()?.Power ?? 0);
        living?.Solid = true; // can be touched
        Add(
            Stature(() => Data)
                .Pad(5, 5, 5, 5)
                .With(art => art.Clip = 18)
                .Named("Portrait")
                .ShownIf(() => living?.IsPossible != true),
            Stack(living == null ? [] : [living]).Pad(5, 5, 5, 5).With(art => art.Clip = 18).Named("InPerson"),
            Stack(new Foil(() => wrestler()?.IsNFT == true)).Pad(5, 5, 5, 5).With(foil => foil.Clip = 18),
            Stack().On(Theme.Fade(Theme.Night, 18)).High(260).Align(Side.Fill, Side.End).Pad(5, 0),
            Corners().Align(Side.Fill, Side.Start).Pad(20, 18),
            Text(Loc("Ascended"), Theme.Strong)
                .Pad(18, 4)
                .On(Theme.Chip)
                .Named("Ascended")
                .Align(Side.End, Side.Start)
                .Moved(-20, 76)
                .ShownIf(() => wrestler()?.IsNFT == true),
            Facts().Align(Side.Fill, Side.End).Pad(20, 0, 20, 20),
            Stack().On(() => Theme.Frame(Theme.Rarity(Data?.Rarity ?? ERarity.UNKNOWN), radius: 20))
        );
    }

    WrestlerData? Data => _wrestler()?.Data;

    Node Corners() =>
        Row(
            Text(() => Loc($"{Data?.Rarity}"), Theme.Strong with { Colour = Theme.Ink })
                .Centred()
                .Pad(18, 4)
                .On(() => Theme.ChipOn with { Top = Colour(), Bottom = Theme.Darker(Colour(), 0.25f) }),
            AffinityBadge(() => Data?.Affinity ?? EAffinityType.NEUTRAL, 48),
            Space(),
            RankStars(() => _wrestler()?.Rank ?? 0, 38)
        );

    SkiaSharp.SKColor Colour() => Theme.Rarity(Data?.Rarity ?? ERarity.UNKNOWN);

    Node Facts() =>
        Column(
                Text(() => Data?.Name ?? "", Theme.Name).Centred().Named("Name"),
                Text(() => Loc(Data?.SubnameLocalizationId ?? ""), Theme.Strong with { Outline = 3 }).Centred(),
                Row(Text(() => $"{Loc("Level")} {_wrestler()?.Level}", Theme.Heading).Named("Level"), Space(), Power())
            )
            .Gap(8);

    /// <summary>A tap explains what it is made of.</summary>
    TapButton Power()
    {
        TapButton? button = null;
        var score = Text(() => $"{_wrestler()?.Power}", Theme.Heading)
            .JumpsWith(() => _wrestler()?.Power ?? 0)
            .Named("Power");
        return button = Press(
                null,
                () => Tooltips.ShowPower(button!),
                [Row(Icon("muscle-up", 36, Theme.Gold).Align(null, Side.Middle), score)]
            )
            .Named("ExplainPower");
    }
}
