using System.Numerics;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;
using VexoGame.Wrestling.Bodies;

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
    const float DarkShade = 0.25f;

    static readonly Vector3 _specialColour = new(0.17f, 0.85f, 1);
    static readonly Vector3 _finisherColour = new(1, 0.72f, 0.15f);

    static readonly Dictionary<string, Action<CharacterMaterialMod>> _events = new()
    {
        ["FaceIdle"] = body => body.ChangeFace(ECharacterFaces.Idle),
        ["FaceRelax"] = body => body.ChangeFace(ECharacterFaces.Relaxed),
        ["FaceJoy"] = body => body.ChangeFace(ECharacterFaces.Joy),
        ["FaceScared"] = body => body.ChangeFace(ECharacterFaces.Scared),
        ["FaceAnger"] = body => body.ChangeFace(ECharacterFaces.Anger),
        ["FaceRage"] = body => body.ChangeFace(ECharacterFaces.Rage),
        ["GlowSpecial"] = body => body.GlowSpecial(),
        ["GlowFinisher"] = body => body.GlowFinisher(),
        ["GlowOff"] = body => body.GlowOff(),
        ["DarkBodyOn"] = body => body.DarkBodyOn(),
        ["DarkBodyOff"] = body => body.DarkBodyOff(),
        ["StatusHealing"] = body => body.ActedStatus = "Heal",
        ["StatusStun"] = body => body.ActedStatus = "Stun",
        ["StatusCritical"] = body => body.ActedStatus = "CriticalDamageUp",
        ["StatusBleed"] = body => body.ActedStatus = "Bleed",
        ["StatusReset"] = body => body.ActedStatus = null,
    };

    Vector4 _glow;
    Vector4 _shownGlow;
    Vector3? _status;
    ECharacterFaces _face;
    bool _isDark;
    float _time;

    public Expression Face { get; private set; } = ExpressionOf(ECharacterFaces.Idle);

    /// <summary>Colour and strength, for the wrestler's shader.</summary>
    public Vector4 Glow => _shownGlow;

    /// <summary>The share of light that the body takes.</summary>
    public float Shade { get; private set; } = 1;

    /// <summary>What the fight itself writes on the face; it shows while no clip asks for another.</summary>
    public ECharacterFaces Mood { get; set; }

    /// <summary>The kind of move that is just beginning; it glows where no clip says so.</summary>
    public EMoveType Flare { get; set; }

    /// <summary>An effect's looks that a clip has put on, whatever works.</summary>
    public string? ActedStatus { get; private set; }

    public void ChangeFace(ECharacterFaces face) => _face = face;

    public void GlowSpecial() => _glow = GlowOf(EMoveType.Special);

    public void GlowFinisher() => _glow = GlowOf(EMoveType.Finisher);

    public void GlowOff() => _glow = default;

    public void DarkBodyOn() => _isDark = true;

    public void DarkBodyOff() => _isDark = false;

    /// <summary>A clip that is cut off never gets to take back what it has asked for.</summary>
    public void ResetEffects()
    {
        ChangeFace(ECharacterFaces.Idle);
        GlowOff();
        DarkBodyOff();
        ActedStatus = null;
    }

    public static bool Knows(string function) => _events.ContainsKey(function);

    /// <summary>Does what a clip's event names, if that is a matter of face or skin.</summary>
    public void Play(ClipEvent happened)
    {
        if (_events.TryGetValue(happened.Function, out var play))
            play(this);
        else if (happened.Function == nameof(ChangeFace) && Enum.TryParse(happened.Text, out ECharacterFaces face))
            ChangeFace(face);
    }

    /// <summary>A colour that breathes through the skin as long as an effect works; none ends it.</summary>
    public void SetStatus(Vector3? colour) => _status = colour;

    Vector4 GlowOf(EMoveType move) =>
        move == EMoveType.None || isGlowDisabled()
            ? default
            : new(move == EMoveType.Finisher ? _finisherColour : _specialColour, 0.45f);

    public void Step(float seconds)
    {
        _time += seconds;
        float step = 1 - MathF.Exp(-Softness * seconds);
        Shade = float.Lerp(Shade, _isDark ? DarkShade : 1, step);
        var glow = _glow.W > 0 ? _glow : GlowOf(Flare);
        if (glow.W == 0 && _status is { } status)
            glow = new(status, 0.4f + 0.12f * MathF.Sin(_time * 4));
        _shownGlow = Vector4.Lerp(
            _shownGlow.W < 0.02f ? glow with { W = 0 } : _shownGlow,
            glow.W == 0 ? _shownGlow with { W = 0 } : glow,
            step
        );
        var wanted = ExpressionOf(_face == ECharacterFaces.Idle ? Mood : _face);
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
