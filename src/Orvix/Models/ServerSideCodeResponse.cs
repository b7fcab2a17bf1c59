namespace PellamGames.Orvix.Models;

/// <summary>The answer of a script of the game's own on the backend.</summary>
public class ServerSideCodeResponse<T> : Model
{
    [Key("return_code")]
    public int ReturnCode { get; set; } = -1;

    [Key("body")]
    public T? Response { get; set; }

    [Key("metadata")]
    public Dictionary<string, string?>? Metadata { get; set; }
}

/// <inheritdoc/>
public class ServerSideCodeResponse : ServerSideCodeResponse<object>;
