using System.Numerics;
using Raylib_cs;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Effects;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Talk;

/// <summary>Where two wrestlers talk: in the ring that they are about to fight in. Whoever speaks steps forward.</summary>
sealed class TalkView(Troupe troupe) : RingScene(troupe)
{
    const float Lens = 24;
    const float Away = 3.3f;
    const float TurnedToCamera = 0.45f;

    static readonly Vector3 _front = new(0.46f, 0, 0.75f);
    static readonly Vector3 _back = new(0.70f, 0, -0.1f);
    static readonly Vector3 _wings = new(2.45f, 0, -0.2f);

    readonly Talker?[] _sides = new Talker?[2];
    readonly List<Talker> _talkers = [];
    readonly List<Performer> _performers = [];
    int? _speaker;
    float _time;
    float _aim;
    float _tall = 1;

    protected override IReadOnlyList<Performer> Performers => _performers;

    /// <summary>Somebody comes in from a side, and whoever stood there makes room.</summary>
    public void Enter(bool onRight, string wrestlerId)
    {
        ref var side = ref _sides[onRight ? 1 : 0];
        side?.Leave();
        side = new Talker(Troupe.Repertoire, Troupe.Cast[wrestlerId], onRight, Mirrored(_wings, onRight));
        _talkers.Add(side);
        _performers.Add(side.Performer);
        bool alone = _sides.Contains(null);
        foreach (var talker in _sides.OfType<Talker>())
            talker.Turned = alone ? TurnedToCamera : 0;
        if (!alone)
            (_sides[0]!.Performer.Other, _sides[1]!.Performer.Other) = (_sides[1]!.Performer, _sides[0]!.Performer);
        side.Perform("listen", Mirrored(_back, onRight));
        Move(LongestStep); // a picture may be taken before the next step
    }

    /// <param name="mood">The clip that shows how it is meant.</param>
    public void Speak(bool onRight, string mood)
    {
        _speaker = onRight ? 1 : 0;
        for (int side = 0; side < 2; side++)
            if (_sides[side] is { } talker)
                if (side == _speaker)
                    talker.Perform(mood, Mirrored(_front, onRight));
                else
                    talker.Perform("listen", Mirrored(_back, !onRight));
    }

    static Vector3 Mirrored(Vector3 place, bool onRight) => onRight ? place : place with { X = -place.X };

    /// <summary>Whoever stands there.</summary>
    public Talker? Find(bool onRight) => _sides[onRight ? 1 : 0];

    public void Step(float seconds)
    {
        _time += seconds;
        for (float left = seconds; left > 0; left -= LongestStep)
            Move(Math.Min(left, LongestStep));
        for (int index = _talkers.Count - 1; index >= 0; index--)
            if (_talkers[index].HasLeft)
                Remove(index);
        float aim = _speaker is { } speaker ? Mirrored(_front, speaker == 1).X * 0.55f : 0;
        float tall = _sides.OfType<Talker>().Select(talker => talker.Performer.Figure.Scale).DefaultIfEmpty(1).Max();
        _aim += (aim - _aim) * (1 - MathF.Exp(-6 * seconds)); // the words point at the speaker, who must be there by then
        _tall += (tall - _tall) * (1 - MathF.Exp(-2.4f * seconds));
        View?.Step(seconds);
    }

    void Move(float seconds)
    {
        foreach (var talker in _talkers)
            talker.Begin(seconds);
        foreach (var performer in _performers)
            performer.SolveTrunk();
        foreach (var performer in _performers)
        {
            performer.Shift(performer.Lean());
            performer.SolveLimbs();
        }
    }

    void Remove(int index)
    {
        _talkers.RemoveAt(index);
        _performers.RemoveAt(index);
        Forget(index);
    }

    /// <summary>Head and shoulders, with the words right below; it leans towards the speaker and is never quite still.</summary>
    public override Camera3D Camera
    {
        get
        {
            var target = new Vector3(_aim, 1.93f * _tall - 0.55f, 0.4f);
            var way = new Vector3(0.10f * MathF.Sin(_time * 0.31f) - _aim * 0.3f, 0.12f, Away);
            return new(target + way, target, Vector3.UnitY, Lens, CameraProjection.Perspective);
        }
    }

    protected override void SetHall(Hall hall) => hall.Excitement = 0.12f;

    protected override void Dress(int who, WrestlerModel model)
    {
        model.Face = _talkers[who].Face.Shown;
        model.Side = _talkers[who].OnRight ? CharacterMaterialMod.PlayerOutline : CharacterMaterialMod.OpponentOutline;
    }
}
