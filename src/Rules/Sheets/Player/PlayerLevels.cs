using System.Globalization;

namespace VexoGame.Rules.Sheets;

/// <summary>The player's levels, in the order they are reached.</summary>
public sealed class PlayerLevelXpGameData(GameData game)
    : Table<PlayerLevelXpDefinition>(game, new("playerLevelXP") { Quiet = true }, row => new(row))
{
    /// <summary>The level, or one that asks and gives nothing.</summary>
    public PlayerLevelXpDefinition GetPlayerLevelUpDefinitionById(string? id) => Find(id) ?? Blank;

    public PlayerLevelXpDefinition GetPlayerLevelUpDefinitionById(int level) =>
        GetPlayerLevelUpDefinitionById(level.ToString(CultureInfo.InvariantCulture));

    /// <summary>The level that a player is at, or the last one there is for who has been beyond it.</summary>
    public PlayerLevelXpDefinition GetReached(int level) =>
        GetPlayerLevelUpDefinitionById(Math.Min(level, GetMaxLevel));

    public int GetMaxLevel => Entries.Values.LastOrDefault()?.Level ?? 0;
}

/// <summary>One level of the player: the experience it takes and what it brings.</summary>
public sealed class PlayerLevelXpDefinition(Row row)
{
    public int Level { get; } = row.Number("id");
    public int Experience { get; } = row.Int("xp");
    public int CampaignEnergyCap { get; } = row.Int("campaignEnergyCap");

    /// <summary>The text that lists what the level opens.</summary>
    public string FeaturesUnlocked { get; } = row.Text("localizationId");

    public RewardPackDefinition RewardPack { get; } =
        row.Game.RewardPackGameData.GetRewardPackDefinitionById(row.Link("rewardPackId", "rewardPack"));
}
