using VexoGame.Base;
using VexoGame.BattleScene.Result;
using VexoGame.Core;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;

namespace VexoGame.BattleScene.Match;

/// <summary>What the arena asks for, and what it reports.</summary>
public sealed partial class MatchController : IBattleReporter
{
    static readonly EVictoryConditionType[] _usualConditions = [EVictoryConditionType.DefeatAllEnemies];

    Action<IReadOnlyList<RewardDetails>>? _rewardsCallback;
    string _reportedMatch = "";
    bool _isReported;
    MatchTrouble? _trouble;
    BattleRating _rating;
    EVictoryConditionType? _missed;

    internal DebugAttributes Tuning => tuning;

    /// <summary>Where all chances of a match come from; the same seed and taps give the same match.</summary>
    internal Func<int> Seed { get; set; } = () => Environment.TickCount;

    /// <summary>The wrestler that a side enters the ring with.</summary>
    public WrestlerTemplate GetPlayerData(bool isAI) =>
        !isAI ? office.GetOwnedWrestler(Chosen(SelectedWrestler, "wrestler"))
        : SelectedGameMode == EGameMode.Versus
            ? InventoryWrestler.Read(Chosen(PvpOpponentData, "opponent").CharacterData, Game)
        : WrestlerTemplate.FromEnemy(Game, Chosen(SelectedBattle?.Enemy, "opponent"));

    /// <summary>Seconds; 0 is none.</summary>
    public float GetTimeLimit() => SelectedGameMode == EGameMode.Event ? SelectedBattle?.TimeLimit ?? 0 : 0;

    public IReadOnlyList<EVictoryConditionType> GetVictoryConditions() =>
        _victoryConditions ??=
            SelectedGameMode == EGameMode.Event && SelectedBattle != null
                ? SelectedBattle.VictoryConditions
                : _usualConditions;

    /// <summary>Who wants to know what this match earns. An empty answer may be followed by a better one.</summary>
    public void SetRewardsCallback(Action<IReadOnlyList<RewardDetails>> callback) => _rewardsCallback = callback;

    public int GetStarsWon() => _rating.GetStarCount();

    /// <summary>For the result page, right after the battle has ended.</summary>
    public MatchResult GetResult() =>
        new(
            _rating.Won,
            HasStars ? _rating : null,
            () => HasPoints ? office.GetStanding() : null,
            () => _trouble,
            () => Kit.Do(PostMatchSetup),
            _missed
        );

    /// <summary>Whether the match is fought for stars.</summary>
    public bool HasStars => SelectedGameMode == EGameMode.Campaign || SelectedEvent is { ShowStars: true };

    /// <summary>The points come with the answer to the report.</summary>
    bool HasPoints => SelectedGameMode == EGameMode.Versus && _isReported;

    /// <summary>A move has done what it does.</summary>
    public void MoveUsed(GameplayDataStore data, int damage) => office.MoveUsed(data, damage);

    /// <summary>Reports the end of the battle in the background, and only once.</summary>
    public void UpdateGameResult(GameplayDataStore data)
    {
        if (MatchID != "" && _reportedMatch == MatchID)
            return;
        _reportedMatch = MatchID;
        _rating = BattleRating.Of(data, tuning);
        _missed = data is { Winner.IsAI: true, PlayerData.WrestlerTemplate.IsDead: false }
            ? data.MatchFinishCondition
            : null;
        (_isReported, _trouble) = (false, null);
        TaskTools.CheckAndCatchExceptions(Report(new(MatchID, _rating), data));
    }

    async Task Report(MatchReport report, GameplayDataStore data)
    {
        var outcome = await Ask(report, data);
        _isReported = outcome.Succeeded;
        _trouble = outcome.Failed(out var error) ? Describe(error, () => Report(report, data)) : null;
        OnRewardsGranted(_isReported ? outcome.Value : []);
    }

    async Task<Outcome<IReadOnlyList<RewardDetails>>> Ask(MatchReport report, GameplayDataStore data)
    {
        try
        {
            return await office.Report(this, report, data);
        }
        catch (Exception fault)
        {
            return OrvixErrorInfo.From(fault);
        }
    }

    MatchTrouble Describe(OrvixErrorInfo error, Func<Task> retry)
    {
        Logger.LogError($"[MatchController] The result of match {MatchID} was not taken: {error}");
        string text = Kit.Loc(error.MayPass ? "Result_Not_Saved" : "Result_Not_Taken") + Kit.Loc(error.Message ?? "");
        return new(text, error.MayPass ? retry : null);
    }

    void OnRewardsGranted(IReadOnlyList<RewardDetails> rewards)
    {
        Logger.Log($"[MatchController.OnRewardsGranted] Success rewards granted: {rewards.Count}");
        _rewardsCallback?.Invoke(rewards);
    }

    static T Chosen<T>(T? choice, string what)
        where T : class => choice ?? throw new InvalidOperationException($"No {what} was chosen for the match.");
}
