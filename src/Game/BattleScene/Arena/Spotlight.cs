using System.Numerics;
using Raylib_cs;
using VexoGame.BattleScene.Effects;
using VexoGame.Engine;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Cameras;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Arena;

/// <summary>One wrestler alone in the ring, with the whole hall cheering.</summary>
sealed class Spotlight : RingScene
{
    const float SparksPerSecond = 70;

    readonly Duel _duel;
    readonly Choreography _celebration;
    readonly Func<bool> _isAscended;
    readonly VexoParticleSystem _sparks = new();
    float _time;
    int _sparkCount;

    /// <param name="isAscended">May become true while the hall cheers for just that.</param>
    public Spotlight(Troupe troupe, string wrestlerId, Func<bool> isAscended)
        : base(troupe)
    {
        _isAscended = isAscended;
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
        if (_isAscended())
            Glitter(seconds);
        View?.Step(seconds);
    }

    /// <summary>Sparks rise all around, each at another place than the last.</summary>
    void Glitter(float seconds)
    {
        for (; _sparkCount < _time * SparksPerSecond; _sparkCount++)
        {
            var (sin, cos) = MathF.SinCos(_sparkCount * 2.4f);
            var around = new Vector3(cos * 0.6f, _sparkCount % 7 * 0.22f - 0.5f, sin * 0.6f);
            _sparks.Play(ParticleKind.Ascended, Star.Hips + around * Star.Figure.Scale);
        }
        _sparks.Step(seconds);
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

    protected override void Dress(int who, WrestlerModel model)
    {
        model.Face = new(0.2f, 0, 0.5f);
        if (!_isAscended())
            return;
        var colour = StatusColours.ToVector(StatusColours.Ascended);
        (model.Glow, model.Side) = (new(colour, 0.4f + 0.12f * MathF.Sin(_time * 4)), new(colour, 1));
    }

    public override void Draw(View3D view)
    {
        base.Draw(view);
        _sparks.Draw(Shot.Of(Camera, view.Area.Width, view.Area.Height), new(view.Area.Left, view.Area.Top));
    }
}
