using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;

namespace VexoGame.LocalBackend.Game;

/// <summary>The player's countable items: shards, upgrade materials, tickets.</summary>
static class Stock
{
    public static int Holds(this Call call, string itemId) => call.Player.Items.GetValueOrDefault(itemId)?.Count ?? 0;

    public static void Put(this Call call, ItemKind kind, string itemId, int amount)
    {
        if (!call.Player.Items.TryGetValue(itemId, out var stack))
            call.Player.Items[itemId] = stack = new Stack { Id = Ids.New(), Kind = kind };
        stack.Count = (int)Math.Min((long)stack.Count + amount, int.MaxValue);
        stack.UpdatedAt = call.UtcNow;
    }

    /// <summary>Takes items away, or refuses when there are too few.</summary>
    public static void Take(this Call call, string itemId, int amount)
    {
        if (amount == 0)
            return;
        Check.That(amount > 0 && call.Holds(itemId) >= amount, "NotEnoughItems", "You don't have all that this takes.");
        var stack = call.Player.Items[itemId];
        stack.Count -= amount;
        stack.UpdatedAt = call.UtcNow;
    }
}
