using PellamGames.Orvix.Models;
using VexoGame.Base;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.Services;

namespace VexoGame.Player;

/// <summary>Makes a wrestler of what the backend says about one, the player's own or an opponent's.</summary>
public static class InventoryWrestler
{
    /// <summary>Null, and a line in the log, when the record can't be read: the player's others still can.</summary>
    public static WrestlerTemplate? Read(InventoryItem item, GameData game)
    {
        try
        {
            bool isNft = Reply.ToMap(item.ServerData).Flag("isNft");
            var template = Read(item.ItemSlug ?? "", Reply.ToMap(item.Data), game, isNft);
            template.SetInventoryId(item.Id ?? "");
            return template;
        }
        catch (Exception e)
        {
            Logger.LogException(e, $"[InventoryWrestler] Failed to load InventoryWrestler: '{item.ItemSlug}'");
            return null;
        }
    }

    /// <summary>An opponent, as matchmaking describes it.</summary>
    public static WrestlerTemplate Read(JsonMap opponent, GameData game) => Read(opponent.Text("slug"), opponent, game);

    static WrestlerTemplate Read(string id, JsonMap data, GameData game, bool isNft = false)
    {
        var definition = game.Characters.GetWrestler(id) ?? throw new FormatException($"There is no wrestler '{id}'.");
        var template = new WrestlerTemplate(
            game,
            definition,
            data.Int("level", definition.UnlockLevel),
            data.Int("rank", definition.UnlockRank),
            isNft
        );
        template.SetExperience(data.Int("xp"));
        template.MovesController.UpdateMovesLevels(data.Records("moves", move => move.Int("level", 1)));
        template.SetGearProgress(data.Int("gearTier"), data.Records("gear", gear => gear.Text("id")));
        return template;
    }
}
