using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>The campaigns: chapter after chapter, battle after battle.</summary>
static class Campaigns
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Game("POST", "play-campaign", Enter),
        Endpoint.Game("POST", "play-campaign-battle", Play),
        Endpoint.Game("POST", "finish-campaign-battle", Finish),
        Endpoint.Game("POST", "autoplay-campaign-battle", AutoPlay),
        Endpoint.Game("GET", "get-campaign-progress", Progress),
        Endpoint.Game("GET", "campaign-stars", Stars),
    ];

    static object Enter(Call call, string campaignId)
    {
        var campaign = call.Game.CampaignGameData.GetByIdCampaignDefinition(campaignId);
        Check.That(campaign is { Active: true }, "UnknownCampaign", "This campaign isn't open.");
        call.CheckUnlocked(campaign.Requirements);
        call.Player.Campaigns.TryAdd(campaignId, new CampaignRecord());
        call.Entered(campaignId);
        return new { progress = call.Describe(campaignId) };
    }

    static object Play(
        Call call,
        string campaignId,
        string chapterId,
        string battleId,
        string characterId,
        string gamedataCharacterId
    )
    {
        var state = call.Entered(campaignId);
        var battle = call.Battle(campaignId, chapterId, battleId);
        Check.That(
            battleId == state.BattleId || state.Battles.ContainsKey(battleId),
            "BattleLocked",
            "You haven't got this far yet."
        );
        call.CheckUnlocked(battle.Requirements);
        var campaign = call.Game.CampaignGameData.GetByIdCampaignDefinition(campaignId)!;
        var wrestler = call.Fighter(characterId, gamedataCharacterId, campaign.CharacterList, battle.CharacterList);
        call.PayEntry(battle);
        state.CharacterId = wrestler.Id;
        call.Achieve(MilestoneType.CampaignBattle, campaignId, result: Result.EnterBattle);
        return call.OpenMatch(campaignId, battleId, wrestler).Describe();
    }

    static object? Finish(
        Call call,
        string campaignId,
        string chapterId,
        string battleId,
        string matchId,
        bool win,
        BattleRating rating,
        string characterId
    )
    {
        return call.Report(matchId, campaignId, battleId, characterId, Close);

        object Close()
        {
            var state = call.Entered(campaignId);
            var rewards = call.Settle(
                call.Battle(campaignId, chapterId, battleId),
                state.Battles,
                matchId,
                rating.Stars(win)
            );
            call.Achieve(MilestoneType.CampaignBattle, campaignId, result: win ? Result.WinBattle : Result.LoseBattle);
            if (win && battleId == state.BattleId)
                call.Advance(campaignId, state);
            return new
            {
                results = new { matchId },
                progress = call.Describe(campaignId),
                rewards = rewards.Describe(),
            };
        }
    }

    static object AutoPlay(Call call, string campaignId, string chapterId, string battleId)
    {
        var record = call.Entered(campaignId).Battles.GetValueOrDefault(battleId);
        // Clients price the coming auto-win, not the last one.
        var rewards = call.AutoWin(call.Battle(campaignId, chapterId, battleId), record, (record?.AutoWins ?? 0) + 1);
        call.Achieve(MilestoneType.CampaignBattle, campaignId, result: Result.WinBattle);
        return new { rewards = rewards.Describe() };
    }

    static object Progress(Call call, string campaignId)
    {
        call.Entered(campaignId);
        return new { data = call.Describe(campaignId) };
    }

    static object Stars(Call call, string[] campaignIds) =>
        new { data = campaignIds.Distinct().Select(call.DescribeStars) };

    /// <summary>What the profile tells of the campaigns.</summary>
    public static object DescribeCampaigns(this Call call)
    {
        var campaigns = call.Player.Campaigns;
        return new
        {
            activeCampaigns = campaigns.Keys,
            completedChapters = campaigns.Keys.SelectMany(call.CompletedChapters),
            stars = campaigns.Keys.ToDictionary(id => id, call.DescribeStars),
        };
    }

    /// <summary>Whoever has come further is done with a chapter, even if a new edition has added a battle there.</summary>
    public static IEnumerable<string> CompletedChapters(this Call call, string campaignId)
    {
        int reached = call.Reached(campaignId);
        return call.Chapters(campaignId)
            .Where((chapter, index) => index < reached || call.Player.Campaigns[campaignId].HasCompleted(chapter))
            .Select(chapter => chapter.Chapter);
    }

    /// <summary>The last chapter that the player has come to, from 0.</summary>
    static int Reached(this Call call, string campaignId)
    {
        var state = call.Player.Campaigns[campaignId];
        return call.Chapters(campaignId)
            .ToList()
            .FindLastIndex(chapter =>
                chapter.Chapter == state.ChapterId
                || chapter.EventBattleDetailDefinitions.Any(battle => state.HasWon(battle.Id))
            );
    }

    static object DescribeStars(this Call call, string campaignId) =>
        new
        {
            campaignId,
            earnedStars = call.Player.Campaigns.GetValueOrDefault(campaignId) is { } state
                ? call.Road(campaignId).Sum(step => state.Battles.GetValueOrDefault(step.BattleId)?.Stars ?? 0)
                : 0,
            totalStars = call.Road(campaignId).Count * 3,
        };

    static CampaignRecord Entered(this Call call, string campaignId)
    {
        var state = Check.Found(
            call.Player.Campaigns.GetValueOrDefault(campaignId),
            "NotInCampaign",
            "Enter this campaign first."
        );
        // A new edition of the game may have gone on with the story, or have left out where the player stood.
        if (state.IsCompleted || !call.Road(campaignId).Contains((state.ChapterId, state.BattleId)))
            call.Advance(campaignId, state);
        return state;
    }

    static IReadOnlyList<CampaignChapterDetailDefinition> Chapters(this Call call, string campaignId) =>
        call.Game.CampaignGameData.GetByIdCampaignDefinition(campaignId)?.Chapters ?? [];

    static EventBattleDetailDefinition Battle(this Call call, string campaignId, string chapterId, string battleId) =>
        Check.Found(
            call.Chapters(campaignId)
                .FirstOrDefault(chapter => chapter.Chapter == chapterId)
                ?.EventBattleDetailDefinitions.FirstOrDefault(battle => battle.Id == battleId),
            "UnknownBattle",
            "There is no such battle."
        );

    /// <summary>All battles, one after the other.</summary>
    static List<(string ChapterId, string BattleId)> Road(this Call call, string campaignId) =>
        [
            .. call.Chapters(campaignId)
                .SelectMany(
                    chapter => chapter.EventBattleDetailDefinitions,
                    (chapter, battle) => (chapter.Chapter, battle.Id)
                ),
        ];

    /// <summary>
    /// Moves on to the next battle that isn't won, of whatever chapter, and at the end back to one that a new edition has
    /// added on the way; without any the campaign is done. Whoever stands nowhere on the road begins to look at its start.
    /// </summary>
    static void Advance(this Call call, string campaignId, CampaignRecord state)
    {
        var road = call.Road(campaignId);
        bool IsAhead((string, string BattleId) step) => !state.HasWon(step.BattleId);
        int next = road.FindIndex(road.IndexOf((state.ChapterId, state.BattleId)) + 1, IsAhead);
        if (next < 0)
            next = road.FindIndex(IsAhead);
        state.IsCompleted = next < 0;
        if (road.Count > 0)
            (state.ChapterId, state.BattleId) = road[state.IsCompleted ? ^1 : next];
    }

    static object Describe(this Call call, string campaignId)
    {
        var state = call.Player.Campaigns[campaignId];
        var chapters = call.Chapters(campaignId);
        int reached = call.Reached(campaignId);
        var completed = call.CompletedChapters(campaignId).ToHashSet();
        return new
        {
            campaignId,
            currentChapterId = state.ChapterId,
            currentBattleId = state.BattleId,
            characterId = state.CharacterId,
            autoPlay = false,
            isCompleted = state.IsCompleted,
            chapters = chapters.Select(
                (chapter, index) =>
                    new
                    {
                        id = chapter.Chapter,
                        isActive = index <= reached,
                        isCompleted = completed.Contains(chapter.Chapter),
                        nextBattleId = chapter.Chapter == state.ChapterId ? state.BattleId : null,
                        battles = Played(chapter, state),
                    }
            ),
        };
    }

    /// <summary>Only battles with a result are listed: to clients, an entry means that the battle was fought.</summary>
    static Dictionary<string, object> Played(CampaignChapterDetailDefinition chapter, CampaignRecord state) =>
        chapter
            .EventBattleDetailDefinitions.Where(battle => state.Battles.ContainsKey(battle.Id))
            .ToDictionary(battle => battle.Id, battle => state.Battles[battle.Id].Describe(battle.Id));

    static bool HasCompleted(this CampaignRecord state, CampaignChapterDetailDefinition chapter) =>
        chapter.TotalBattles > 0 && chapter.EventBattleDetailDefinitions.All(battle => state.HasWon(battle.Id));

    static bool HasWon(this CampaignRecord state, string battleId) =>
        state.Battles.GetValueOrDefault(battleId) is { IsWon: true };

    static object Describe(this BattleRecord record, string battleId) =>
        new
        {
            battleId,
            status = record.IsWon ? "WIN" : "LOSE",
            timePlayed = record.Tries,
            autoWinCount = record.AutoWins,
            winCount = record.Wins,
            tries = record.Tries,
            lastMatchId = record.LastMatchId,
            rating = new { value = record.Stars },
        };
}
