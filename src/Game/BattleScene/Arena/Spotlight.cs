using System.Numerics;
using Raylib_cs;
using VexoGame.BattleScene.Bodies;
using VexoGame.BattleScene.Cameras;
using VexoGame.BattleScene.Motion;
using VexoGame.Engine;

namespace VexoGame.BattleScene.Arena;

/// <summary>One wrestler alone in the ring, with the whole hall cheering.</summary>
sealed class Spotlight : IScene3D, IDisposable
{
    const float LongestStep = 1 / 60f;

    readonly Troupe _troupe;
    readonly Duel _duel;
    readonly Choreography _celebration;
    WrestlerModel? _model;
    RingView? _view;
    float _time;

    public Spotlight(Troupe troupe, string wrestlerId)
    {
        _troupe = troupe;
        _celebration = troupe.Repertoire.Clips["victory"];
        _duel = new Duel(troupe.Repertoire, troupe.Cast[wrestlerId], troupe.Cast.Extra);
        _duel.PlaySolo(troupe.Repertoire.Clips["idle"], 1); // nobody sees the other one
        _duel.PlaySolo(_celebration, 0);
        Step(LongestStep);
    }

    Performer Star => _duel.Performers[0];

    public void Step(float seconds)
    {
        _time += seconds;
        if (Star.Time > _celebration.Length)
            _duel.PlaySolo(_celebration, 0);
        for (float left = seconds; left > 0; left -= LongestStep)
            _duel.Step(Math.Min(left, LongestStep), Math.Min(left, LongestStep));
        _view?.Step(seconds);
    }

    /// <summary>Closing in, and swaying a little.</summary>
    Camera3D Camera
    {
        get
        {
            var camera = WinnerCamera.Film(Star);
            camera.Position += new Vector3(0.4f * MathF.Sin(_time * 0.35f), 0, 1.6f * MathF.Exp(-1.5f * _time));
            return camera;
        }
    }

    public void Prepare()
    {
        if (_view == null)
        {
            _model = new WrestlerModel(Star.Figure.Body, _troupe.Bodies, MeshDetail.Battle)
            {
                Face = new(0.2f, 0, 0.5f),
            };
            using var spectators = _troupe.DrawSpectators();
            _view = new RingView(spectators, [_model], [Star]);
            _view.Hall.Excitement = 1;
        }
        _view.Prepare();
    }

    public void Draw(View3D view)
    {
        var (area, camera) = (view.Area, Camera);
        view.Begin(camera);
        _view?.Draw(camera, area.Width, area.Height);
        view.End();
    }

    public void Dispose()
    {
        _view?.Dispose();
        _model?.Dispose();
    }
}
