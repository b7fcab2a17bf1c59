namespace PellamGames.Orvix.Models;

/// <summary>A value that the backend's calendar switches: what was configured, and what holds now.</summary>
public class CalendarControlled : Model
{
    public CalendarControlled() { }

    public CalendarControlled(object? @default, object? rendered) => (Default, Rendered) = (@default, rendered);

    [Key("default")]
    public object? Default { get; set; }

    [Key("rendered")]
    public object? Rendered { get; set; }
}
