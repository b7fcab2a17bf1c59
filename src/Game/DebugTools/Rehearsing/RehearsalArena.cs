using Raylib_cs;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Bodies;
using VexoGame.BattleScene.Cameras;
using VexoGame.BattleScene.Motion;
using VexoGame.Engine;

namespace VexoGame.DebugTools.Rehearsing;

/// <summary>The arena without a match: it films whatever two wrestlers rehearse.</summary>
sealed class RehearsalArena(TestAnimationSceneManager rehearsal, Troupe troupe) : IScene3D, IDisposable
{
    readonly BattleCamera _camera = new();
    readonly Performer[] _pair = [.. rehearsal.Duel.Performers];
    WrestlerModel[] _models = [];
    RingView? _view;
    Camera3D _filmed;
    Take _take;

    /// <summary>Films as the move wants it; otherwise from the usual place.</summary>
    public bool HasOwnCameras { get; set; } = true;

    public void Step(float seconds)
    {
        rehearsal.Duel.Performers.CopyTo(_pair, 0); // each command begins with a new duel
        foreach (var (beat, _) in rehearsal.Happened)
            if (beat.Name == "hit")
                _camera.Hit(beat.Power);
            else if (beat.Name == "land")
            {
                _camera.Land(beat.Power);
                _view?.Ropes.Shake(beat.Power);
            }
        var take = HasOwnCameras ? rehearsal.Take : default;
        _camera.Cuts |= take.Cuts && take.Camera != _take.Camera;
        _take = take;
        _camera.Place = CameraPlace.Find(take.Camera) ?? CameraPlace.Front;
        _filmed = _camera.Step(_pair, rehearsal.Duel.Attacker, seconds);
        _view?.Step(seconds);
    }

    public void Prepare()
    {
        if (_view == null)
        {
            _models =
            [
                .. _pair.Select(performer => new WrestlerModel(
                    performer.Figure.Body,
                    troupe.Bodies,
                    MeshDetail.Battle
                )),
            ];
            using var spectators = troupe.DrawSpectators();
            _view = new RingView(spectators, _models, _pair);
        }
        _view.Prepare();
    }

    public void Draw(View3D view)
    {
        view.Begin(_filmed);
        _view?.Draw(_filmed, view.Area.Width, view.Area.Height);
        view.End();
    }

    public void Dispose()
    {
        if (!Raylib.IsWindowReady())
            return; // the closed window has taken everything with it
        _view?.Dispose();
        Array.ForEach(_models, model => model.Dispose());
        (_view, _models) = (null, []);
    }
}
