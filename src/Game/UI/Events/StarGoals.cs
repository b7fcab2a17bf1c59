using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>What the three stars of a match are given for, to know before it.</summary>
public sealed class StarGoals : Node
{
    public static readonly IReadOnlyList<string> TextLocIds = ["Star_Won", "Star_Health", "Star_Finisher"];

    public StarGoals()
    {
        Height = 46;
        Add(Row(TextLocIds.Select(Goal)).Gap(8));
    }

    static Node Goal(string textLocId) =>
        Row(Icon("round-star", 26, Theme.Star).Align(null, Side.Middle), Text(Loc(textLocId), Theme.Strong).Grow())
            .Gap(8)
            .Pad(12, 4)
            .On(Theme.Badge)
            .Grow();
}
