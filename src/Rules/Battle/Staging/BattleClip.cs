namespace VexoGame.Rules.Battle.Staging;

/// <summary>All that the rules know of an animation: how long it takes, and what happens when, in order.</summary>
public sealed record BattleClip(string Id, float Length, IReadOnlyList<ClipEvent> Events)
{
    public static readonly BattleClip Nothing = new("", 0, []);
}

/// <summary>Something that a clip does at a moment, such as ("UpdateEvent", "HitTime").</summary>
public readonly record struct ClipEvent(float Time, string Function, string Text);
