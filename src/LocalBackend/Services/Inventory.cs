using VexoGame.LocalBackend.Game;
using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;

namespace VexoGame.LocalBackend.Services;

/// <summary>The player's items and wrestlers, as clients mirror them.</summary>
static class Inventory
{
    const string WrestlerTag = "Wrestler";

    public static readonly Endpoint[] Endpoints = [Endpoint.Get("/profiles/{account}/inventory", Load)];

    /// <summary>
    /// All that carries any of the tags. Used-up stacks stand at 0, or clients would keep the old count.
    /// </summary>
    static List<object> Load(Call call, string[]? tags = null)
    {
        var player = call.Player;
        var items = player
            .Items.Where(item => tags?.Contains(Tag(item.Value.Kind)) ?? true)
            .Select(item => Describe(player, item.Key, item.Value));
        var wrestlers = call.Wrestlers().Where(_ => tags?.Contains(WrestlerTag) ?? true);
        return [.. items, .. wrestlers.Select(wrestler => Describe(player, wrestler))];
    }

    static string Tag(ItemKind kind) =>
        kind switch
        {
            ItemKind.itemXP => "itemXp",
            ItemKind.character_shard => "shard",
            _ => kind.ToString(),
        };

    static object Describe(Player player, string slug, Stack stack) =>
        new
        {
            id = stack.Id,
            item_slug = slug,
            count = stack.Count,
            account_id = player.Id,
            updated_at = stack.UpdatedAt,
            data = new { itemType = stack.Kind },
            server_data = new { },
        };

    static object Describe(Player player, Wrestler wrestler) =>
        new
        {
            id = wrestler.Id,
            item_slug = wrestler.Slug,
            count = 1,
            account_id = player.Id,
            updated_at = wrestler.UpdatedAt,
            data = new
            {
                itemType = "character",
                level = wrestler.Level,
                rank = wrestler.Rank,
                xp = wrestler.Xp,
                gearTier = wrestler.GearTier,
                moves = wrestler.Moves.ToDictionary(move => move.Key, move => new { level = move.Value }),
                gear = wrestler.Gear.ToDictionary(slot => slot.Key, slot => new { id = slot.Value }),
            },
            server_data = new { isNft = wrestler.IsAscended },
        };
}
