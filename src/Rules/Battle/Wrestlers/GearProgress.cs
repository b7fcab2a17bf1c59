using System.Globalization;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Wrestlers;

/// <summary>One gear slot of a wrestler: the item of its tier, and whether that is crafted yet.</summary>
public sealed class GearProgress(string slotId, GearItem gearItem, bool isEquipped, GearItem? overrideItem = null)
{
    public string SlotId => slotId;
    public GearItem GearItem => gearItem;

    /// <summary>What the wrestler shows: its own version of the item if it has one.</summary>
    public GearItem ShownItem => overrideItem ?? gearItem;

    public string GetGearIconPath => ShownItem.BigAssetId != "" ? ShownItem.BigAssetId : GetGenericIconPath;

    /// <summary>Stands for any item of this slot that has no picture of its own.</summary>
    public string GetGenericIconPath => "ItemGear_" + CultureInfo.InvariantCulture.TextInfo.ToTitleCase(slotId);

    public bool IsEquipped { get; private set; } = isEquipped;

    public void SetEquipped(bool value) => IsEquipped = value;

    public bool CanCraftGear(IPlayerView player) =>
        gearItem.Entries.Values.All(part => player.GetItemCount(part.Recipe) >= part.Amount);
}
