using System.Numerics;
using VexoGame.BattleScene.Bodies;

namespace VexoGame.BattleScene.Effects;

/// <summary>What a wrestler's face shows.</summary>
enum ECharacterFaces
{
    Idle,
    Relaxed,
    Joy,
    Scared,
    Anger,
    Rage,
}

/// <summary>What changes a wrestler's face and skin during a fight: feelings, a special's glow, a status.</summary>
sealed class CharacterMaterialMod(Func<bool> isGlowDisabled)
{
    /// <summary>The ink around the player's wrestler, and around the opponent.</summary>
    public static readonly Vector4 PlayerOutline = new(0.17f, 0.52f, 1, 0.4f);
    public static readonly Vector4 OpponentOutline = new(1, 0.21f, 0.33f, 0.4f);
    static readonly Vector4 _ascendedOutline = new(0.8f, 0.47f, 1, 0.4f);

    /// <summary>The side's colour in a match; whoever has ascended has a colour of their own.</summary>
    public static Vector4 OutlineOf(bool isAI, bool isAscended) =>
        isAscended ? _ascendedOutline
        : isAI ? OpponentOutline
        : PlayerOutline;

    const float Softness = 9;

    static readonly Vector3 _specialColour = new(0.17f, 0.85f, 1);
    static readonly Vector3 _finisherColour = new(1, 0.72f, 0.15f);

    Vector4 _glow;
    Vector4 _shownGlow;
    Vector3? _status;
    float _time;

    public Expression Face { get; private set; } = ExpressionOf(ECharacterFaces.Idle);

    /// <summary>Colour and strength, for the wrestler's shader.</summary>
    public Vector4 Glow => _shownGlow;

    ECharacterFaces _face;

    public void ChangeFace(ECharacterFaces face) => _face = face;

    public void GlowSpecial() => SetGlow(_specialColour);

    public void GlowFinisher() => SetGlow(_finisherColour);

    public void GlowOff() => _glow = default;

    /// <summary>A colour that breathes through the skin as long as an effect works; none ends it.</summary>
    public void SetStatus(Vector3? colour) => _status = colour;

    void SetGlow(Vector3 colour)
    {
        if (!isGlowDisabled())
            _glow = new(colour, 0.45f);
    }

    public void Step(float seconds)
    {
        _time += seconds;
        float step = 1 - MathF.Exp(-Softness * seconds);
        var glow = _glow;
        if (glow.W == 0 && _status is { } status)
            glow = new(status, 0.16f + 0.10f * MathF.Sin(_time * 4));
        _shownGlow = Vector4.Lerp(
            _shownGlow.W < 0.02f ? glow with { W = 0 } : _shownGlow,
            glow.W == 0 ? _shownGlow with { W = 0 } : glow,
            step
        );
        var wanted = ExpressionOf(_face);
        Face = new(
            float.Lerp(Face.Anger, wanted.Anger, step * 2),
            float.Lerp(Face.LidsClosed, wanted.LidsClosed, step * 2),
            float.Lerp(Face.MouthOpen, wanted.MouthOpen, step * 2)
        );
    }

    static Expression ExpressionOf(ECharacterFaces face) =>
        face switch
        {
            ECharacterFaces.Relaxed => new(0, 1, 0.25f),
            ECharacterFaces.Joy => new(0.1f, 0.25f, 0.8f),
            ECharacterFaces.Scared => new(0, 0.7f, 0.9f),
            ECharacterFaces.Anger => new(0.9f, 0, 0.15f),
            ECharacterFaces.Rage => new(1, 0, 0.75f),
            _ => new(0.5f, 0, 0),
        };
}
