using System.Diagnostics.CodeAnalysis;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Staging;

/// <summary>One side of a move: its clips by place in the ring and part of the move.</summary>
public sealed class AnimationClipData
{
    readonly Dictionary<(ActionClipType, AnimationType), BattleClip> _clips = [];

    public bool TryGetClip(AnimationType type, ActionClipType position, [NotNullWhen(true)] out BattleClip? clip) =>
        _clips.TryGetValue((position, type), out clip);

    /// <summary>The clip for a place, or else the one for anywhere.</summary>
    public BattleClip? Find(AnimationType type, ActionClipType position) =>
        TryGetClip(type, position, out var clip) || TryGetClip(type, ActionClipType.Default, out clip) ? clip : null;

    internal void Add(AnimationType type, ActionClipType position, BattleClip clip) =>
        _clips.Add((position, type), clip);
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
                if (assets.AtkAnimation.Length > 0)
                    Add(type, position, library.Get(assets.AtkAnimation), library.Find(assets.DefAnimation));

        if (!HasClip(AnimationType.Default) && !HasClip(AnimationType.Hit))
            Add(AnimationType.Default, ActionClipType.Default, ClipLibrary.StandIn, null);

        var assetsAnywhere = animation?.AnimationDetails.GetValueOrDefault(ActionClipType.Default)?.AnimationAssets;
        SpecialCameraClip = library.Find(assetsAnywhere?[AnimationType.Default].SpecialCameraClipId);
        LoopCameraClip = library.Find(assetsAnywhere?[AnimationType.ActionLoop].SpecialCameraClipId);
    }

    public AnimationClipData AttackClipData { get; } = new();
    public AnimationClipData ReceiveAttackClipData { get; } = new();

    /// <summary>The camera's own clip beside the move.</summary>
    public BattleClip? SpecialCameraClip { get; }

    /// <summary>What the camera does after a finisher that won.</summary>
    public BattleClip? LoopCameraClip { get; }

    public bool HasClip(AnimationType type) => AttackClipData.TryGetClip(type, ActionClipType.Default, out _);

    void Add(AnimationType type, ActionClipType position, BattleClip attack, BattleClip? defence)
    {
        AttackClipData.Add(type, position, attack);
        ReceiveAttackClipData.Add(type, position, (defence ?? BattleClip.Nothing) with { Length = attack.Length });
    }
}
