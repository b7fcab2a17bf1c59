using VexoGame.Engine;
using VexoGame.Player.Pvp;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Result;

/// <summary>What a fight against another player has changed, and where the player stands now.</summary>
public sealed record PvpStanding(PvpPoints Points, long Score);

/// <summary>Each reason for points on a line of its own, and the new total below.</summary>
sealed class PvpPointControllerUI : Node
{
    const string PvpPointIdPrefix = "Loc_PvpPoint_";
    const float Step = 0.15f;

    public PvpPointControllerUI(Func<PvpStanding?> standing) =>
        Add(
            Column(() => standing() is { } known ? [known] : Array.Empty<PvpStanding>(), Show)
                .ShownIf(() => standing() != null)
        );

    static Node Show(PvpStanding standing) =>
        Column([.. standing.Points.Entries.Select(Line), Total(standing)]).Gap(14);

    static Node Line(PvpPointsDetailsDefinition entry, int place) =>
        new PopIn(
            Step * place,
            Text(
                    $"{(entry.Points > 0 ? "+" : "")}{entry.Points} {Loc(PvpPointIdPrefix + entry.Id)}",
                    Theme.Heading with
                    {
                        Size = 34,
                    }
                )
                .Centred()
                .On(Theme.Row)
                .Pad(16, 9)
        );

    static Node Total(PvpStanding standing) =>
        new PopIn(
            Step * standing.Points.Entries.Count,
            Row(
                    Icon("trophy-cup", 62, Theme.Gold),
                    Text($"{standing.Score}", Theme.Name).Named("Total").Align(null, Side.Middle),
                    Text(Loc("Duel_Score"), Theme.Strong).Align(null, Side.Middle),
                    WrestlerParts
                        .AffinityRelation(
                            () => standing.Points.Diff > 0 ? AffinityPower.Strong : AffinityPower.Weak,
                            44
                        )
                        .Align(null, Side.Middle)
                )
                .Gap(16)
                .Pad(28, 8)
                .On(Theme.Badge) // whatever glows in the hall behind it
                .Align(Side.Middle)
        );
}
