using VexoGame.Base;

namespace VexoGame.Player.Pvp;

/// <summary>The opponents on offer; the token proves which offer an opponent was chosen from.</summary>
public sealed class PvpMatchMakingData(JsonMap data)
{
    public string Token { get; } = data.Text("token");
    public IReadOnlyList<PvpOpponentData> Entries { get; } =
    [.. JsonHelpers.GetListOfDictionary(data, "results").Select(opponent => new PvpOpponentData(opponent))];
}

/// <summary>One opponent and its wrestler.</summary>
public sealed class PvpOpponentData(JsonMap data)
{
    public string UserId { get; } = data.Text("opponentId");
    public bool Defeated { get; } = data.Flag("defeated");
    public string AccountName { get; } = data.Map("account").Text("name");
    public long AccountLevel { get; } = data.Map("account").Long("level");
    public long AccountRank { get; } = data.Map("account").Long("rank");
    public long Points { get; } = data.Map("account").Long("leaderboardPoints");

    /// <summary>The wrestler as <see cref="InventoryWrestler"/> reads it.</summary>
    public JsonMap CharacterData { get; } = data.Map("character");
    public string CharacterSlugId => CharacterData.Text("slug");
    public int Power => CharacterData.Int("opponentPowerScore");
}

/// <summary>One row of a contest's ranking.</summary>
public sealed class PvpLeaderboardUser(JsonMap data)
{
    public string UserName { get; } = data.Text("username");
    public string CharacterID { get; } = data.Text("characterId");
    public string LeagueRank { get; } = data.Text("leagueRank");
    public long Rank { get; } = data.Long("rank");
    public long Score { get; } = data.Long("score");
    public long Power { get; } = data.Long("powerScore");
}
