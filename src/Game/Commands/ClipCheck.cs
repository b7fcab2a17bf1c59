using System.Numerics;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Arena;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;
using static System.MathF;

namespace VexoGame.Commands;

/// <summary>What the eye complains about, each with the most that it forgives.</summary>
enum Flaw
{
    Slide,
    HitGap,
    HoldGap,
    Sink,
    Overlap,

    /// <summary>The same, while both are free to go: nobody gets up, stands or poses in somebody else.</summary>
    Crowding,

    /// <summary>Somebody lies there with a part of the other in the head or trunk, and neither rests on the other.</summary>
    Buried,

    /// <summary>Somebody on the way out of the ring or back has a rope in him.</summary>
    Ropes,
    Jerk,
    Speed,
    Twist,
}

/// <summary>The worst of its kind in a clip.</summary>
readonly record struct Finding(Flaw Flaw, float Value, float Time, string Where)
{
    /// <summary>Metres; seconds; degrees a second and their change within a frame; degrees.</summary>
    public static float LimitOf(Flaw flaw) =>
        flaw switch
        {
            Flaw.Slide => 0.045f,
            Flaw.HitGap => 0.05f,
            Flaw.HoldGap => 0.22f,
            Flaw.Sink => 0.03f,
            Flaw.Overlap => 0.28f,
            Flaw.Crowding => 0.10f,
            Flaw.Buried => 0.15f,
            Flaw.Ropes => 0.1f,
            Flaw.Jerk => 2800,
            Flaw.Speed => 3500,
            _ => 100,
        };

    public bool IsOver => Value > LimitOf(Flaw);

    public override string ToString() => $"{Flaw} {Value:0.00} at {Time:0.00} s ({Where}), limit {LimitOf(Flaw)}";
}

/// <summary>Plays a clip without a picture, and measures it frame by frame.</summary>
sealed class ClipCheck
{
    const float Step = 1 / 60f;

    /// <summary>After an impact anybody may stop dead.</summary>
    const float Forgiving = 0.12f;

    /// <summary>Of like build, giant against small, and small against giant.</summary>
    public static readonly (string Attacker, string Defender)[] Pairs =
    [
        ("rook_bastion", "el_voltaje"),
        ("nova_quill", "big_tundra"),
        ("big_tundra", "nova_quill"),
    ];

    /// <summary>Bodies are soft: where two touch, they may be this far in each other.</summary>
    const float Touch = 0.08f;

    /// <summary>A sole covers more than its middle.</summary>
    const float Sole = 0.03f;

    static readonly string[] _sides = ["left", "right"];
    static readonly string[] _owners = ["attacker's", "defender's"];

    readonly Rehearsal _rehearsal;
    readonly Dictionary<Flaw, Finding> _worst = [];
    readonly (Vector3 Ball, Vector3 Heel)?[,] _prints = new (Vector3, Vector3)?[2, 2];
    readonly Quaternion[,] _turns = new Quaternion[2, Bone.Count];
    readonly float[,] _speeds = new float[2, Bone.Count];
    readonly float[] _buried = new float[2];
    float _calm;
    int _frame;

    ClipCheck(Rehearsal rehearsal) => _rehearsal = rehearsal;

    static IReadOnlyCollection<Finding> Run(Repertoire repertoire, string clip, BodyShape attacker, BodyShape defender)
    {
        var check = new ClipCheck(new Rehearsal(repertoire, clip, attacker, defender));
        while (!check._rehearsal.Done)
            check.Measure();
        return check._worst.Values;
    }

    /// <summary>Everything wrong with a clip on any of the three pairs, in words.</summary>
    public static IEnumerable<string> Flaws(Troupe troupe, string clip) =>
        UnknownProps(troupe, clip).Concat(SeenFlaws(troupe, clip));

    static IEnumerable<string> SeenFlaws(Troupe troupe, string clip) =>
        from pair in Pairs
        let attacker = troupe.Cast[pair.Attacker]
        let defender = troupe.Cast[pair.Defender]
        from finding in Run(troupe.Repertoire, clip, attacker, defender)
            .Concat(Aftermath.Run(troupe.Repertoire, clip, attacker, defender))
        where finding.IsOver
        select $"{clip}, {pair.Attacker} against {pair.Defender}: {finding}";

    /// <summary>What a clip wants to be held and nobody has.</summary>
    static IEnumerable<string> UnknownProps(Troupe troupe, string clip) =>
        from beat in troupe.Repertoire.Clips[clip].AttackerBeats
        where beat.Name.StartsWith(Performer.ShowsProp, StringComparison.Ordinal)
        let prop = beat.Name[Performer.ShowsProp.Length..]
        where !HandProps.Names.Contains(prop)
        select $"{clip}: there is no prop '{prop}'; there are {string.Join(" ", HandProps.Names)}.";

    void Note(Flaw flaw, float value, string where)
    {
        if (!_worst.TryGetValue(flaw, out var worst) || value > worst.Value)
            _worst[flaw] = new Finding(flaw, value, _rehearsal.Time, where);
    }

    void Measure()
    {
        _rehearsal.Step(Step);
        _frame++;
        var duel = _rehearsal.Duel;
        _calm = duel.Happened.Any(happening => happening.Beat.Name is "hit" or "land") ? Forgiving : _calm - Step;
        for (int who = 0; who < 2; who++)
        {
            var performer = duel.Performers[who];
            string owner = _owners[who == duel.Attacker ? 0 : 1];
            var spots = performer.Figure.Spots;
            var hull = spots.TrunkHull.Concat(spots.HeadHull).Select(performer.Figure.World);
            Note(Flaw.Sink, hull.Max(at => performer.Stand.HeightAt(at) - at.Y), $"{owner} body");
            if (performer.Stand.IsOutside && Solid.OverlapWithRopes(performer) is var (depth, part))
                Note(Flaw.Ropes, depth, $"{owner} {part}");
            for (int side = 0; side < 2; side++)
                MeasureFoot(performer, who, side, $"{owner} {_sides[side]} foot");
            MeasureTurns(performer, who, owner);
            MeasureBends(performer, owner);
            MeasureHolds(performer, owner);
            MeasureBurial(performer, who, owner);
            if (duel.Happened.Any(happening => happening.Beat.Name == "hit"))
                MeasureBlows(performer, owner);
        }
        MeasureOverlap(duel);
    }

    /// <summary>A foot may roll over its ball or its heel, so the steadier of the two counts.</summary>
    void MeasureFoot(Performer performer, int who, int side, string where)
    {
        var figure = performer.Figure;
        int bone = Bone.ThighOf(side) + 2;
        Vector3 Under(float forward) =>
            figure.At[bone] + Vector3.Transform(new Vector3(0, -0.06f, forward) * figure.Scale, figure.Turn[bone]);
        var (ball, heel) = (Under(0.13f), Under(-0.05f));
        if (!performer.IsPlanted(side))
        {
            _prints[who, side] = null;
            return;
        }
        _prints[who, side] ??= (ball, heel);
        if (_frame > 12 && _prints[who, side] is { } print)
            Note(Flaw.Slide, Min(Flat(ball - print.Ball), Flat(heel - print.Heel)), where);
    }

    static float Flat(Vector3 way) => new Vector2(way.X, way.Z).Length();

    void MeasureTurns(Performer performer, int who, string owner)
    {
        for (int bone = 0; bone < Bone.Belly; bone++)
        {
            var turn = performer.Figure.Turn[bone];
            if (_turns[who, bone] != default)
            {
                var change = turn * Quaternion.Inverse(_turns[who, bone]);
                float speed = Turns.ToVector(change).Length() / Turns.Degrees / Step;
                Note(Flaw.Speed, speed, $"{owner} {Bone.Names[bone]}");
                if (_calm < 0 && _frame > 3)
                    Note(Flaw.Jerk, Abs(speed - _speeds[who, bone]), $"{owner} {Bone.Names[bone]}");
                _speeds[who, bone] = speed;
            }
            _turns[who, bone] = turn;
        }
    }

    void MeasureBends(Performer performer, string owner)
    {
        for (int limb = 0; limb < 4; limb++)
            if (performer.BendError(limb) is { } error)
                Note(Flaw.Twist, error, $"{owner} {(limb < 2 ? "elbow" : "knee")}");
    }

    void MeasureHolds(Performer performer, string owner)
    {
        var (from, to) = (performer.Now.From, performer.Now.To);
        for (int hand = 0; hand < 2; hand++)
            if (from.Touches[hand] is { Strikes: false, Own: false } hold && hold == to.Touches[hand])
                if (hold.Spot != Contact.Canvas)
                    Note(
                        Flaw.HoldGap,
                        performer.Gap(hold, hand) - 0.05f * performer.Figure.Scale,
                        $"{owner} hand on {hold.Spot}"
                    );
    }

    void MeasureBlows(Performer performer, string owner)
    {
        foreach (var key in performer.Track.Keys.Where(key => Abs(key.Time - performer.Time) < 0.03f))
            for (int limb = 0; limb < Limb.Count; limb++)
                if (key.Touches[limb] is { Strikes: true } blow)
                    Note(
                        Flaw.HitGap,
                        performer.Gap(blow, limb) - (limb is Limb.LeftFoot or Limb.RightFoot ? Sole : 0),
                        $"{owner} {Limb.Words[limb]} to {blow.Spot}"
                    );
    }

    void MeasureBurial(Performer performer, int who, string owner)
    {
        bool isFree = performer.Lying && !performer.Rides && !performer.Other.Rides;
        var (depth, where) = isFree ? Solid.OverlapInTrunk(performer) : default;
        _buried[who] = depth > Touch ? _buried[who] + Step : 0;
        Note(Flaw.Buried, _buried[who], $"{owner} {where}");
    }

    void MeasureOverlap(Duel duel)
    {
        var (depth, where) = Solid.Overlap(duel);
        Note(Flaw.Overlap, depth, where);
    }
}
