namespace PellamGames.Orvix;

/// <summary>Changes to a stored record, applied by the backend in this order.</summary>
public class CommandList
{
    readonly List<OrvixCommand> _commands = [];

    /// <summary>The kinds of changes.</summary>
    public enum Command
    {
        [StrValue("set")]
        SET = 0,

        [StrValue("inc")]
        INC = 1,

        [StrValue("unset")]
        DEL = 2,

        [StrValue("push")]
        PUSH = 3,

        [StrValue("pop")]
        POP = 4,
    }

    /// <summary>One change: what to do to the member at a dotted path.</summary>
    public sealed record OrvixCommand(Command Command, string Key, object? Value);

    public void Set(string key, object? value) => Add(Command.SET, key, value);

    public void Inc(string key, object? value) => Add(Command.INC, key, value);

    public void Push(string key, object? value) => Add(Command.PUSH, key, value);

    public void Remove(string key) => Add(Command.DEL, key, null);

    public void Pop(string key) => Add(Command.POP, key, null);

    public virtual object ConvertToRequest() => Operations();

    protected List<object?> Operations() =>
        [
            .. _commands.Select(command => new List<object?>
            {
                TypeConverter.GetString(command.Command) ?? "",
                command.Key,
                command.Value,
            }),
        ];

    void Add(Command command, string key, object? value) => _commands.Add(new OrvixCommand(command, key, value));
}
