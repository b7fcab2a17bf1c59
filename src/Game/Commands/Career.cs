using VexoGame.Base;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Commands;

/// <summary>
/// A newcomer with one wrestler, who puts whatever the fights bring into its levels, stars and gear, and
/// buys nothing. Chances count as what they bring on average.
/// </summary>
sealed class Career
{
    const string Coins = "Coins";
    const string Energy = "CampaignEnergy";

    readonly GameData _game;
    readonly WrestlerData _wrestler;
    readonly Dictionary<string, double> _bag = [];
    readonly HashSet<string> _worn = [];
    int _managerXp;
    int _xp;
    int _gearTier = 1;

    public Career(GameData game, WrestlerData wrestler)
    {
        (_game, _wrestler) = (game, wrestler);
        _bag[Energy] = _game.PlayerLevelXpGameData.GetPlayerLevelUpDefinitionById(1).CampaignEnergyCap;
        var start = (JsonMap)((JsonMap)game.AllData["newPlayer"]!)["Default_Profile"]!;
        Earn(game.RewardPackGameData.GetRewardPackDetailsById(start["rewardPackId"] as string));
    }

    public int ManagerLevel { get; private set; } = 1;
    public int Level { get; private set; } = 1;
    public int Rank { get; private set; } = 1;
    public double EnergyLeft => Held(Energy);

    /// <summary>The wrestler as trained so far.</summary>
    public WrestlerTemplate Fighter()
    {
        var fighter = new WrestlerTemplate(_game, _wrestler, Level, Rank);
        fighter.GearsController.UpdateGearItems(_gearTier, _worn.ToDictionary(slot => slot, slot => Slots[slot]));
        return fighter;
    }

    public void Earn(IEnumerable<RewardPackDetails> rewards)
    {
        foreach (var line in rewards)
        {
            double amount = line.Amount > 0 ? line.Amount : (line.Min + line.Max) / 2.0;
            if (line.Probability > 0)
                amount *= line.Probability / 100.0;
            if (line.ItemRewardDefinition.RewardType == ERewardType.PlayerXpReward)
                _managerXp += (int)amount;
            else
                Add(line.ItemRewardDefinition.Id, amount);
        }
        while (
            _game.PlayerLevelXpGameData.GetPlayerLevelUpDefinitionById(ManagerLevel + 1) is { Level: > 0 } next
            && _managerXp >= next.Experience
        )
        {
            ManagerLevel++;
            Earn(next.RewardPack.Rewards);
        }
    }

    /// <summary>Energy comes back, but not beyond its cap.</summary>
    public void Spend(double energy, double minutes)
    {
        double left = Held(Energy) - energy;
        int cap = _game.PlayerLevelXpGameData.GetPlayerLevelUpDefinitionById(ManagerLevel).CampaignEnergyCap;
        _bag[Energy] = left < cap ? Math.Min(cap, left + minutes) : left;
    }

    public void Train()
    {
        Eat();
        while (
            _game.Characters.Ranks.GetValueOrDefault(Rank + 1) is { Condition: RankCondition.PreviousRank } next
            && Pay(next.Cost, (_wrestler.ShardItem, next.Shards))
        )
            Rank++;
        Sew();
    }

    void Eat()
    {
        var food = _game.ItemXpGamedata.Entries.Values.Where(item => item.AffinityType == _wrestler.Affinity);
        foreach (var meal in food.OrderByDescending(item => item.Experience))
            while (
                Level < ManagerLevel
                && _game.Characters.GetCharacterLevel(_xp + meal.Experience) <= ManagerLevel
                && Pay(meal.Cost, (meal.ItemId, 1))
            )
                Level = _game.Characters.GetCharacterLevel(_xp += meal.Experience);
    }

    void Sew()
    {
        foreach (var (slot, gearId) in Slots.Where(slot => !_worn.Contains(slot.Key)).ToList())
        {
            var gear = _game.GearData.GetGearItem(gearId)!;
            if (Pay(gear.CraftAmount, [.. gear.Entries.Values.Select(part => (part.Recipe, part.Amount))]))
                _worn.Add(slot);
        }
        var next = _game.Characters.GetCharacterGear(_wrestler.GearId, _gearTier + 1);
        if (_worn.Count < Slots.Count || next == null || Level < next.LevelRequirement || Rank < next.RankRequirement)
            return;
        _gearTier++;
        _worn.Clear();
        Sew();
    }

    IReadOnlyDictionary<string, string> Slots =>
        _game.Characters.GetCharacterGear(_wrestler.GearId, _gearTier)?.Slots ?? new Dictionary<string, string>();

    double Held(string id) => _bag.GetValueOrDefault(id);

    void Add(string id, double amount) => _bag[id] = Held(id) + amount;

    bool Pay(int coins, params (string Id, int Amount)[] items)
    {
        if (Held(Coins) < coins || Array.Exists(items, item => Held(item.Id) < item.Amount))
            return false;
        Add(Coins, -coins);
        foreach (var (id, amount) in items)
            Add(id, -amount);
        return true;
    }
}
