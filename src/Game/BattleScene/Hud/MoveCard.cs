using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>The face that special and finisher cards share.</summary>
static class MoveCard
{
    static readonly TextLook _title = Theme.CardName with { Size = 25 };

    /// <summary>The move in its best moment, its name, and what else it does.</summary>
    public static IEnumerable<Node> Face(WrestlerTemplate wrestler, MoveTemplate move, string footnote, SKColor colour)
    {
        yield return WrestlerParts.MovePicture(wrestler.ID, move, 96).Pad(8, 8, 8, 46);
        yield return Stack().On(Theme.Fade(Theme.Night, 14)).High(130).Align(Side.Fill, Side.End);
        yield return Column(
                Text(Loc(move.MoveData.Name), _title).Centred(),
                Text(footnote, Theme.Small with { Colour = Theme.Lighter(colour, 0.5f) }).Centred()
            )
            .Gap(0)
            .Align(Side.Fill, Side.End)
            .Pad(8, 0, 8, 10);
    }
}
