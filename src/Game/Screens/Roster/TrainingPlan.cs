using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Screens.Roster;

/// <summary>One kind of training item: how many there are, and how many shall be used.</summary>
public sealed class TrainingItem(ItemXpDefinition definition, int ownedItems)
{
    public ItemXpDefinition Definition => definition;
    public int OwnedItems => ownedItems;
    public int SelectedItems { get; internal set; }

    /// <summary>There is another one to add.</summary>
    public bool HasRoom => SelectedItems < OwnedItems;
}

/// <summary>What shall be spent on a wrestler's next levels, and how far that gets it.</summary>
public sealed class TrainingPlan
{
    readonly WrestlerTemplate _wrestler;
    readonly CharacterGameData _tables;
    readonly IPlayerView _player;
    readonly string _currencyId;

    public TrainingPlan(WrestlerTemplate wrestler, GameData game, IPlayerView player)
    {
        (_wrestler, _tables, _player) = (wrestler, game.Characters, player);
        var kinds = game.ItemXpGamedata.For(wrestler.Data.Affinity);
        _currencyId = kinds.FirstOrDefault()?.Currency?.Id ?? "";
        Missing = [.. kinds.Where(kind => player.GetItemCount(kind.ItemId) <= 0)];
        Items =
        [
            .. kinds
                .Select(kind => new TrainingItem(kind, player.GetItemCount(kind.ItemId)))
                .Where(item => item.OwnedItems > 0),
        ];
        HighestLevel = FindHighestLevel();
    }

    /// <summary>What the player has for this wrestler, from the least to the most experience.</summary>
    public IReadOnlyList<TrainingItem> Items { get; }

    /// <summary>What would suit this wrestler, too, but isn't there.</summary>
    public IReadOnlyList<ItemXpDefinition> Missing { get; }

    public int Experience => _wrestler.Experience + Items.Sum(item => item.Definition.Experience * item.SelectedItems);

    public Price Price => new(_currencyId, Items.Sum(item => item.Definition.Cost * item.SelectedItems));

    int MissingMoney => Math.Max(0, Price.Amount - _player.GetCurrencyBalance(_currencyId));

    public IReadOnlyDictionary<string, int> Chosen =>
        Items
            .Where(item => item.SelectedItems > 0)
            .ToDictionary(item => item.Definition.ItemId, item => item.SelectedItems);

    /// <summary>The level that the chosen items lead to.</summary>
    public int Level => Math.Max(_wrestler.Level, _tables.GetCharacterLevel(Experience));

    /// <summary>As far as the player's items and money lead; nobody outgrows the player.</summary>
    public int HighestLevel { get; }

    int OwnedExperience => Items.Sum(item => item.Definition.Experience * item.OwnedItems);

    /// <summary>Neither the game nor the player's own level leaves room for more.</summary>
    public bool IsGrown => _wrestler.Level >= _wrestler.MaxLevel || _wrestler.Level >= _player.Level;

    /// <summary>Why there is no room for more.</summary>
    string Limit => _wrestler.Level >= _wrestler.MaxLevel ? "Character_Full_Grown" : "Character_At_Max_Level";

    /// <summary>There is another level to aim for, if there are items for it.</summary>
    public bool CanRise => !IsGrown && Level < _player.Level && Level < _wrestler.MaxLevel;

    /// <summary>All that the player has wouldn't bring the next level: more has to be bought.</summary>
    public bool LacksItems =>
        !IsGrown && _wrestler.Experience + OwnedExperience < ExperienceOf(Math.Min(Level + 1, _wrestler.MaxLevel));

    /// <summary>Why it can't be carried out as it is, or an empty text.</summary>
    public string Objection =>
        IsGrown ? Limit
        : Level > _player.Level ? "Food_TooMuch"
        : Chosen.Count == 0 ? "No_xp_Items_Selected"
        : Level == _wrestler.Level ? "Loc_Not_Enough_Xp_Items"
        : "";

    public void Add(TrainingItem item)
    {
        if (item.HasRoom && Level < _wrestler.MaxLevel)
            item.SelectedItems++;
    }

    public static void Remove(TrainingItem item) => item.SelectedItems = Math.Max(0, item.SelectedItems - 1);

    /// <summary>Aims for one level more. Answers why not, or an empty text.</summary>
    public string Raise()
    {
        if (Items.Count == 0)
            return "There are no XP Items available to level up.";
        if (!CanRise)
            return Limit;
        if (_wrestler.Experience + OwnedExperience < ExperienceOf(Level + 1))
            return "Not enough XP Items to level up.";
        AutoSelectXpItems(Level + 1);
        return "";
    }

    /// <summary>Aims for one level less. Answers why not, or an empty text.</summary>
    public string Lower()
    {
        if (Items.Count == 0)
            return "There are no XP Items available to level up.";
        if (Level == _wrestler.Level)
            return "You can't select lower level than current level!";
        int before = Level;
        for (int aim = before - 1; Level == before; aim--) // one large item may be several levels
            AutoSelectXpItems(aim);
        return "";
    }

    /// <summary>Where no level can be reached, it shows what the next one would take.</summary>
    public void RaiseToHighest()
    {
        if (HighestLevel > _wrestler.Level)
            AutoSelectXpItems(HighestLevel);
        else
            Raise();
    }

    /// <summary>
    /// Chooses anew what reaches a level: few large items, or many small ones where the large ones would lead beyond the
    /// player's own level or cost more than there is.
    /// </summary>
    public void AutoSelectXpItems(int expectedLevel)
    {
        IEnumerable<TrainingItem>[] orders = [Items.Reverse(), Items];
        Choose(expectedLevel, orders.MinBy(Obstacles)!);

        (int LevelsTooMany, int MissingMoney) Obstacles(IEnumerable<TrainingItem> order)
        {
            Choose(expectedLevel, order);
            return (Math.Max(0, Level - _player.Level), MissingMoney);
        }
    }

    int FindHighestLevel()
    {
        int level = Math.Min(_tables.GetCharacterLevel(_wrestler.Experience + OwnedExperience), _player.Level);
        for (; level > _wrestler.Level; level--)
        {
            AutoSelectXpItems(level);
            if (Level <= _player.Level && MissingMoney == 0)
                break;
        }
        Clear();
        return Math.Max(level, _wrestler.Level);
    }

    void Choose(int level, IEnumerable<TrainingItem> order)
    {
        Clear();
        foreach (var item in order)
            while (item.HasRoom && Experience < ExperienceOf(level))
                item.SelectedItems++;
        foreach (var item in Items) // the last one may have made smaller ones needless
            while (item.SelectedItems > 0 && Experience - item.Definition.Experience >= ExperienceOf(level))
                item.SelectedItems--;
    }

    void Clear()
    {
        foreach (var item in Items)
            item.SelectedItems = 0;
    }

    int ExperienceOf(int level) => _tables.GetCharacterLevelData(level)?.Experience ?? int.MaxValue;
}
