using System.Numerics;
using VexoGame.Wrestling.Bodies;

namespace VexoGame.Wrestling.Motion;

/// <summary>A place on a body's skin, as its bone sees it.</summary>
public readonly record struct Spot(int Bone, Vector3 At, Vector3 Normal);

/// <summary>
/// Named places on the skin, found by marching outwards from the bones until the body ends. So a fist meets a belly
/// where the belly really is, and the same clip fits every build.
/// </summary>
public sealed class SkinSpots
{
    static readonly Lazy<IReadOnlyCollection<string>> _names = new(() =>
        new SkinSpots(new BodyShape(new WrestlerLook()))._spots.Keys
    );

    readonly BodyShape _body;
    readonly float _scale;
    readonly Dictionary<string, Spot> _spots = [];

    public SkinSpots(BodyShape body)
    {
        _body = body;
        _scale = body.Look.Height;
        AddMiddle();
        AddSides();
        AddHulls();
        Head = 0.105f * body.Frame.HeadScale * _scale;
        float Thick(string front, string back) => (this[front].At.Z - this[back].At.Z) / 2;
        Chest = Thick("chest", "back");
        Waist = Thick("belly", "loin");
        for (int side = 0; side < 2; side++)
            foreach (
                int bone in (int[])[Bone.ArmOf(side), Bone.ArmOf(side) + 1, Bone.ThighOf(side), Bone.ThighOf(side) + 1]
            )
                LimbRadii[bone] = LimbRadius(bone);
    }

    public Spot this[string name] => _spots[name];

    /// <summary>Points around the trunk and around the head, to keep them above the canvas.</summary>
    public List<Spot> TrunkHull { get; } = [];
    public List<Spot> HeadHull { get; } = [];

    /// <summary>Radii, in metres of this very body.</summary>
    public float Head { get; }
    public float Chest { get; }
    public float Waist { get; }
    public float[] LimbRadii { get; } = new float[Bone.Count];

    /// <summary>For a mirrored wrestler, left is right.</summary>
    public Spot Find(string name, bool mirrored)
    {
        bool sided = name.Length > 1 && name[^1] is 'L' or 'R';
        if (mirrored && sided)
            name = name[..^1] + (name[^1] == 'L' ? 'R' : 'L');
        return _spots[name];
    }

    /// <summary>Refuses what names no spot, whatever the body.</summary>
    public static void Expect(string name)
    {
        if (!_names.Value.Contains(name))
            throw new FormatException(
                $"No spot of a body is called \"{name}\"; there are {string.Join(" ", _names.Value)}."
            );
    }

    Spot March(int bone, Vector3 from, Vector3 towards)
    {
        towards = Vector3.Normalize(towards);
        float gone = 0;
        for (int step = 0; step < 60 && gone < 0.5f; step++)
        {
            float depth = -_body.Surface(from + towards * gone);
            if (depth < 0.0008f)
                break;
            gone += MathF.Max(depth * 0.8f, 0.001f);
        }
        return new Spot(bone, (from + towards * gone - _body.Frame.Joints[bone]) * _scale, towards);
    }

    void AddMiddle()
    {
        float head = _body.Frame.HeadCentre.Y;
        (string Name, int Bone, Vector3 From, Vector3 Towards)[] rows =
        [
            ("jaw", Bone.Head, new(0, head - 0.06f, 0.03f), new(0, -0.2f, 1)),
            ("brow", Bone.Head, new(0, head + 0.06f, 0.03f), new(0, 0.25f, 1)),
            ("crown", Bone.Head, new(0, head, 0), Vector3.UnitY),
            ("nape", Bone.Neck, new(0, 1.53f, 0), -Vector3.UnitZ),
            ("throat", Bone.Neck, new(0, 1.50f, 0), Vector3.UnitZ),
            ("chest", Bone.Chest, new(0.04f, 1.37f, 0), Vector3.UnitZ),
            ("back", Bone.Chest, new(0.03f, 1.34f, 0), -Vector3.UnitZ),
            ("belly", Bone.Spine, new(0.02f, 1.12f, 0), Vector3.UnitZ),
            ("loin", Bone.Spine, new(0.02f, 1.08f, 0), -Vector3.UnitZ),
            ("butt", Bone.Hips, new(0.07f, 0.94f, 0), -Vector3.UnitZ),
            ("lap", Bone.Hips, new(0.03f, 0.96f, 0), Vector3.UnitZ),
        ];
        foreach (var row in rows)
            _spots[row.Name] = March(row.Bone, row.From, row.Towards);
        // Free points in front of the chest and above it, where others are carried.
        _spots["cradle"] = new(Bone.Chest, new Vector3(0, -0.08f, 0.27f) * _scale, Vector3.UnitY);
        _spots["over"] = new(Bone.Chest, new Vector3(0, 0.70f, 0.06f) * _scale, Vector3.UnitY);
        // Where the feet are while the legs are straight: whoever is swung hangs on it.
        _spots["heels"] = new(Bone.Hips, new Vector3(0, -0.84f, 0) * _scale, -Vector3.UnitY);
    }

    void AddSides()
    {
        float head = _body.Frame.HeadCentre.Y;
        float shoulder = _body.Frame.Shoulder.X * 0.8f;
        for (int side = 0; side < 2; side++)
        {
            string letter = side == 0 ? "L" : "R";
            float sign = side == 0 ? 1 : -1;
            int collar = Bone.Collar + Bone.OtherArm * side;
            int thigh = Bone.ThighOf(side);
            (string Name, int Bone, Vector3 From, Vector3 Towards)[] rows =
            [
                ("jaw", Bone.Head, new(0.02f, head - 0.05f, 0.03f), new(0.8f, -0.1f, 0.6f)),
                ("shoulder", collar, new(shoulder, 1.42f, 0), Vector3.UnitY),
                ("ribs", Bone.Chest, new(0.05f, 1.26f, 0), new(1, 0, 0.1f)),
                ("waist", Bone.Spine, new(0.03f, 1.08f, 0), new(1, 0, 0.2f)),
                ("thigh", thigh, new(0.115f, 0.72f, 0), new(0.2f, 0, 1)),
                ("ham", thigh, new(0.115f, 0.70f, 0), -Vector3.UnitZ),
                ("knee", thigh + 1, new(0.128f, 0.52f, 0), Vector3.UnitZ),
                ("calf", thigh + 1, new(0.134f, 0.36f, -0.02f), -Vector3.UnitZ),
            ];
            var mirror = new Vector3(sign, 1, 1);
            foreach (var row in rows)
                _spots[row.Name + letter] = March(row.Bone, row.From * mirror, row.Towards * mirror);
            _spots["wrist" + letter] = new(Bone.ArmOf(side) + 2, default, Vector3.UnitY);
            _spots["ankle" + letter] = new(thigh + 2, default, Vector3.UnitY);
        }
    }

    void AddHulls()
    {
        (float Height, int Bone)[] rows =
        [
            (0.90f, Bone.Hips),
            (0.97f, Bone.Hips),
            (1.05f, Bone.Spine),
            (1.14f, Bone.Spine),
            (1.24f, Bone.Chest),
            (1.34f, Bone.Chest),
            (1.43f, Bone.Chest),
        ];
        for (int eighth = 0; eighth < 8; eighth++)
        {
            var outward = new Vector3(MathF.Cos(eighth * MathF.PI / 4), 0, MathF.Sin(eighth * MathF.PI / 4));
            foreach (var (height, bone) in rows)
                if (height < 1.3f || eighth % 4 != 0) // sideways it would run out through the arms
                    TrunkHull.Add(March(bone, new(0, height, 0), outward));
            foreach (float slope in (float[])[-0.7f, 0, 0.7f])
                HeadHull.Add(March(Bone.Head, _body.Frame.HeadCentre, outward + Vector3.UnitY * slope));
        }
        HeadHull.Add(March(Bone.Head, _body.Frame.HeadCentre, Vector3.UnitY));
    }

    float LimbRadius(int bone)
    {
        var joints = _body.Frame.Joints;
        var middle = (joints[bone] + joints[bone + 1]) / 2;
        var skin = March(bone, middle, Vector3.UnitZ);
        return (skin.At / _scale + joints[bone] - middle).Length() * _scale;
    }
}
