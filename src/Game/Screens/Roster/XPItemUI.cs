using VexoGame.Engine;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Roster;

/// <summary>One kind of food: what it gives, how much there is, and how much shall be eaten.</summary>
public sealed class XPItemUI : Node
{
    public const float Shelf = 150;

    public XPItemUI(TrainingItem item, TrainingPlan plan)
    {
        var kind = item.Definition;
        this.Named("Xp_" + kind.ItemId).High(Shelf);
        this.On(() => item.SelectedItems > 0 ? Theme.Empty with { Border = Theme.Gold } : Theme.Empty);
        Add(
            Row(
                    Stack(AssetArt(() => kind.BigAssetId, 84).Middle())
                        .On(Theme.Card(Theme.Rarity(kind.RarityType)))
                        .Size(118, 118)
                        .Align(null, Side.Middle),
                    Column(
                            Text(Loc(kind.SingularNameLocId), Theme.CardName with { Size = 28 }),
                            Text($"+{kind.Experience} {Loc("Experience")}", Theme.Small),
                            FillBar(() => item.SelectedItems, () => item.OwnedItems, Theme.Gold)
                        )
                        .Gap(8)
                        .Grow()
                        .Align(null, Side.Middle),
                    IconButton("minus", () => TrainingPlan.Remove(item))
                        .Named("Subtract")
                        .EnabledIf(() => item.SelectedItems > 0)
                        .Align(null, Side.Middle),
                    IconButton("plus", () => plan.Add(item), Theme.Confirm)
                        .Named("Add")
                        .EnabledIf(() => item.HasRoom && plan.CanRise)
                        .Align(null, Side.Middle)
                )
                .Gap(16)
                .Pad(16, 0)
        );
    }
}
