using VexoGame.Engine;
using VexoGame.Rules.Battle.Moves;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>One move of a wrestler, its level, and whether it can be practised further.</summary>
public sealed class MoveInfoUI : TapButton
{
    public MoveInfoUI(MoveTemplate move, Func<int> wrestlerRank, Func<Task>? tapped = null)
        : base(tapped)
    {
        this.Named("Move_" + move.Id).Size(420, 108);
        Face = Theme.Panel with { Border = move.IsFinisherCard ? Theme.Gold : Theme.Line };
        Add(
            Row(
                    AssetArt(() => move.MoveData.IconId, 72).Align(null, Side.Middle),
                    Column(
                            Text(Loc(move.MoveData.Name), Theme.CardName).Named("Name"),
                            Text(() => $"{Loc("Level")}: {move.Level}", Theme.Small)
                                .Named("Level")
                                .ShownIf(() => !move.IsFinisherCard)
                        )
                        .Gap(2)
                        .Grow()
                        .Align(null, Side.Middle)
                )
                .Gap(16)
                .Pad(18, 0),
            News(() => !move.IsFinisherCard && move.CanLevelUpMove(wrestlerRank(), UIHost.Current.Player))
                .Align(Side.End, Side.Start)
                .Moved(10, -10)
        );
    }
}
