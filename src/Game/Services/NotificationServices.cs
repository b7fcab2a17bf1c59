namespace VexoGame.Services;

/// <summary>Where messages for the player can be pushed to.</summary>
public sealed class NotificationServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    public Task<Outcome<bool>> RegisterToken(string token) =>
        Post(
            "register-notification-token",
            "RegisterNotificationToken",
            new { token, deviceName = Orvix.DeviceInfo.Id },
            Refresh.None
        );
}
