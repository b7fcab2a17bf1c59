namespace PellamGames.Orvix;

public class SessionOptions(string state = "") : Options(state)
{
    [Option("access_token")]
    public string? AccessToken { get; set; } = "me";
}

public class UpdateStatusOptions(string state = "") : Options(state)
{
    [Option("notification", OptionType.Body)]
    public UpdateStatusNotification? Notification { get; set; }
}

public class UpdateStatusNotification(string state = "") : Options(state)
{
    [Option("target")]
    public string? Target { get; set; } = "friends";
}
