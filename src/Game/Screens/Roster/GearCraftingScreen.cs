using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Roster;

/// <summary>Makes one piece of a wrestler's gear out of what the player has collected.</summary>
[Page(EScreenNames.GearCraftingScreen)]
public sealed class GearCraftingScreen : WrestlerPage
{
    /// <summary>How long a new piece is seen worn before the bench turns to the next one.</summary>
    const float Admired = 0.9f;

    string _slotId = "";

    protected override string Title => Loc("Gear_Crafting");

    protected override string InfoLocId => "Loc_GearUpgradeScreen_InfoButtonContent";

    GearProgress Slot =>
        Wrestler.GearsController.GearProgress.GetValueOrDefault(_slotId)
        ?? Wrestler.GearsController.GearProgress.Values.First();

    public void Setup(WrestlerTemplate wrestler, string slotId)
    {
        Setup(wrestler);
        _slotId = slotId;
    }

    protected override Node Desk(WrestlerTemplate wrestler) => About(() => Slot, slot => Bench(wrestler, slot));

    Node Bench(WrestlerTemplate wrestler, GearProgress slot)
    {
        // What a worn piece gives is seen beside the wrestler without it
        var (before, dressed) = slot.IsEquipped
            ? (wrestler.Improved(without: slot), wrestler)
            : (wrestler, wrestler.Improved(gear: slot));
        return Column(
                Grid(6, wrestler.GearsController.GearProgress.Values.Select(other => Tab(wrestler, other))),
                Row(
                        Piece(slot).Size(460, 460).Align(null, Side.Middle),
                        Column(
                                Text(Loc(slot.ShownItem.SingularNameLocId), Theme.Name).Named("GearName"),
                                Text(
                                    $"{Loc("Level")} {wrestler.GearsController.LevelOf(slot)}",
                                    Theme.Strong with
                                    {
                                        Colour = Theme.Gold,
                                    }
                                ),
                                Text(Loc(slot.ShownItem.DescriptionLocId)).Wrapped(),
                                ScrollSideways(
                                    Row(
                                            slot.IsEquipped
                                                ? []
                                                : slot.GearItem.Entries.Values.Select(part => new GearRecipeUI(part))
                                        )
                                        .Pad(0, Theme.WideGap)
                                ),
                                Column(
                                        WrestlerPropertyUI
                                            .Growing.Where(property =>
                                                WrestlerPropertyUI.DoesGrow(property, before, dressed)
                                            )
                                            .Select(property => new WrestlerPropertyUI(
                                                property,
                                                () => before,
                                                () => dressed
                                            ))
                                    )
                                    .Gap(6)
                            )
                            .Gap(16)
                            .Grow()
                            .Align(null, Side.Middle)
                    )
                    .Gap(44)
                    .Grow(),
                CraftButton(wrestler, slot).High(100)
            )
            .Gap(Theme.WideGap)
            .On(Theme.Panel)
            .Pad(28, 24);
    }

    Node Tab(WrestlerTemplate wrestler, GearProgress slot) =>
        new GearItemUI(() => wrestler.GearsController.LevelOf(slot), () => slot, () => Do(() => _slotId = slot.SlotId))
        {
            IsSelected = () => Slot == slot,
        }.Named(slot.SlotId);

    static Node Piece(GearProgress slot)
    {
        bool canBeMade = slot.CanCraftGear(Host.Player);
        var colour = Theme.Rarity(slot.ShownItem.RarityType);
        return Stack(
                AssetArt(() => slot.GetGearIconPath, 260)
                    .Middle()
                    .With(icon => icon.Opacity = slot.IsEquipped || canBeMade ? 1 : 0.35f),
                Icon("padlock", 90, Theme.Muted).Middle().ShownIf(() => !slot.IsEquipped && !canBeMade),
                Icon("check-mark", 90, Theme.Green)
                    .Align(Side.End, Side.End)
                    .Moved(-16, -16)
                    .ShownIf(() => slot.IsEquipped)
            )
            .On(slot.IsEquipped ? Theme.Card(colour) : Theme.Empty with { Border = colour })
            .Named("Piece");
    }

    TapButton CraftButton(WrestlerTemplate wrestler, GearProgress slot) =>
        (
            slot.IsEquipped || !slot.CanCraftGear(Host.Player)
                ? Button(Loc(slot.IsEquipped ? "Gear_Worn" : "Gear_NeedsItems"), () => { }).EnabledIf(() => false)
                : PriceButton(
                    Loc("Equip_"),
                    () => new(slot.GearItem.CraftCurrencyId, slot.GearItem.CraftAmount),
                    () => Craft(wrestler, slot)
                )
        ).Named("Craft");

    async Task Craft(WrestlerTemplate wrestler, GearProgress slot)
    {
        if (!await Upgrades.CraftGear(wrestler, slot))
            return;
        var others = Wrestler.GearsController.GearProgress.Values.Where(other =>
            other.SlotId != slot.SlotId && !other.IsEquipped
        );
        if (!others.Any())
            await UIManager.Tell("Crafting Gear", "Crafting for gear is successful!");
        else if (others.FirstOrDefault(other => other.CanCraftGear(Host.Player)) is { } next)
        {
            await this.WaitReal(Admired);
            if (Slot.SlotId == slot.SlotId) // otherwise the player has turned to another one
                _slotId = next.SlotId;
        }
    }
}
