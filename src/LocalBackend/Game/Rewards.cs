using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>What one action has won, in the two forms that clients read.</summary>
sealed class Winnings
{
    readonly List<(string Id, int Amount, bool IsDouble)> _items = [];

    public int Count => _items.Count;

    /// <summary>The list that purchases answer with: whoever was promised six things can count them.</summary>
    public IEnumerable<object> RolledItems =>
        _items.Select(won => new
        {
            properties = new
            {
                item_slug = won.Id,
                amount_type = "fixed_amount",
                item_amount = won.Amount,
            },
            attributes = new { item_amount = won.Amount, is_double = won.IsDouble },
        });

    public object Describe() =>
        new
        {
            rolled_items = RolledItems,
            modifications = _items
                .GroupBy(won => won.Id)
                .Select(same => new { slug = same.Key, count = same.Sum(won => won.Amount) }),
        };

    /// <param name="isDouble">Shards in place of a wrestler who was there already.</param>
    public void Add(string rewardId, int amount, bool isDouble = false) => _items.Add((rewardId, amount, isDouble));
}

/// <summary>Hands out rewards of every kind; nothing reaches a player by another way.</summary>
static class Rewards
{
    public static Winnings Grant(this Call call, string? rewardPackId) =>
        call.Grant(call.Game.RewardPackGameData.GetRewardPackDetailsById(rewardPackId));

    public static Winnings Grant(this Call call, IEnumerable<RewardPackDetails> pack, Winnings? into = null)
    {
        into ??= new Winnings();
        foreach (var (reward, amount) in call.Roll(pack))
            call.Grant(reward, amount, into);
        return into;
    }

    /// <summary>What a pack holds this time.</summary>
    public static IEnumerable<(ItemRewardDefinition Reward, int Amount)> Roll(
        this Call call,
        IEnumerable<RewardPackDetails> pack
    )
    {
        foreach (var line in pack)
        {
            // A line without a probability is certain.
            if (line.Probability > 0 && call.Random.Next(0, 100) >= line.Probability)
                continue;
            int amount = line.Amount > 0 ? line.Amount : call.Random.Next(line.Min, line.Max + 1);
            if (amount > 0)
                yield return (line.ItemRewardDefinition, amount);
        }
    }

    public static void Grant(this Call call, ItemRewardDefinition reward, int amount, Winnings into)
    {
        switch (reward.RewardType)
        {
            case ERewardType.ChestItemReward:
                for (int i = 0; i < amount; i++)
                    call.OpenChest(reward.Id, into);
                return;
            case ERewardType.GachaPoolReward:
                for (int i = 0; i < amount; i++)
                    call.Draw([reward.Id], into);
                return;
            case ERewardType.CharacterReward:
                call.GrantWrestler(reward.Id, into);
                return;
            case ERewardType.CurrencyReward:
                call.Earn(reward.Id, amount);
                break;
            case ERewardType.PlayerXpReward:
                call.GainXp(amount);
                break;
            default:
                call.Put(KindOf(reward), reward.Id, amount);
                break;
        }
        into.Add(reward.Id, amount);
    }

    static ItemKind KindOf(ItemRewardDefinition reward) =>
        reward.RewardType switch
        {
            ERewardType.XpItemReward => ItemKind.itemXP,
            ERewardType.MoveItemReward => ItemKind.itemMove,
            ERewardType.GearItemReward => ItemKind.itemGear,
            ERewardType.CharacterShardReward => ItemKind.character_shard,
            ERewardType.BattlePassTicket => ItemKind.battle_pass_ticket,
            _ => throw new InvalidOperationException($"'{reward.Id}' can't be granted: it is {reward.RewardType}."),
        };

    /// <summary>Chests open at once, because no screen keeps them closed.</summary>
    static void OpenChest(this Call call, string chestId, Winnings into)
    {
        if (!call.Sheets.Chests.Entries.TryGetValue(chestId, out var chest))
            throw new InvalidOperationException($"Nothing is known to be in the chest '{chestId}'.");
        for (int i = 0; i < chest.Draws; i++)
            call.Draw(chest.Pool, into);
    }

    /// <summary>Takes one of the pools by weight.</summary>
    static void Draw(this Call call, IReadOnlyList<string> poolIds, Winnings into)
    {
        var pools = poolIds
            .Select(call.Game.GachaPoolGameData.GetGachaPoolDefinitionByPoolId)
            .OfType<GachaPoolDefinition>()
            .ToList();
        int drawn = call.Random.Next(0, pools.Sum(pool => pool.Weight));
        var pool = pools.First(pool => (drawn -= pool.Weight) < 0);
        var reward = call.Game.ItemRewardGameData.GetByIdItemRewardDefinition(pool.GachaItemId);
        call.Grant(reward, call.Random.Next(pool.Min, pool.Max + 1), into);
    }

    /// <summary>A wrestler who is on the roster already comes as the shards that signing them would take.</summary>
    static void GrantWrestler(this Call call, string wrestlerId, Winnings into)
    {
        var definition = call.Game.Characters.GetWrestler(wrestlerId)!;
        if (call.Player.Wrestlers.Exists(owned => owned.Slug == wrestlerId))
        {
            int shards = Math.Max(1, definition.UnlockShards);
            call.Put(ItemKind.character_shard, definition.ShardItem, shards);
            into.Add(definition.ShardItem, shards, isDouble: true);
            return;
        }
        call.Sign(definition);
        into.Add(wrestlerId, 1);
    }
}
