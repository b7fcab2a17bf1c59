using VexoGame.Base;
using VexoGame.Player;
using VexoGame.Player.Progress;
using VexoGame.Rules;

namespace VexoGame.Services;

/// <summary>Campaigns: entering them, their battles, and how far the player is.</summary>
public sealed class CampaignServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    public Task<Outcome<CampaignProgress>> PlayCampaign(string campaignId) =>
        Post(
            "play-campaign",
            "PlayCampaign",
            new { campaignId },
            reply =>
            {
                User.ProfileServerData.RegisterInCampaign(campaignId);
                return Keep(reply.Part("progress"));
            },
            Refresh.None
        );

    public Task<Outcome<MatchStart>> PlayCampaignBattle(
        string campaignId,
        string chapterId,
        string battleId,
        Contestant wrestler
    ) =>
        Post(
            "play-campaign-battle",
            "PlayCampaignBattle",
            new
            {
                campaignId,
                chapterId,
                battleId,
                characterId = wrestler.CharacterId,
                gamedataCharacterId = wrestler.GameDataCharacterId,
            },
            MatchStart.Read,
            Refresh.None
        );

    public Task<Outcome<IReadOnlyList<RewardDetails>>> FinishCampaignBattle(
        string campaignId,
        string chapterId,
        string battleId,
        Contestant wrestler,
        MatchReport report
    ) =>
        Post(
            "finish-campaign-battle",
            "FinishCampaignBattle",
            new
            {
                campaignId,
                chapterId,
                battleId,
                matchId = report.MatchId,
                win = report.Rating.Won,
                battleLog = Array.Empty<string>(),
                rating = report.Rating.GetRatingDictionary(),
                characterId = wrestler.CharacterId,
                gamedataCharacterId = wrestler.GameDataCharacterId,
                condition = "DEFEATALLENEMIES",
            },
            reply =>
            {
                Keep(reply.Part("progress"));
                return Rewards(reply);
            }
        );

    public Task<Outcome<IReadOnlyList<RewardDetails>>> AutoPlayCampaignBattle(
        string campaignId,
        string chapterId,
        string battleId
    ) =>
        Post(
            "autoplay-campaign-battle",
            "AutoPlay",
            new
            {
                campaignId,
                chapterId,
                battleId,
            },
            Rewards
        );

    public Task<Outcome<CampaignProgress>> GetCampaignProgress(string campaignId) =>
        Get($"get-campaign-progress?campaignId={Escape(campaignId)}", "GetCampaignProgress", reply =>
            Keep(reply.Part("data"))
        );

    public Task<Outcome<CampaignTotalStars>> CampaignTotalStarsEarned(IEnumerable<string> campaignIds) =>
        Get(
            "campaign-stars",
            "GetTotalStarsEarned",
            reply =>
                User.ProfileServerData.CampaignTotalStars = new CampaignTotalStars(
                    reply.Body.Maps("data"),
                    GameData.CampaignGameData
                ),
            body: new { campaignIds }
        );

    CampaignProgress Keep(JsonMap data)
    {
        var progress = new CampaignProgress(data, GameData);
        User.SetCampaignProgress(progress);
        return progress;
    }
}
