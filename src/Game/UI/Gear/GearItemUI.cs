using VexoGame.Engine;
using VexoGame.Rules.Battle.Wrestlers;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>One gear slot of a wrestler: crafted, ready to be crafted, or still out of reach.</summary>
public sealed class GearItemUI : TapButton
{
    public GearItemUI(Func<int> level, Func<GearProgress?> gearProgress, Func<Task>? tapped = null)
        : base(tapped)
    {
        bool CanCraft() =>
            tapped != null && gearProgress() is { IsEquipped: false } gear && gear.CanCraftGear(UIHost.Current.Player);
        bool IsEquipped() => gearProgress()?.IsEquipped == true;
        Solid = tapped != null;
        this.High(110);
        this.On(() =>
            IsEquipped() ? Theme.Card(Theme.Rarity(gearProgress()!.ShownItem.RarityType))
            : CanCraft() ? Theme.Empty with { Border = Theme.Green }
            : Theme.Empty
        );
        Add(
            AssetArt(() => gearProgress()?.GetGearIconPath, 66)
                .Middle()
                .With(icon => icon.Bind(() => icon.Opacity = IsEquipped() ? 1 : 0.4f)),
            Badge(() => $"{level()}").Size(34, 32).Align(Side.Start, Side.Start).Moved(5, 5),
            Icon("plus", 38, Theme.Green).Align(Side.End, Side.End).Moved(-6, -6).ShownIf(CanCraft),
            Stack().On(Theme.Frame(Theme.White)).ShownIf(() => IsSelected())
        );
    }

    /// <summary>The one that the page is about.</summary>
    public Func<bool> IsSelected { get; init; } = () => false;
}
