using System.Globalization;
using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Player.Pvp;

/// <summary>The player's own standing in a contest, and who defends it.</summary>
public sealed class PvpProgress
{
    public PvpProgress(JsonMap data, string eventId, GameData game)
    {
        EventId = eventId;
        UserName = data.Text("username");
        DefenderId = data.Text("characterId");
        LeagueRank = data.Text("leagueRank");
        Score = data.Long("score");
        PowerScore = data.Long("powerScore");
        Rank = data.Long("rank");
        if (game.PvpEventsGameData.TryGetEvent(eventId, out var contest))
            League = game
                .PvpLeaguesGameData.GetByIdListPvpLeagueDetailData(contest!.PvpLeagueId)
                .FirstOrDefault(league => league.Rank == LeagueRank);
    }

    public event Action? OnDefenderChanged;

    public string EventId { get; }
    public string UserName { get; }

    /// <summary>Which wrestler defends; an empty text until one is chosen.</summary>
    public string DefenderId { get; private set; }
    public string LeagueRank { get; }
    public PvpLeagueDetailData? League { get; }

    /// <summary>The league's place in its ladder; 0 outside of it.</summary>
    public int LeagueRankOrder =>
        int.TryParse(League?.Order, NumberStyles.Integer, CultureInfo.InvariantCulture, out int order) ? order : 0;

    public long Score { get; }
    public long PowerScore { get; }
    public long Rank { get; }

    public void UpdateDefender(string wrestlerId)
    {
        DefenderId = wrestlerId;
        OnDefenderChanged?.Invoke();
    }
}

/// <summary>The player's way along a contest's steps.</summary>
public sealed class PvpRewardsProgressData(JsonMap data)
{
    public bool ClaimedLeagueRewards { get; } = data.Flag("claimedLeagueRewards");
    public long Step { get; } = data.Map("stepRewards").Long("step");

    /// <summary>The steps whose rewards wait.</summary>
    public IReadOnlyList<long> AvailableRewards { get; } =
    [
        .. data.Map("stepRewards")
            .Maps("availableStepRewards")
            .Where(step => step.ContainsKey("step"))
            .Select(step => step.Long("step")),
    ];
}

/// <summary>How many contest matches were won and lost.</summary>
public sealed record PvpMatchStats(long MatchesWon = 0, long MatchesLost = 0)
{
    public PvpMatchStats(JsonMap data)
        : this(data.Long("wins"), data.Long("loses")) { }

    public long MatchesPlayed => MatchesWon + MatchesLost;
}

/// <summary>What the last match brought, point by point.</summary>
public sealed record PvpPoints(int Diff, int Total, IReadOnlyList<PvpPointsDetailsDefinition> Entries)
{
    public static readonly PvpPoints None = new(0, 0, []);

    public PvpPoints(JsonMap data)
        : this(
            data.Int("diff"),
            data.Int("total"),
            [
                .. data.Maps("details")
                    .Select(line => new PvpPointsDetailsDefinition(line.Text("id"), line.Int("points"))),
            ]
        ) { }
}

public sealed record PvpPointsDetailsDefinition(string Id, int Points);
