using SkiaSharp;
using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Player.Pvp;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Duels;

/// <summary>A manager who can be challenged: a poster on the wall, pasted over once they are beaten.</summary>
sealed class UserBannerInfo : Node
{
    /// <summary>From this share of the own best wrestler's power on, a fight is an even one.</summary>
    const float Even = 0.93f;

    const float Harder = 1.07f;

    /// <param name="ownPower">That of the strongest whom the player could send.</param>
    public UserBannerInfo(PvpOpponentData opponent, Func<float> ownPower, Price price, Func<Task> challenge)
    {
        var wrestler = UIHost.Current.GameData.Characters.GetWrestler(opponent.CharacterSlugId);
        var strength = Icon("muscle-up", 32);
        var power = Text($"{opponent.Power}", Theme.Heading).Named("Power");
        Bind(() => // it still hangs there when the player has trained somebody
        {
            var colour = Colour(opponent.Power / ownPower());
            Back = Theme.Stand(opponent.Defeated ? Theme.Ghost : colour);
            strength.Colour = colour;
            power.Look = Theme.Heading with { Colour = colour };
        });
        Angle = StableHash.Of(opponent.UserId) % 2 == 0 ? 0.6f : -0.6f;
        Add(
            Column(
                    Row(
                            Text(opponent.AccountName, Theme.Heading).Verbatim().Named("Manager").Grow(),
                            Icon("trophy-cup", 24, Theme.Gold).Align(null, Side.Middle),
                            Text($"{opponent.Points}", Theme.Strong).Named("Points").Align(null, Side.Middle)
                        )
                        .Gap(6)
                        .High(46),
                    Stack(
                            WrestlerParts.Bust(() => wrestler),
                            Stack().On(Theme.Fade(Theme.Night, 14)).High(90).Align(Side.Fill, Side.End),
                            Text(wrestler?.Name ?? "", Theme.CardName)
                                .Centred()
                                .Align(Side.Fill, Side.End)
                                .Pad(8, 0, 8, 8)
                        )
                        .On(Theme.Card(Theme.Violet))
                        .With(art => (art.Clip, art.Opacity) = (14, opponent.Defeated ? 0.35f : 1))
                        .Grow(),
                    Row(strength, power).Align(Side.Middle).High(44),
                    opponent.Defeated
                        ? Button(Loc("WON"), () => { }).Named("Go").High(84).EnabledIf(() => false)
                        : PriceButton(Loc("GO"), () => price, challenge)
                            .With(button => button.Face = Theme.Primary)
                            .Named("Go")
                            .High(84)
                )
                .Pad(16, 14)
        );
        if (opponent.Defeated)
            Add(
                Text(Loc("WON"), Theme.Name with { Colour = Theme.Red, Bottom = Theme.Red })
                    .Centred()
                    .Pad(20, 4)
                    .On(Theme.Plain(Theme.White, 6))
                    .With(paper => paper.Angle = -11)
                    .Middle()
                    .Moved(0, -40)
                    .Named("Beaten")
            );
    }

    static SKColor Colour(float strength) =>
        strength switch
        {
            < Even => Theme.Green,
            < Harder => Theme.Gold,
            _ => Theme.Red,
        };
}
