using System.Collections.Concurrent;
using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Staging;

/// <summary>
/// Every clip as battles play it. One that comes without events takes them from the game data.
/// Battles may share one library, even across threads.
/// </summary>
public sealed class ClipLibrary(IReadOnlyDictionary<string, BattleClip> clips, AnimationEventGameData? events = null)
{
    /// <summary>Takes the place of a missing clip: that costs a move its looks, and not the fight.</summary>
    public static readonly BattleClip StandIn = new(
        "",
        1,
        [new(0, "UpdateEvent", "PinAnimationStarted"), new(0.5f, "UpdateEvent", "HitTime")]
    );

    static readonly BattleClip _still = new("", 1, []);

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
        return new(
            Own("presentation") ?? _still,
            Own("idle") ?? _still,
            Own("celebration") ?? StandIn,
            Own("defeat") ?? _still,
            clips.ContainsKey("climb") ? Own("climb") : null
        );

        BattleClip? Own(string kind) => Find(clips.ContainsKey($"{modelId}_{kind}") ? $"{modelId}_{kind}" : kind);
    }

    BattleClip? Load(string id)
    {
        if (!clips.TryGetValue(id, out var clip) || clip.Length <= 0)
        {
            Logger.LogWarning($"[ClipLibrary] There is no clip '{id}'.");
            return null;
        }
        var rows = clip.Events.Count > 0 ? [] : events?.Entries.GetValueOrDefault(id)?.AnimationEvents ?? [];
        return rows.Count == 0
            ? clip
            : clip with
            {
                Events = [.. rows.SelectMany(row => ToEvents(row, clip.Length)).OrderBy(happens => happens.Time)],
            };
    }

    /// <summary>A throw into the ropes may touch them at any time of its clip.</summary>
    static IEnumerable<ClipEvent> ToEvents(AnimationEvent row, float length) =>
        row.Param.Contains("RopeTime", StringComparison.Ordinal)
            ? [new(0, "UpdateEvent", "StartRopeTime"), new(length, "UpdateEvent", "StopRopeTime")]
            : [new(Math.Min(row.Time, length), row.Function, row.Param)];
}
