using VexoGame.BattleScene.Result;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Services;

namespace VexoGame.BattleScene.Match;

/// <summary>Keeps the books of matches: whose wrestler fights, and what a result earns.</summary>
public interface IMatchOffice
{
    /// <summary>The player's own copy, as it is now, of a wrestler that a page has chosen.</summary>
    WrestlerTemplate GetOwnedWrestler(WrestlerTemplate selected);

    /// <summary>A move has done what it does.</summary>
    void MoveUsed(GameplayDataStore battle, int damage);

    /// <summary>Takes a result and answers what the player gets for it.</summary>
    Task<Outcome<IReadOnlyList<RewardDetails>>> Report(
        MatchController match,
        MatchReport report,
        GameplayDataStore battle
    );

    /// <summary>What the last match against another player has brought; nothing where none is counted.</summary>
    PvpStanding? GetStanding();

    /// <summary>Nobody has fought this battle of a campaign before.</summary>
    bool IsFirstTry(string campaignId, string battleId, string chapterId);
}
