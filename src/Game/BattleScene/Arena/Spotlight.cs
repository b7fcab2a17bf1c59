using System.Numerics;
using Raylib_cs;
using VexoGame.BattleScene.Bodies;
using VexoGame.BattleScene.Cameras;
using VexoGame.BattleScene.Motion;

namespace VexoGame.BattleScene.Arena;

/// <summary>One wrestler alone in the ring, with the whole hall cheering.</summary>
sealed class Spotlight : RingScene
{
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

    /// <summary>Closing in, and swaying a little.</summary>
    public override Camera3D Camera
    {
        get
        {
            var camera = WinnerCamera.Film(Star);
            camera.Position += new Vector3(0.4f * MathF.Sin(_time * 0.35f), 0, 1.6f * MathF.Exp(-1.5f * _time));
            return camera;
        }
    }

    protected override void SetHall(Hall hall) => hall.Excitement = 1;

    protected override void Dress(int who, WrestlerModel model) => model.Face = new(0.2f, 0, 0.5f);
}
