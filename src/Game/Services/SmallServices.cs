using PellamGames.Orvix.Transports;
using VexoGame.Player;

namespace VexoGame.Services;

/// <summary>The markers on the menu.</summary>
public sealed class AlertBadgesService(OrvixSDK orvix) : FeatureServices(orvix)
{
    public Task<Outcome<AlertBadgesContainerData>> UpdateAlertBadges() =>
        Get("alert-badges-v2", "AlertBadges", reply => new AlertBadgesContainerData(reply.Body, GameData));
}

/// <summary>The stars that players give the game.</summary>
public sealed class RatingAppService(OrvixSDK orvix) : FeatureServices(orvix)
{
    public Task<Outcome<bool>> PostRecordAppRating(int rating) =>
        Post("record-app-rating", "PostRecordAppRating", new { rating });
}

/// <summary>Short cuts for testers.</summary>
public sealed class DebugServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    /// <summary>Begins again as a new player of a kind, such as "Test_User_QA".</summary>
    public Task<Outcome<bool>> ResetUserProfile(string profileType) =>
        Send(
            RequestMethod.Put,
            "reset-profile",
            "DebugServicesRequest",
            null,
            _ => true,
            Refresh.Started,
            new() { ["X-Profile-Type"] = profileType }
        );

    public Task<Outcome<bool>> AddXPToProfile(int xp) =>
        Post("add-xp", "DebugAddProfileXP", new { model = "profile", xp });
}
