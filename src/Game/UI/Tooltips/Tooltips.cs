using VexoGame.Engine;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.UI;

/// <summary>
/// Explains what was tapped. During a tutorial only items are explained. Whoever pauses a fight meanwhile goes on with
/// it in <c>onClosed</c>.
/// </summary>
public static class Tooltips
{
    public static Task ShowItem(Node tapped, ItemDataBase item) =>
        item.Category == ERewardType.UnknownReward
            ? Task.CompletedTask
            : Show<ItemTooltipModal>(tapped, null, tooltip => tooltip.Item = item);

    public static Task ShowStatusEffect(Node tapped, StatusEffectDetailsData effect, Action? onClosed = null) =>
        ShowOutsideTutorial<StatusEffectTooltipModal>(tapped, onClosed, tooltip => tooltip.Effect = effect);

    public static Task ShowAvatar(Node tapped, WrestlerTemplate wrestler, Action? onClosed = null) =>
        ShowOutsideTutorial<AvatarTooltipModal>(tapped, onClosed, tooltip => tooltip.Wrestler = wrestler);

    public static Task ShowPower(Node tapped) => ShowOutsideTutorial<WrestlerPowerTooltipModal>(tapped, null, _ => { });

    static Task ShowOutsideTutorial<T>(Node tapped, Action? onClosed, Action<T> fill)
        where T : TooltipModal
    {
        if (!UIHost.Current.IsTutorialRunning)
            return Show(tapped, onClosed, fill);
        onClosed?.Invoke(); // or a fight that waits for it would wait for ever
        return Task.CompletedTask;
    }

    static Task Show<T>(Node tapped, Action? onClosed, Action<T> fill)
        where T : TooltipModal =>
        ReferenceHolder.Instance.UIManagerInstance.Open<T>(
            tooltip =>
            {
                fill(tooltip);
                tooltip.SetupModal(tapped, onClosed);
            },
            closeLastPopup: false
        );

    internal static IEnumerable<MoveTemplate> SpecialAndFinisher(this CharacterMovesController moves) =>
        moves.FinisherMove == null ? moves.SpecialMoves : moves.SpecialMoves.Append(moves.FinisherMove);
}
