using System.Numerics;
using Raylib_cs;
using VexoGame.BattleScene.Bodies;
using VexoGame.BattleScene.Motion;
using VexoGame.Engine;

namespace VexoGame.BattleScene.Arena;

/// <summary>One wrestler alone in the ring, with the whole hall cheering.</summary>
sealed class Spotlight : RingScene
{
    const float Lens = 32;

    readonly Duel _duel;
    readonly Choreography _celebration;
    float _time;

    public Spotlight(Troupe troupe, string wrestlerId)
        : base(troupe)
    {
        _celebration = troupe.Repertoire.Clips["victory"];
        _duel = new Duel(troupe.Repertoire, troupe.Cast[wrestlerId], troupe.Cast.Extra);
        _duel.PlaySolo(troupe.Repertoire.Clips["idle"], 1); // nobody sees the other one
        _duel.PlaySolo(_celebration, 0);
        Step(LongestStep);
    }

    Performer Star => _duel.Performers[0];

    protected override IReadOnlyList<Performer> Performers => [Star];

    public void Step(float seconds)
    {
        _time += seconds;
        if (Star.Time > _celebration.Length)
            _duel.PlaySolo(_celebration, 0);
        for (float left = seconds; left > 0; left -= LongestStep)
            _duel.Step(Math.Min(left, LongestStep), Math.Min(left, LongestStep));
        View?.Step(seconds);
    }

    /// <summary>From below, closing in, and swaying a little.</summary>
    public override Camera3D Camera
    {
        get
        {
            float back = 4.4f + 1.6f * MathF.Exp(-1.5f * _time);
            var star = Star.Ground with { Y = 0.88f * Star.Figure.Scale };
            var way = new Vector3(0.5f * MathF.Sin(_time * 0.35f), -0.55f, back);
            return new(star + way, star + new Vector3(0, 0.1f, 0), Vector3.UnitY, Lens, CameraProjection.Perspective);
        }
    }

    protected override void SetHall(Hall hall) => hall.Excitement = 1;

    protected override void Dress(int who, WrestlerModel model) => model.Face = new(0.2f, 0, 0.5f);
}
