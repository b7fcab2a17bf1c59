using System.Numerics;
using static System.MathF;

namespace VexoGame.Wrestling.Motion;

/// <summary>A loose part on a spring: it trails behind what it hangs on.</summary>
struct Pendulum
{
    Vector3 _at;
    Vector3 _speed;
    Vector3 _anchor;
    bool _hangs;

    /// <param name="tether">It never gets farther from its anchor than this.</param>
    public Vector3 Step(Vector3 anchor, float hertz, float damping, float seconds, float tether, float gravity = 0)
    {
        if (!_hangs)
            (_at, _speed, _anchor, _hangs) = (anchor, default, anchor, true);
        if (seconds <= 0)
            return _at;
        float pull = 2 * PI * hertz;
        var carried = (anchor - _anchor) / seconds * 0.5f; // the joint passes on half of its own speed
        _anchor = anchor;
        for (int half = 0; half < 2; half++)
        {
            var force = (anchor - _at) * pull * pull - (_speed - carried) * (2 * damping * pull);
            _speed += (force - Vector3.UnitY * gravity) * seconds / 2;
            _at += _speed * seconds / 2;
        }
        var away = _at - anchor;
        float far = away.Length();
        if (far > tether)
        {
            away /= far;
            _at = anchor + away * tether;
            _speed -= away * Max(0, Vector3.Dot(_speed - carried * 2, away));
        }
        return _at;
    }
}

/// <summary>A blow's echo: a turn in radians that swings out again.</summary>
struct Shock(float hertz, float damping)
{
    Vector3 _speed;

    public Vector3 Turn { get; private set; }

    public readonly Quaternion Rotation => Quaternion.CreateFromYawPitchRoll(Turn.Y, Turn.X, Turn.Z);

    public void Hit(Vector3 speed) => _speed += speed;

    public void Step(float seconds)
    {
        float pull = 2 * PI * hertz;
        _speed += (-Turn * pull * pull - _speed * 2 * damping * pull) * seconds;
        Turn += _speed * seconds;
    }
}

/// <summary>Fades out the jump between what was shown and what a new clip asks for, and keeps the speed.</summary>
struct Seam
{
    Vector3 _gap;
    Vector3 _speed;
    float _age;
    readonly float _rate;

    public Seam(Vector3 shown, Vector3 asked, Vector3 speed, float seconds) =>
        (_gap, _speed, _rate) = (shown - asked, speed, 6 / seconds);

    public Vector3 Step(float seconds)
    {
        if (_rate == 0)
            return default;
        _age += seconds;
        return (_gap + (_speed + _rate * _gap) * _age) * Exp(-_rate * _age);
    }
}

/// <summary>Turns, where the plain library has none.</summary>
public static class Turns
{
    public const float Degrees = PI / 180;

    public static Quaternion Of(Vector3 yawPitchRoll)
    {
        var turn = yawPitchRoll * Degrees;
        return Quaternion.CreateFromYawPitchRoll(turn.X, turn.Y, turn.Z);
    }

    public static Quaternion About(float yaw) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw);

    /// <summary>The turn as its axis, as long as the angle.</summary>
    public static Vector3 ToVector(Quaternion turn)
    {
        if (turn.W < 0)
            turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        float length = axis.Length();
        return length < 1e-6f ? default : axis / length * 2 * Atan2(length, turn.W);
    }

    public static Quaternion FromVector(Vector3 axis)
    {
        float angle = axis.Length();
        return angle < 1e-6f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(axis / angle, angle);
    }

    /// <summary>The same angle between -π and π.</summary>
    public static float Wrap(float angle) => IEEERemainder(angle, 2 * PI);

    /// <summary>Turns y to one direction and keeps z as near as it can to the other.</summary>
    public static Quaternion Basis(Vector3 up, Vector3 forward)
    {
        var y = Vector3.Normalize(up);
        var x = Vector3.Normalize(Vector3.Cross(y, forward));
        var z = Vector3.Cross(x, y);
        return Quaternion.CreateFromRotationMatrix(
            new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)
        );
    }

    public static float Smooth(float share) => Bodies.Field.Fade(0, 1, share);
}
