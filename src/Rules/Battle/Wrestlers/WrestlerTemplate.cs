using VexoGame.Base;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Wrestlers;

/// <summary>One wrestler as somebody has it: at a level and a rank, with its gear, its moves and its health.</summary>
public sealed class WrestlerTemplate
{
    const string FirstEditionTag = "tag_firstEdition";

    readonly GameData _game;
    int _initialHealth;

    public WrestlerTemplate(GameData game, WrestlerData data, int level, int rank, bool isNft = false)
    {
        _game = game;
        Data = data;
        // A rank that only an older edition had counts as the one below, as with levels.
        RankData = game.Characters.Ranks.Values.LastOrDefault(known => known.Id <= rank)
            ?? throw new ArgumentOutOfRangeException(nameof(rank), rank, "There is no such rank.");
        IsNFT = isNft || data.IsNFT;
        Level = ClampLevel(level);
        MovesController = new CharacterMovesController(game, data, CalculatePowerScore);
        GearsController = new CharacterGearsController(game, data, OnUpdateGears);
        CharacterStats = new CharacterStats(
            data.ProgressionData,
            Level,
            MaxLevel,
            RankData,
            game.Characters.CommonMaxRank ?? RankData,
            GearsController.AccumulatedProgressionStats,
            IsNFT
        );
        CalculatePowerScore();
        Health = MaxHealth;
    }

    /// <summary>The opponent that a battle of the game data describes.</summary>
    public static WrestlerTemplate FromEnemy(GameData game, Enemy enemy)
    {
        var data = game.Characters.GetWrestler(enemy.CharacterId)
            ?? throw new ArgumentException($"There is no wrestler '{enemy.CharacterId}'.", nameof(enemy));
        var wrestler = new WrestlerTemplate(game, data, enemy.Level, enemy.Rank);
        wrestler.MovesController.SetOrderedMoveLevels(enemy.MoveLevels);
        wrestler.GearsController.UpdateCraftedGears(enemy.GearTier, enemy.CraftedGears);
        return wrestler;
    }

    /// <summary>The new level, after a change.</summary>
    public event Action<int>? OnChangeLevel;

    public WrestlerData Data { get; }
    public CharacterMovesController MovesController { get; }
    public CharacterGearsController GearsController { get; }
    public CharacterStats CharacterStats { get; }

    /// <summary>Held in a wallet, which raises its stats and lets it ascend.</summary>
    public bool IsNFT { get; }
    public string InventoryId { get; private set; } = "";
    public int Level { get; private set; }
    public int MaxLevel => _game.Characters.MaxLevel;
    public int Experience { get; private set; }
    public CharacterRankData RankData { get; }

    /// <summary>The highest rank that this wrestler can reach.</summary>
    public CharacterRankData? CurrentMaxRank =>
        IsNFT ? _game.Characters.AscendedMaxRank ?? _game.Characters.CommonMaxRank : _game.Characters.CommonMaxRank;

    public int Power { get; private set; }

    /// <summary>What the battle takes from; it may fall below 0.</summary>
    public int Health { get; set; }

    public string ID => Data.ID;
    public string Name => Data.Name;
    public int Rank => RankData.Id;
    public int MaxHealth => CharacterStats.Stats.Health;
    public int Strength => CharacterStats.Stats.Strength;
    public int Stamina => CharacterStats.Stats.Stamina;
    public int Charisma => CharacterStats.Stats.Charisma;
    public float Speed => CharacterStats.Stats.Speed;
    public float CriticalChance => CharacterStats.Stats.CriticalChance;
    public float CriticalDamage => CharacterStats.Stats.CriticalDamage;

    public bool IsDead => Health < 1;
    public int GetDamageDealt => MaxHealth - Health;
    public float GetNormalizedCurrentHealth => MaxHealth == 0 ? 0 : (float)Health / MaxHealth;
    public float GetPercentageCurrentHealth => MaxHealth == 0 ? 0 : Health * 100 / MaxHealth;
    public bool IsFirstEdition => HasTag(FirstEditionTag);

    public bool HasTag(string tag) => Data.CharacterTagIds.Contains(tag);

    public void SetExperience(int experience) => Experience = experience;

    /// <summary>The gear of a tier; slots with a text in <paramref name="crafted"/> are crafted.</summary>
    public void SetGearProgress(int gearTier, IReadOnlyDictionary<string, string> crafted) =>
        GearsController.UpdateGearItems(gearTier, crafted);

    public void SetInventoryId(string id) => InventoryId = id;

    /// <summary>Never below 1, whatever level the wrestler is unlocked at.</summary>
    public int GetLevel() => Math.Max(1, Level);

    public int ChangeLevel(int delta)
    {
        Level = ClampLevel(Level + delta);
        CharacterStats.ChangeLevel(Level);
        CalculatePowerScore();
        OnChangeLevel?.Invoke(Level);
        return Level;
    }

    /// <summary>Health and cards as a battle begins, whatever an earlier one left.</summary>
    public void PrepareForBattle(ClipLibrary clips, bool hasEveryBasicMove)
    {
        MovesController.PrepareForBattle(clips, hasEveryBasicMove);
        Health = MaxHealth;
    }

    /// <summary>Remembers the health at the start of a move.</summary>
    public void UpdateInitialHeath() => _initialHealth = Health;

    /// <summary>How the health has changed since the move began.</summary>
    public int GetRoundHealth() => Health - _initialHealth;

    public bool CanRankUp(IPlayerView player) =>
        CurrentMaxRank is { } highest
        && Rank < highest.Id
        && player.GetItemCount(Data.ShardItem) >= _game.Characters.GetRankShardCost(Rank + 1);

    /// <summary>
    /// Training items of its affinity count as experience. No wrestler outgrows its owner, so items that are too large
    /// don't help.
    /// </summary>
    public bool CanLevelUp(IPlayerView player)
    {
        if (
            Level >= MaxLevel
            || Level >= player.Level
            || _game.Characters.GetCharacterLevelData(Level + 1) is not { } next
        )
            return false;
        var items = _game.ItemXpGamedata.For(Data.Affinity);
        return LeadsToNext(items) || LeadsToNext(items.Reverse());

        bool LeadsToNext(IEnumerable<ItemXpDefinition> order)
        {
            int experience = Experience;
            foreach (var item in order)
            {
                int missing = Math.Max(0, next.Experience - experience);
                int needed = (missing + item.Experience - 1) / Math.Max(1, item.Experience);
                experience += item.Experience * Math.Min(needed, player.GetItemCount(item.ItemId));
            }
            return experience >= next.Experience && _game.Characters.GetCharacterLevel(experience) <= player.Level;
        }
    }

    public bool IsOwned(IPlayerView player) => player.OwnedWrestlers.Any(owned => owned.ID == ID);

    public bool AnyUpgradePossible(IPlayerView player) =>
        IsOwned(player)
        && (
            CanLevelUp(player)
            || CanRankUp(player)
            || MovesController.CanLevelUpAnyMove(Rank, player)
            || CanCraftAnyGear(player)
        );

    public bool IsReadyToUnlock(IPlayerView player) => player.GetItemCount(Data.ShardItem) >= Data.UnlockShards;

    public bool CanCraftAnyGear(IPlayerView player) =>
        GearsController.GearProgress.Values.Any(slot => !slot.IsEquipped && slot.CanCraftGear(player));

    public void CalculatePowerScore()
    {
        var constants = _game.GameConstants;
        float kit =
            Share(GetLevel(), MaxLevel) * constants.LEVEL_CHARACTER_WEIGHT_MOD
            + Share(Rank, _game.Characters.CommonMaxRank?.Id ?? 1) * constants.RANK_CHARACTER_WEIGHT_MOD
            + GearsController.GetGearScore()
            + MovesController.GetMoveScore(Strength);
        float creep = Data.ProgressionData.ComplianceData.Sum(static row => row.Compliance);
        float power = creep * (kit * (constants.MAX_PS_VALUE - constants.MIN_PS_VALUE) + constants.MIN_PS_VALUE);
        Power = Math.Clamp(MathfUtils.RoundToInt(power), constants.MIN_PS_VALUE, constants.MAX_PS_VALUE);
    }

    public override string ToString() =>
        $"""
            ID: {ID}
            Level: {Level}
            Rank: {Rank}
            Health: {Health}/{MaxHealth}

            Stats:
            {CharacterStats.Stats}

            Gears:
            {GearsController.AccumulatedProgressionStats}

            Moves:
            {MovesController.SerializeObject()}
            """;

    void OnUpdateGears()
    {
        CharacterStats.ApplyGearProgression(GearsController.AccumulatedProgressionStats);
        CalculatePowerScore();
        Health = MaxHealth;
    }

    int ClampLevel(int level) => Math.Min(Math.Max(level, Data.UnlockLevel), MaxLevel);

    /// <summary>How far a value has come from 1 to the most.</summary>
    static float Share(int value, int most) => most <= 1 ? 0 : (value - 1f) / (most - 1);
}
