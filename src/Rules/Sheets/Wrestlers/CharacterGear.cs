namespace VexoGame.Rules.Sheets;

/// <summary>What a wrestler wears in its six slots, tier by tier.</summary>
public sealed class CharacterGearData(Row row)
{
    public string Id { get; } = row.Text("id");

    public IReadOnlyDictionary<int, CharacterGearDetailData> GearDetailsData { get; } =
        row.DetailsBy(
            "characterGearDetail",
            detail => new CharacterGearDetailData(detail),
            detail => detail.Tier,
            badRowLine: "Error while loading json data for character gear id '{0}'."
        );

    public int MaxTier => GearDetailsData.Keys.DefaultIfEmpty().Max();

    public CharacterGearDetailData? GetGearSlots(int tier) => GearDetailsData.GetValueOrDefault(tier);
}

/// <summary>One tier of a gear set.</summary>
public sealed class CharacterGearDetailData(Row row)
{
    public string Id { get; } = row.Key;
    public int Tier { get; } = row.Int("gearTier");
    public int LevelRequirement { get; } = row.Int("levelRequirement");
    public int RankRequirement { get; } = row.Int("rankRequirement");

    /// <summary>The gear item of each of "slot1" to "slot6"; an empty text where there is none.</summary>
    public IReadOnlyDictionary<string, string> Slots { get; } =
        GearSlots.All.ToDictionary(slot => slot, slot => row.Link($"{slot}ItemGearId", "itemGear"));
}

/// <summary>The names of a wrestler's six gear slots.</summary>
public static class GearSlots
{
    public static IReadOnlyList<string> All { get; } = ["slot1", "slot2", "slot3", "slot4", "slot5", "slot6"];
}

/// <summary>What crafted gear adds to the stats, tier by tier.</summary>
public sealed class CharacterGearStatsData(Row row)
{
    readonly IReadOnlyDictionary<int, CharacterGearStatsDetailsData> _tiers = row.DetailsBy(
        "characterGearStatsDetail",
        detail => new CharacterGearStatsDetailsData(detail),
        detail => detail.GearTier,
        badRowLine: "Failed to deserialize Character Gear Stats Details"
    );

    public string Id { get; } = row.Text("id");

    public IReadOnlyList<CharacterGearSlotData> GetGearSlotData(int gearTier, string slotId) =>
        _tiers.GetValueOrDefault(gearTier)?.GetSlotsData(slotId) ?? [];
}

/// <summary>What the slots add at one tier.</summary>
public sealed class CharacterGearStatsDetailsData(Row row)
{
    readonly Dictionary<string, IReadOnlyList<CharacterGearSlotData>> _slots = GearSlots.All.ToDictionary(
        slot => slot,
        slot =>
            row.Details(
                $"gearS{slot[1..]}",
                bonus => new CharacterGearSlotData(bonus, slot),
                badRowLine: "Failed to deserialize Character Gear Slot Data"
            )
    );

    public int GearTier { get; } = row.Int("gearTier");

    public IReadOnlyList<CharacterGearSlotData> GetSlotsData(string slotId) => _slots.GetValueOrDefault(slotId) ?? [];
}

/// <summary>One bonus of one slot. Its cells carry the slot's name.</summary>
public sealed class CharacterGearSlotData(Row row, string slot)
{
    const int kMaxDecimalsInGearValue = 5;

    public EMoveStatModifier SlotStat { get; } = row.Enum<EMoveStatModifier>($"{slot}Stat");
    public float SlotAmount { get; } = row.Float($"{slot}Amount", kMaxDecimalsInGearValue, 0, needed: true);

    public CharacterGearStats Stats =>
        SlotStat switch
        {
            EMoveStatModifier.STRENGTH => new() { Strength = SlotAmount },
            EMoveStatModifier.ENDURANCE or EMoveStatModifier.STAMINA => new() { Stamina = SlotAmount },
            EMoveStatModifier.CRITICALCHANCE => new() { CriticalChance = SlotAmount },
            EMoveStatModifier.CRITICALDAMAGE => new() { CriticalDamage = SlotAmount },
            EMoveStatModifier.SPEED => new() { Speed = SlotAmount },
            EMoveStatModifier.HP => new() { Health = SlotAmount },
            EMoveStatModifier.CHARISMA => new() { Charisma = SlotAmount },
            _ => new(),
        };
}

/// <summary>Gear that a wrestler shows in place of its set's.</summary>
public sealed class CharacterGearOverrideData(Row row)
{
    readonly IReadOnlyList<CharacterGearOverrideDetailData> _details = row.Details(
        "characterGearOverrideDetail",
        detail => new CharacterGearOverrideDetailData(detail),
        badRowLine: "Failed to deserialize Character Gear Override Detail Data"
    );

    public string Id { get; } = row.Text("id");

    /// <summary>The item for the tier, else the first one for the slot, else an empty text.</summary>
    public string GetGearOverrideItemId(string slotId, int gearTier)
    {
        var ofSlot = _details.Where(detail => $"slot{detail.GearSlot}" == slotId).ToList();
        return (ofSlot.Find(detail => detail.GearTier == gearTier) ?? ofSlot.FirstOrDefault())?.ItemGearId ?? "";
    }
}

/// <summary>One item that is shown in another's place.</summary>
public sealed class CharacterGearOverrideDetailData(Row row)
{
    public int GearTier { get; } = row.Int("gearTier");
    public int GearSlot { get; } = row.Int("gearSlot");
    public string ItemGearId { get; } = row.Link("itemGearId", "itemGear");
}
