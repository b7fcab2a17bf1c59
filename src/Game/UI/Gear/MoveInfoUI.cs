using VexoGame.Engine;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Wrestlers;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>One move of a wrestler, its level, and whether it can be practised further.</summary>
public sealed class MoveInfoUI : TapButton
{
    public MoveInfoUI(WrestlerTemplate wrestler, MoveTemplate move, Func<Task>? tapped = null)
        : base(tapped)
    {
        this.Named("Move_" + move.Id).High(108);
        Face = Theme.Empty with { Border = move.IsFinisherCard ? Theme.Gold : Theme.Line };
        Add(
            Row(
                    WrestlerParts.MovePicture(wrestler.ID, move, 72).With(picture => picture.Clip = 10).Wide(130),
                    Column(
                            Text(Loc(move.MoveData.Name), Theme.CardName).Wrapped().Named("Name"),
                            Text(move.IsFinisherCard ? Loc("Finisher") : $"{Loc("Level")}: {move.Level}", Theme.Small)
                                .Named("Level")
                        )
                        .Gap(2)
                        .Grow()
                        .Align(null, Side.Middle)
                )
                .Gap(12)
                .Pad(8, 8, 14, 8),
            CanGrow(() => !move.IsFinisherCard && move.CanLevelUpMove(wrestler.Rank, UIHost.Current.Player))
                .Align(Side.End, Side.Start)
                .Moved(10, -10)
        );
    }
}
