using System.Diagnostics.CodeAnalysis;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Staging;

/// <summary>One side's clip for a part of a move, and the camera's own clip beside it. Both may be missing.</summary>
public sealed record AnimationClipAssets(BattleClip? Clip, BattleClip? SpecialCameraClip = null);

/// <summary>One side of a move: its clips by place in the ring and part of the move.</summary>
public sealed class AnimationClipData
{
    readonly Dictionary<(ActionClipType, AnimationType), AnimationClipAssets> _assets = [];

    public bool TryGetClip(AnimationType type, ActionClipType position, [NotNullWhen(true)] out BattleClip? clip) =>
        (clip = Get(type, position)?.Clip) != null;

    public bool TryGetClipId(AnimationType type, ActionClipType position, out string clipId) =>
        (clipId = Get(type, position)?.Clip?.Id ?? "") != "";

    public bool TryGetSpecialCameraClipId(AnimationType type, ActionClipType position, out string clipId) =>
        (clipId = Get(type, position)?.SpecialCameraClip?.Id ?? "") != "";

    /// <summary>The camera's clip of a move that is one clip, wherever it is done.</summary>
    public bool TryGetSpecialCameraClip([NotNullWhen(true)] out BattleClip? clip) =>
        (clip = Get(AnimationType.Default, ActionClipType.Default)?.SpecialCameraClip) != null;

    /// <summary>The clip for a place, or else the one for anywhere.</summary>
    public BattleClip? Find(AnimationType type, ActionClipType position) =>
        TryGetClip(type, position, out var clip) || TryGetClip(type, ActionClipType.Default, out clip) ? clip : null;

    internal AnimationClipAssets? Get(AnimationType type, ActionClipType position) =>
        _assets.GetValueOrDefault((position, type));

    internal void Add(AnimationType type, ActionClipType position, AnimationClipAssets assets) =>
        _assets[(position, type)] = assets;
}

/// <summary>
/// Both sides of a move, in step: where the attacker has a clip, the defender has one of the same length. A move
/// without any clip gets one that at least lands the blow.
/// </summary>
public sealed class CardMoveClipData
{
    public static readonly CardMoveClipData None = new();

    CardMoveClipData() { }

    public CardMoveClipData(AnimationData? animation, ClipLibrary library)
    {
        if (animation != null)
            foreach (var (position, detail) in animation.AnimationDetails)
            foreach (var (type, assets) in detail.AnimationAssets)
                Add(
                    type,
                    position,
                    new(
                        assets.AtkAnimation.Length > 0 ? library.Get(assets.AtkAnimation) : null,
                        library.Find(assets.SpecialCameraClipId)
                    ),
                    library.Find(assets.DefAnimation)
                );

        if (!HasClip(AnimationType.Default) && !HasClip(AnimationType.Hit))
            Add(AnimationType.Default, ActionClipType.Default, new(ClipLibrary.StandIn), null);
    }

    public AnimationClipData AttackClipData { get; } = new();
    public AnimationClipData ReceiveAttackClipData { get; } = new();

    public bool HasClip(AnimationType type) => AttackClipData.TryGetClip(type, ActionClipType.Default, out _);

    void Add(AnimationType type, ActionClipType position, AnimationClipAssets attack, BattleClip? defence)
    {
        AttackClipData.Add(type, position, attack);
        if (attack.Clip is { Length: var length })
            ReceiveAttackClipData.Add(type, position, new((defence ?? BattleClip.Nothing) with { Length = length }));
    }
}
