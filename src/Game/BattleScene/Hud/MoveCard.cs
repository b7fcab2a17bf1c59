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
    /// <param name="room">Letters that have room on a line.</param>
    public static IEnumerable<Node> Face(
        WrestlerTemplate wrestler,
        MoveTemplate move,
        int room,
        string footnote,
        SKColor colour
    )
    {
        yield return WrestlerParts.MovePicture(wrestler.ID, move, 96).Pad(8, 8, 8, 46);
        yield return Stack().On(Theme.Fade(Theme.Night, 14)).High(130).Align(Side.Fill, Side.End);
        yield return Column(
                Text(Broken(Loc(move.MoveData.Name), room), _title).Centred(),
                Text(footnote, Theme.Small with { Colour = Theme.Lighter(colour, 0.5f) }).Centred()
            )
            .Gap(0)
            .Align(Side.Fill, Side.End)
            .Pad(8, 0, 8, 10);
    }

    /// <summary>A long name would be tiny on one line. It is broken near its middle, and never within a word.</summary>
    static string Broken(string name, int room)
    {
        if (name.Length <= room || !name.Contains(' '))
            return name;
        int middle = name.Length / 2;
        int space = Enumerable.Range(0, name.Length).Where(at => name[at] == ' ').MinBy(at => Math.Abs(at - middle));
        return $"{name[..space]}\n{name[(space + 1)..]}";
    }
}
