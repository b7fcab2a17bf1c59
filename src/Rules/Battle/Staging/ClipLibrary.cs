using System.Collections.Concurrent;
using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Staging;

/// <summary>
/// Every clip as battles play it: its length from its own file, its events from the game data.
/// Battles may share one library, even across threads.
/// </summary>
/// <param name="lengths">Seconds of a clip by its id, or null when there is no such clip.</param>
public sealed class ClipLibrary(Func<string, float?> lengths, AnimationEventGameData? events)
{
    /// <summary>Takes the place of a missing clip: that costs a move its looks, and not the fight.</summary>
    public static readonly BattleClip StandIn = new(
        "",
        1,
        [new(0, "UpdateEvent", "PinAnimationStarted"), new(0.5f, "UpdateEvent", "HitTime")]
    );

    readonly ConcurrentDictionary<string, BattleClip?> _clips = [];
    readonly ConcurrentDictionary<AnimationData, CardMoveClipData> _moves = [];

    public BattleClip Get(string id) => Find(id) ?? StandIn;

    /// <summary>Null for no id, and for a clip that doesn't exist.</summary>
    public BattleClip? Find(string? id) => string.IsNullOrEmpty(id) ? null : _clips.GetOrAdd(id, Load);

    /// <summary>Both sides' clips of a move.</summary>
    public CardMoveClipData GetMoveClips(AnimationData? animation) =>
        animation == null
            ? new CardMoveClipData(null, this)
            : _moves.GetOrAdd(animation, static (key, library) => new CardMoveClipData(key, library), this);

    /// <summary>A model's own clip of each kind, or else the one that all models share.</summary>
    public CommonClips GetCommonClips(string modelId)
    {
        return new(Find("Presentation"), Find("Idle"), Find("CommonCelebration"), Find("CommonDefeat"), Find("EnterStage"));

        BattleClip Find(string kind) => Get(lengths($"{modelId}_{kind}") != null ? $"{modelId}_{kind}" : kind);
    }

    BattleClip? Load(string id)
    {
        if (lengths(id) is not { } length || length <= 0)
        {
            Logger.LogWarning($"[ClipLibrary] There is no clip '{id}'.");
            return null;
        }
        var rows = events?.Entries.GetValueOrDefault(id)?.AnimationEvents ?? [];
        return new(id, length, [.. rows.SelectMany(row => ToEvents(row, length)).OrderBy(happens => happens.Time)]);
    }

    /// <summary>A throw into the ropes may touch them at any time of its clip.</summary>
    static IEnumerable<ClipEvent> ToEvents(AnimationEvent row, float length) =>
        row.Param.Contains("RopeTime", StringComparison.Ordinal)
            ? [new(0, "UpdateEvent", "StartRopeTime"), new(length, "UpdateEvent", "StopRopeTime")]
            : [new(Math.Min(row.Time, length), row.Function, row.Param)];
}
