namespace VexoGame.LocalBackend.Game;

/// <summary>News of the player's own progress, as it goes over the wire.</summary>
abstract class ProfileNotification(string template, string account)
{
    public string cmd => "profile-notification";

    public string header => "";

    /// <summary>Clients read the sender before anything else.</summary>
    public object payload =>
        new
        {
            template,
            account_id = account,
            frm = new { id = "server", type = "server-api-key" },
        };

    public abstract object data { get; }
}
