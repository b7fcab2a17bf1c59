using VexoGame.Base;
using VexoGame.BattleScene.Result;
using VexoGame.Player.Pvp;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Services;
using VexoGame.UI;

namespace VexoGame.BattleScene.Match;

/// <summary>Matches with nothing at stake and nobody who keeps books: to look at, and to measure.</summary>
sealed class Exhibition : IMatchOffice
{
    const int Level = 10;
    const int Rank = 2;

    /// <summary>A match with nobody in it yet, where no backend is.</summary>
    public static MatchController Empty() => new(new Exhibition(), new DebugAttributes()) { Seed = () => 1 };

    /// <summary>The same seed and taps give the same match.</summary>
    /// <exception cref="ArgumentException">One of the two doesn't exist.</exception>
    public static MatchController Arrange(string player, string opponent)
    {
        var match = Empty();
        match.SetGameMode(EGameMode.Versus);
        match.SetWrestler(Find(player));
        match.SetEnemyWrestler(Find(opponent));
        var rival = new JsonMap
        {
            ["slug"] = Find(opponent).ID,
            ["level"] = (long)Level,
            ["rank"] = (long)Rank,
        };
        match.SetPvpEventOpponent(new PvpOpponentData(new() { ["character"] = rival }));
        return match;
    }

    static WrestlerTemplate Find(string id) =>
        UIHost.Current.GameData.Characters.GetWrestler(id) is { } known
            ? new WrestlerTemplate(UIHost.Current.GameData, known, Level, Rank)
            : throw new ArgumentException($"Nobody is called '{id}'.");

    public WrestlerTemplate GetOwnedWrestler(WrestlerTemplate selected) => selected;

    public PvpStanding? GetStanding() => null;

    public bool IsFirstTry(string campaignId, string battleId, string chapterId) => false;

    public void MoveUsed(GameplayDataStore battle, int damage) { }

    public async Task<Outcome<IReadOnlyList<RewardDetails>>> Report(
        MatchController match,
        MatchReport report,
        GameplayDataStore battle
    ) => Array.Empty<RewardDetails>();
}
