using PellamGames.Orvix.Transports;

namespace VexoGame.Services;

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
            Refresh.None, // the game begins anew after it
            new() { ["X-Profile-Type"] = profileType }
        );

    public Task<Outcome<bool>> AddXPToProfile(int xp) =>
        Post("add-xp", "DebugAddProfileXP", new { model = "profile", xp });
}
