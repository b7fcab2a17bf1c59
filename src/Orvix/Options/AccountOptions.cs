namespace PellamGames.Orvix;

/// <summary>Whose session is asked for.</summary>
public class SessionOptions(string state = "") : Options(state)
{
    [Option("access_token")]
    public string? AccessToken { get; set; } = "me";
}

/// <summary>Whom a new status is told to.</summary>
public class UpdateStatusOptions(string state = "") : Options(state)
{
    [Option("notification", OptionType.Body)]
    public UpdateStatusNotification? Notification { get; set; }
}

/// <summary>Who hears of a new status.</summary>
public class UpdateStatusNotification(string state = "") : Options(state)
{
    [Option("target")]
    public string? Target { get; set; } = "friends";
}
