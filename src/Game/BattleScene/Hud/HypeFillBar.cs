using VexoGame.Engine;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>What the crowd has given the player: full bars pay for specials.</summary>
sealed class HypeFillBar : Node
{
    const int Bars = 3;

    public HypeFillBar(CharacterHype hype)
    {
        this.Named("Hype").Size(372, 168).Align(Side.Start, Side.End).Moved(30, -30);
        Add(
            Column(
                    Row(
                        Icon("flame", 74, Theme.Orange),
                        Text(Loc("Hype"), Theme.Heading).Align(null, Side.Middle),
                        Space(),
                        Text(() => $"{hype.CurrentLevel}", Theme.Hero with { Size = 66, Bottom = Theme.Gold })
                            .Named("Level")
                            .Align(null, Side.Middle)
                    ),
                    Row(Enumerable.Range(0, Bars).Select(bar => Bar(() => hype.GetFill(bar), Theme.Orange, 34).Grow()))
                )
                .Gap(8)
                .Pad(22, 14)
                .On(Theme.Panel)
                .Kept()
        );
    }
}
