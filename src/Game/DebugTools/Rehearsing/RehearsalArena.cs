using Raylib_cs;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Arena;
using VexoGame.Wrestling;
using VexoGame.Wrestling.Cameras;
using VexoGame.Wrestling.Motion;

namespace VexoGame.DebugTools.Rehearsing;

/// <summary>The arena without a match: it films whatever two wrestlers rehearse.</summary>
sealed class RehearsalArena(TestAnimationSceneManager rehearsal, Troupe troupe) : RingScene(troupe)
{
    readonly BattleCamera _camera = new();
    readonly Performer[] _pair = [.. rehearsal.Duel.Performers];
    Camera3D _filmed;
    Take _take;

    protected override IReadOnlyList<Performer> Performers => _pair;

    public override Camera3D Camera => _filmed;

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
                View?.Ropes.Shake(beat.Power);
            }
        var take = HasOwnCameras ? rehearsal.Take : default;
        _camera.Cuts |= take.Cuts && take.Camera != _take.Camera;
        _take = take;
        _camera.Place = CameraPlace.Find(take.Camera) ?? CameraPlace.Front;
        _camera.Sight = rehearsal.Duel.Stand.Sight;
        _filmed = _camera.Step(_pair, rehearsal.Duel.Attacker, seconds);
        View?.Step(seconds);
    }
}
