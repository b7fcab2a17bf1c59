using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Wrestlers;

/// <summary>What one wrestler wears, and what that adds to its stats.</summary>
public sealed class CharacterGearsController
{
    readonly GameData _game;
    readonly WrestlerData _wrestler;
    readonly Action? _onUpdate;

    public CharacterGearsController(GameData game, WrestlerData wrestler, Action onUpdate)
    {
        _game = game;
        _wrestler = wrestler;
        UpdateGearItems(1, null);
        _onUpdate = onUpdate;
    }

    public int GearTier { get; private set; }

    /// <summary>The set's row of the tier that the slots were built for.</summary>
    public CharacterGearDetailData? GearData { get; private set; }
    public IReadOnlyDictionary<string, GearProgress> GearProgress { get; private set; } =
        new Dictionary<string, GearProgress>();

    public CharacterGearStats AccumulatedProgressionStats { get; private set; } = new();

    /// <summary>Builds a tier's slots; those with a text in <paramref name="crafted"/> are crafted.</summary>
    public void UpdateGearItems(int gearTier, IReadOnlyDictionary<string, string>? crafted)
    {
        // A set can leave the game again: whoever had got to it wears all of the last one that is left.
        int last = _game.Characters.GetMaxGearTier(_wrestler.GearId);
        bool isBeyond = gearTier > last && last > 0;
        if (isBeyond)
            gearTier = last;
        GearTier = gearTier;
        GearData = _game.Characters.GetCharacterGear(_wrestler.GearId, gearTier);
        var slots = new Dictionary<string, GearProgress>();
        foreach (var (slotId, itemId) in GearData?.Slots ?? new Dictionary<string, string>())
            if (_game.GearData.GetGearItem(itemId) is { } item)
                slots.Add(
                    slotId,
                    new(
                        slotId,
                        item,
                        isBeyond || !string.IsNullOrEmpty(crafted?.GetValueOrDefault(slotId)),
                        GetOverride(slotId, gearTier)
                    )
                );
        UpdateGearProgress(gearTier, slots);
    }

    public void UpdateGearProgress(int gearTier, IReadOnlyDictionary<string, GearProgress> slots)
    {
        GearTier = gearTier;
        GearProgress = slots;
        ApplyGearStats();
    }

    /// <summary>Moves tier and marks on, slot by slot; slots beyond the marks aren't crafted.</summary>
    public void UpdateCraftedGears(int gearTier, IReadOnlyList<bool> crafted)
    {
        GearTier = gearTier;
        foreach (var (index, slot) in GearProgress.Values.Index())
            slot.SetEquipped(crafted.ElementAtOrDefault(index));
        ApplyGearStats();
    }

    /// <summary>To be called after a slot has been crafted.</summary>
    public void ApplyGearStats()
    {
        AccumulatedProgressionStats = GearProgress
            .Values.SelectMany(slot => Enumerable.Range(1, GetLevels(slot)).SelectMany(tier => GetBonuses(slot, tier)))
            .Aggregate(new CharacterGearStats(), static (sum, bonus) => sum.SumStats(bonus.Stats));
        _onUpdate?.Invoke();
    }

    /// <summary>The gear's part of a wrestler's power; full for a set crafted to its last tier.</summary>
    public float GetGearScore()
    {
        int most = GearProgress.Count * _game.Characters.GetMaxGearTier(_wrestler.GearId);
        return most == 0
            ? 0
            : (float)GearProgress.Values.Sum(GetLevels) / most * _game.GameConstants.GEARS_CHARACTER_WEIGHT_MOD;
    }

    /// <summary>What players read: a piece that isn't made yet is as good as the one of the set before.</summary>
    public int LevelOf(GearProgress slot) => Math.Max(1, GetLevels(slot));

    /// <summary>A slot has all earlier tiers, and its own once it is crafted.</summary>
    int GetLevels(GearProgress slot) => Math.Max(0, GearTier - 1 + (slot.IsEquipped ? 1 : 0));

    IReadOnlyList<CharacterGearSlotData> GetBonuses(GearProgress slot, int tier) =>
        _game.Characters.GetGearStatsData(_wrestler.GearStatsId, tier, slot.SlotId) ?? [];

    GearItem? GetOverride(string slotId, int tier) =>
        _game.GearData.GetGearItem(
            _game.Characters.GetCharacterGearOverrideData(_wrestler.GearOverrideId, slotId, tier)
        );
}
