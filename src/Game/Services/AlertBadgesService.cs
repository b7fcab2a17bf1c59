using VexoGame.Player;

namespace VexoGame.Services;

/// <summary>The markers on the menu.</summary>
public sealed class AlertBadgesService(OrvixSDK orvix) : FeatureServices(orvix)
{
    public Task<Outcome<AlertBadgesContainerData>> UpdateAlertBadges() =>
        Get("alert-badges-v2", "AlertBadges", reply => new AlertBadgesContainerData(reply.Body, GameData));
}
