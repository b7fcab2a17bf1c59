using System.Numerics;
using Raylib_cs;
using VexoGame.BattleScene.Bodies;
using VexoGame.BattleScene.Motion;
using static System.MathF;

namespace VexoGame.BattleScene.Arena;

/// <summary>Where a camera of the pool stands, against the plain one in front of the ring.</summary>
/// <param name="Aside">Metres to the right.</param>
/// <param name="Above">Metres higher.</param>
/// <param name="Back">Metres farther away.</param>
/// <param name="Tilt">Leans the picture.</param>
readonly record struct CameraPlace(float Aside, float Above, float Back, float Tilt = 0)
{
    public static readonly CameraPlace Front = new(0.45f, 0.46f, 5.5f);

    /// <summary>The places that the battle switches between from move to move.</summary>
    public static readonly CameraPlace[] Pool =
    [
        Front,
        new(-0.9f, 0.30f, 5.4f),
        new(1.8f, 0.55f, 5.4f),
        new(-2.0f, 0.80f, 5.5f),
        new(0.2f, 1.05f, 5.6f),
    ];

    public static readonly CameraPlace Special = new(-0.7f, 0.10f, 5.1f, 0.03f);
    public static readonly CameraPlace Finisher = new(0.9f, 0.02f, 4.5f, 0.06f);
    public static readonly CameraPlace Pin = new(0.8f, 1.05f, 4.4f);
    public static readonly CameraPlace Entrance = new(0.3f, 0.15f, 4.6f);
}

/// <summary>Follows the pair softly, backs off when they part or somebody is lifted, and feels the blows.</summary>
sealed class BattleCamera
{
    const float Lens = 35;

    Vector3 _middle = new(0, 0.9f, 0);
    float _gap = 1.1f;
    float _high = 2;
    float _time;
    float _shake;
    float _punch;
    CameraPlace _shown = CameraPlace.Front;

    public CameraPlace Place { get; set; } = CameraPlace.Front;

    /// <summary>The next picture is framed at once, as after a cut.</summary>
    public bool Cuts { get; set; } = true;

    public void Hit(float power)
    {
        _shake = Max(_shake, 0.5f * power);
        _punch = 1;
    }

    public void Land(float power) => _shake = Max(_shake, 0.9f * power);

    public Camera3D Step(IReadOnlyList<Performer> pair, float seconds)
    {
        _time += seconds;
        _shake *= Exp(-6 * seconds);
        _punch *= Exp(-7 * seconds);
        float Follow(float pace) => Cuts ? 1 : 1 - Exp(-pace * seconds);

        var (one, other) = (pair[0].Figure.At[Bone.Chest], pair[1].Figure.At[Bone.Chest]);
        _middle = Vector3.Lerp(_middle, (one + other) / 2, Follow(3.2f));
        _gap += (Abs(one.X - other.X) - _gap) * Follow(3.2f);
        float highest = pair.Max(performer => performer.Figure.At.Max(joint => joint.Y));
        _high += (highest - _high) * Follow(highest > _high ? 26 : 6); // nobody is lifted out of the picture
        if (Cuts)
            _shown = Place;
        float move = Follow(2.2f);
        _shown = new CameraPlace(
            float.Lerp(_shown.Aside, Place.Aside, move),
            float.Lerp(_shown.Above, Place.Above, move),
            float.Lerp(_shown.Back, Place.Back, move),
            float.Lerp(_shown.Tilt, Place.Tilt, move)
        );
        Cuts = false;

        // Whoever is lifted must stay in the picture, and whoever lies must not hide behind the cards at its bottom.
        float lifted = Math.Clamp(_high - 1.9f, 0, 1.8f);
        float low = Math.Clamp(1.5f - _high, 0, 1);
        float back = _shown.Back + 0.75f * Max(0, _gap - 0.9f) + 1.6f * lifted - 0.35f * _punch;
        var target = new Vector3(_middle.X * 0.85f, 0.80f + 0.60f * lifted - 0.50f * low, _middle.Z * 0.5f);
        float aside = _shown.Aside - _middle.X * 0.15f;
        var way = new Vector3(aside, 0, Sqrt(Max(1, back * back - aside * aside)));
        float above = _shown.Above * (1 - 0.95f * Min(1, lifted)) + low; // looks down on the fallen, not along the apron
        var eye = target + way + Vector3.UnitY * above;
        eye.Y = Max(eye.Y, 0.35f);
        // Two sines that never meet, mostly up and down.
        float strength = _shake * _shake * 0.10f + _shake * 0.012f;
        var jolt = new Vector3(Sin(_time * 61) * 0.5f, Sin(_time * 83), 0) * strength;
        var up = Vector3.Normalize(new(_shown.Tilt, 1, 0));
        return new Camera3D(eye + jolt, target + jolt * 0.6f, up, Lens, CameraProjection.Perspective);
    }
}
