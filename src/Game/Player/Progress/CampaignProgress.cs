using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Player.Progress;

/// <summary>How far the player has come with one battle of a campaign.</summary>
public enum EStatusChapterProgressDefinition
{
    LOCKED,
    IN_PROGRESS,
    WIN,
    LOSE,
}

/// <summary>Where the player stands in one campaign.</summary>
public sealed class CampaignProgress
{
    public CampaignProgress(JsonMap data, GameData game)
    {
        CampaignId = data.Text("campaignId");
        CampaignDefinition = game.CampaignGameData.GetByIdCampaignDefinition(CampaignId)
            ?? throw new FormatException($"There is no campaign '{CampaignId}'.");
        CampaignChapterDetailDefinitions = CampaignDefinition.Chapters;
        ListCampaignChapterProgress =
        [
            .. JsonHelpers
                .GetListOfDictionary(data, "chapters")
                .Select(chapter => new CampaignChapterProgress(chapter)),
        ];
        CurrentChapterId = data.Text("currentChapterId");
        CurrentBattleId = data.Text("currentBattleId");
        CharacterId = data.Text("characterId");
        AutoPlay = data.Flag("autoPlay");
        IsCompleted = data.Flag("isCompleted");
    }

    public string CampaignId { get; }
    public CampaignDefinition CampaignDefinition { get; }
    public IReadOnlyList<CampaignChapterDetailDefinition> CampaignChapterDetailDefinitions { get; }
    public IReadOnlyList<CampaignChapterProgress> ListCampaignChapterProgress { get; }
    public string CurrentChapterId { get; }
    public string CurrentBattleId { get; }

    /// <summary>The wrestler that the campaign was last played with.</summary>
    public string CharacterId { get; }
    public bool AutoPlay { get; }
    public bool IsCompleted { get; }

    /// <summary>That of the next battle.</summary>
    public CampaignChapterDetailDefinition? CurrentChapter =>
        CampaignChapterDetailDefinitions.FirstOrDefault(chapter => chapter.Chapter == CurrentChapterId);

    /// <summary>The battle that comes next.</summary>
    public EventBattleDetailDefinition? EventBattleDetailDefinition =>
        CurrentChapter?.EventBattleDetailDefinitions.FirstOrDefault(battle => battle.Id == CurrentBattleId);

    public CampaignChapterProgress? GetByChapterIdCampaignChapterProgress(string chapterId) =>
        ListCampaignChapterProgress.FirstOrDefault(chapter => chapter.ChapterId == chapterId);

    public CampaignChapterProgressDefinition? GetByIdCampaignChapterProgressDefinition(
        string battleId,
        string chapterId
    ) => GetByChapterIdCampaignChapterProgress(chapterId)?.Entries.GetValueOrDefault(battleId);

    public CampaignChapterProgress? GetCampaignChapterProgressCompleted() =>
        ListCampaignChapterProgress.LastOrDefault(chapter => chapter.IsCompleted);

    /// <summary>A new chapter is open, and none of its battles has been fought.</summary>
    public bool IsNextChapterUnlocked() =>
        CurrentChapter?.EventBattleDetailDefinitions.FirstOrDefault()?.Id == CurrentBattleId
        && GetByIdCampaignChapterProgressDefinition(CurrentBattleId, CurrentChapterId) == null;
}

/// <summary>One chapter, with an entry for each battle that was fought.</summary>
public sealed class CampaignChapterProgress(JsonMap data)
{
    public string ChapterId { get; } = data.Text("id");
    public bool IsActive { get; } = data.Flag("isActive");
    public bool IsCompleted { get; } = data.Flag("isCompleted");
    public string NextBattleId { get; } = data.Text("nextBattleId");

    public IReadOnlyDictionary<string, CampaignChapterProgressDefinition> Entries { get; } =
        data.Records("battles", battle => new CampaignChapterProgressDefinition(battle));
}

/// <summary>One battle: its result so far, and how often it was fought.</summary>
public sealed class CampaignChapterProgressDefinition(JsonMap data)
{
    public string BattleId { get; } = data.Text("battleId");
    public EStatusChapterProgressDefinition StatusChapterProgressDefinition { get; } =
        data.Enum<EStatusChapterProgressDefinition>("status");
    public int TimePlayed { get; } = data.Int("timePlayed");

    /// <summary>Which automatic win the next one would be; its price goes by that.</summary>
    public int AutoWinCount { get; } = data.ContainsKey("autoWinCount") ? data.Int("autoWinCount") + 1 : 0;
    public int WinCount { get; } = data.Int("winCount");
    public int Tries { get; } = data.Int("tries");
    public string PreviousMatchId { get; } = data.Text("lastMatchId");

    /// <summary>The stars.</summary>
    public int Rating { get; } = data.Map("rating").Int("value");
}

/// <summary>The stars earned in each campaign.</summary>
public sealed class CampaignTotalStars(IEnumerable<JsonMap> entries, CampaignGameData campaigns)
{
    public IReadOnlyDictionary<string, CampaignTotalStarsDefinition> Entries { get; } =
        entries
            .Where(entry => campaigns.CampaignExist(entry.Text("campaignId")))
            .GroupBy(entry => entry.Text("campaignId"))
            .ToDictionary(same => same.Key, same => new CampaignTotalStarsDefinition(same.Last()));

    public CampaignTotalStarsDefinition? GetBtIdCampaignTotalStarsDefinition(string campaignId) =>
        Entries.GetValueOrDefault(campaignId);
}

public sealed class CampaignTotalStarsDefinition(JsonMap data)
{
    public int EarnedStars { get; } = data.Int("earnedStars");
    public int TotalCampaignStars { get; } = data.Int("totalStars");
}
