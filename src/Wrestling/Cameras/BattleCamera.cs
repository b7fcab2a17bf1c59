using System.Numerics;
using Raylib_cs;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;
using static System.MathF;

namespace VexoGame.Wrestling.Cameras;

/// <summary>Keeps the wrestlers in the picture, follows them softly, and feels the blows.</summary>
public sealed class BattleCamera
{
    const float Lens = 35;

    /// <summary>Metres to the point looked at; any would do, but a blow turns the camera less the farther it is.</summary>
    const float Ahead = 4.5f;

    /// <summary>Farther aside, the ropes of that side would cross the picture.</summary>
    const float Widest = 1.25f;

    /// <summary>Between the health bars and the cards.</summary>
    static readonly Window _overCards = Window.Of(Lens, 0.20f, 0.755f, 0.10f);

    Vector3 _eye; // along the axes of the view
    float _low;
    float _time;
    float _shake;
    float _punch;
    CameraShakeData? _tremble;
    float _trembled;
    CameraPlace _shown = CameraPlace.Front;

    public CameraPlace Place { get; set; } = CameraPlace.Front;

    /// <summary>Degrees that every place is moved round by, for where in the ring the pair is.</summary>
    public float Sight { get; set; }

    /// <summary>The next picture is framed at once, as after a cut.</summary>
    public bool Cuts { get; set; } = true;

    public void Hit(float power)
    {
        _shake = Max(_shake, 0.5f * power);
        _punch = 1;
    }

    public void Land(float power) => _shake = Max(_shake, 0.9f * power);

    /// <summary>Dies away within its time.</summary>
    public void Shake(CameraShakeData tremble) => (_tremble, _trembled) = (tremble, 0);

    Vector3 Tremble(float seconds)
    {
        if (_tremble is not { } data || (_trembled += seconds) >= data.Time)
            return Vector3.Zero;
        float strength = data.Amplitude * (1 - _trembled / data.Time);
        return new(0, strength * Sin(_trembled * data.Frequency * Tau), 0);
    }

    /// <param name="attacker">Whom a close picture is about; what films him from the side does so from his front.</param>
    public Camera3D Step(IReadOnlyList<Performer> pair, int attacker, float seconds)
    {
        _time += seconds;
        _shake *= Exp(-6 * seconds);
        _punch *= Exp(-7 * seconds);
        float Follow(float pace) => Cuts ? 1 : 1 - Exp(-pace * seconds);

        var star = pair[attacker];
        float side = Place.IsFilm && star.Hips.X > star.Other.Hips.X ? -1 : 1;
        float move = Follow(2.6f);
        _shown = Place with
        {
            Yaw = float.Lerp(_shown.Yaw, Place.Yaw * side + Sight, move),
            Pitch = float.Lerp(_shown.Pitch, Place.Pitch, move),
            Nearest = float.Lerp(_shown.Nearest, Place.Nearest, move),
            Tilt = float.Lerp(_shown.Tilt, Place.Tilt * side, move),
        };
        // Looks down on the fallen, not along the apron.
        bool lie = pair.All(performer => performer.Figure.HeadCentre.Y < 0.9f);
        _low += ((lie ? 1 : 0) - _low) * Follow(2.5f);

        var turn = Turns.Of(new(_shown.Yaw, -_shown.Pitch - 9 * _low, 0));
        var axes = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(turn));
        var window = Place.IsFilm ? Window.Of(Lens, Place.Headroom, 0.90f, 0.06f) : _overCards;
        var wanted = Framing.Fit(Subjects(pair, star).Concat(Held(star)), axes, window, _shown.Nearest);
        // Nobody is lifted out of the picture, or falls out of it from the ring; coming closer has time.
        bool leaves = wanted.Z > _eye.Z;
        _eye.X += (wanted.X - _eye.X) * Follow(4);
        _eye.Y += (wanted.Y - _eye.Y) * Follow(leaves || star.Stand.IsOutside ? 14 : 5);
        _eye.Z += (wanted.Z - _eye.Z) * Follow(leaves ? 14 : 2.5f);
        Cuts = false;

        var eye = Vector3.Transform(_eye - Vector3.UnitZ * 0.3f * _punch, turn);
        var target = eye - Vector3.Transform(Vector3.UnitZ, turn) * Ahead;
        eye.Y = Max(eye.Y, 0.22f);
        if (!Place.IsFilm && !star.Stand.IsOutside)
            eye.X = Math.Clamp(eye.X, -Widest, Widest);
        // Two sines that never meet, mostly up and down.
        float strength = _shake * _shake * 0.10f + _shake * 0.012f;
        var jolt = new Vector3(Sin(_time * 61) * 0.5f, Sin(_time * 83), 0) * strength + Tremble(seconds);
        var up = Vector3.Normalize(new(_shown.Tilt, 1, 0));
        return new Camera3D(eye + jolt, target + jolt * 0.6f, up, Lens, CameraProjection.Perspective);
    }

    IEnumerable<Vector3> Subjects(IReadOnlyList<Performer> pair, Performer star)
    {
        int[] bust = [Bone.Chest, Bone.ArmOf(0), Bone.ArmOf(1)];
        int[] body =
        [
            .. bust,
            Bone.Hips,
            Bone.ThighOf(0) + 1,
            Bone.ThighOf(1) + 1,
            Bone.Hand,
            Bone.Hand + Bone.OtherArm,
        ];
        return Place.Subject switch
        {
            Subject.Face => bust.Select(bone => star.Figure.At[bone]).Append(Top(star)),
            Subject.Attacker => body.Select(bone => star.Figure.At[bone]).Append(Top(star)).Append(Top(star.Other)),
            Subject.Alone => All(star),
            Subject.Foe => All(star.Other),
            Subject.Lift => body.Select(bone => star.Figure.At[bone]).Append(Top(star)).Concat(All(star.Other)),
            _ => pair.SelectMany(All),
        };
    }

    static IEnumerable<Vector3> All(Performer performer) => performer.Figure.At.Append(Top(performer));

    /// <summary>The far end of whatever is swung.</summary>
    static IEnumerable<Vector3> Held(Performer performer)
    {
        const float longest = 0.8f;
        var grip = Grip.Of(performer);
        return performer.Prop == null ? [] : [grip.Fist + grip.Up * longest * performer.Figure.Scale];
    }

    static Vector3 Top(Performer performer)
    {
        float hat = performer.Figure.Body.Look.Headgear is Headgear.TopHat or Headgear.Toque ? 0.18f : 0.06f;
        return performer.Figure.HeadCentre + Vector3.UnitY * hat * performer.Figure.Scale;
    }
}
