using System.Collections;

namespace PellamGames.Orvix;

/// <summary>What the answer to a log-in shall bring along.</summary>
[Flags]
public enum StartupData
{
    None = 0,
    Configuration = 1,
    Achievements = 2,
    Account = 4,
    Profile = 8,
    Notifications = 16,
    All = -1,
}

public sealed partial class Client
{
    /// <summary>Takes in one part of the answer to a log-in.</summary>
    public delegate void AccessResponseHandler(object value);

    /// <summary>The parts that an answer to a log-in can have: what each is called, and who takes it in.</summary>
    public sealed class AccessOptionsRegistry
    {
        public Dictionary<StartupData, string> NameMap { get; } = [];
        public Dictionary<string, AccessResponseHandler> HandlerMap { get; } = [];

        public void Register(StartupData startupData, string name, AccessResponseHandler handler) =>
            (NameMap[startupData], HandlerMap[name]) = (name, handler);

        public List<string> NamesOf(StartupData wanted) =>
            [.. NameMap.Where(part => wanted.HasFlag(part.Key)).Select(part => part.Value)];

        public void HandleResponse(IDictionary reply)
        {
            foreach (DictionaryEntry part in reply)
                if (part is { Key: string name, Value: { } value })
                    HandlerMap.GetValueOrDefault(name)?.Invoke(value);
        }
    }
}
