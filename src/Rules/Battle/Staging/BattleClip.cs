namespace VexoGame.Rules.Battle.Staging;

/// <summary>All that the rules know of an animation: how long it takes, and what happens when, in order.</summary>
public sealed record BattleClip(string Id, float Length, IReadOnlyList<ClipEvent> Events)
{
    public static readonly BattleClip Nothing = new("", 0, []);
}

/// <summary>Something that a clip does at a moment, such as ("UpdateEvent", "HitTime").</summary>
public readonly record struct ClipEvent(float Time, string Function, string Text)
{
    /// <summary>What a mark with a capital asks for: it names its event itself, as <c>!ShowPropEvent=mallet</c> does.</summary>
    public static ClipEvent? Of(float time, string mark) =>
        mark is [>= 'A' and <= 'Z', ..] && mark.Split('=', 2) is var parts
            ? new ClipEvent(time, parts[0], parts.ElementAtOrDefault(1) ?? "")
            : null;
}
