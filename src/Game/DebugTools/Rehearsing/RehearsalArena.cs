using Raylib_cs;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Effects;
using VexoGame.Engine;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Wrestling;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Cameras;
using VexoGame.Wrestling.Motion;

namespace VexoGame.DebugTools.Rehearsing;

/// <summary>The arena without a match: it films whatever two wrestlers rehearse.</summary>
sealed class RehearsalArena(TestAnimationSceneManager rehearsal, Troupe troupe) : RingScene(troupe)
{
    readonly BattleCamera _camera = new();
    readonly Performer[] _pair = [.. rehearsal.Duel.Performers];
    readonly VexoParticleSystem _particles = new();
    readonly CharacterMaterialMod[] _skins = [new(() => false), new(() => false)];
    Camera3D _filmed;
    Take _take;

    protected override IReadOnlyList<Performer> Performers => _pair;

    public override Camera3D Camera => _filmed;

    /// <summary>Films as the move wants it; otherwise from the usual place.</summary>
    public bool HasOwnCameras { get; set; } = true;

    public void Step(float seconds)
    {
        if (_pair[0] != rehearsal.Duel.Performers[0])
            Array.ForEach(_skins, skin => skin.ResetEffects());
        rehearsal.Duel.Performers.CopyTo(_pair, 0); // each command begins with a new duel
        foreach (var (beat, who) in rehearsal.Happened)
            if (ClipEvent.Of(beat.Time, beat.Name) is { } happened)
                Play(happened, who);
            else if (beat.Name == "ropes")
                View?.Ropes.Touch(_pair[who].InHall);
            else if (beat.Name == "hit")
                _camera.Hit(beat.Power);
            else if (beat.Name == "land")
            {
                _camera.Land(beat.Power);
                View?.Ropes.Shake(beat.Power);
                Play(new(beat.Time, "SpineLand", ""), who);
            }
        var take = HasOwnCameras ? rehearsal.Take : default;
        _camera.Cuts |= take.Cuts && take.Camera != _take.Camera;
        _take = take;
        _camera.Place = CameraPlace.Find(take.Camera) ?? CameraPlace.Front;
        _camera.Sight = rehearsal.Duel.Stand.Sight;
        _filmed = _camera.Step(_pair, rehearsal.Duel.Attacker, seconds);
        View?.Step(seconds);
        _particles.Step(seconds);
        foreach (var skin in _skins)
        {
            uint? status = skin.ActedStatus is { } acted ? StatusColours.Of(acted) : null;
            skin.SetStatus(status is { } rgb ? StatusColours.ToVector(rgb) : null);
            skin.Step(seconds);
        }
    }

    /// <summary>What a fight would show of it, too.</summary>
    void Play(ClipEvent happened, int who)
    {
        _skins[who].Play(happened);
        new CharacterProps(_pair[who]).Play(happened);
        new CharacterParticleSystem(_particles, _pair[who]).Play(happened.Function);
    }

    protected override void Dress(int who, WrestlerModel model) =>
        (model.Face, model.Glow, model.Shade) = (_skins[who].Face, _skins[who].Glow, _skins[who].Shade);

    public override void Draw(View3D view)
    {
        base.Draw(view);
        var area = view.Area;
        _particles.Draw(Shot.Of(_filmed, area.Width, area.Height), new(area.Left, area.Top));
    }
}
