using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>One ingredient of a piece of gear: how many there are, and how many it takes.</summary>
public sealed class GearRecipeUI : TapButton
{
    readonly GearItem? _item;

    public GearRecipeUI(GearRecipe gearRecipe)
    {
        _item = UIHost.Current.GameData.GearData.GetGearItem(gearRecipe.Recipe);
        int Owned() => UIHost.Current.Player.GetItemCount(gearRecipe.Recipe);
        bool IsEnough() => Owned() >= gearRecipe.Amount;
        this.Named("Recipe_" + gearRecipe.Recipe).Size(150, 168);
        Face = Theme.Card(Theme.Rarity(_item?.RarityType ?? ERarity.UNKNOWN));
        Add(
            AssetArt(() => _item?.BigAssetId, 84).Middle().Moved(0, -18),
            Text(() => $"{NumberUtils.FormatLarge(Owned())}/{NumberUtils.FormatLarge(gearRecipe.Amount)}", Theme.Strong)
                .With(count =>
                    count.Bind(() => count.Look = Theme.Strong with { Colour = IsEnough() ? Theme.Green : Theme.White })
                )
                .Centred()
                .On(Theme.Badge)
                .High(40)
                .Align(Side.Fill, Side.End)
                .Pad(6, 0),
            Stack().On(() => Theme.Frame(IsEnough() ? Theme.Green : Theme.Line, 4))
        );
    }

    protected override Task OnTap() => _item == null ? Task.CompletedTask : Tooltips.ShowItem(this, _item);
}
