using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Effects;
using VexoGame.BattleScene.Places;
using VexoGame.Engine;
using VexoGame.UI;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.Screens.Store.Chest;

/// <summary>The ring with a chest in it, and somebody beside it who is as curious as the player.</summary>
sealed class ChestScene : RingScene
{
    const float DarkHall = 0.45f;
    const string Reaction = "chestopen";

    /// <summary>Where the chest stands; the wrestler is on its left.</summary>
    static readonly Matrix4x4 _place = Matrix4x4.CreateTranslation(0.5f, 0, 0.1f);

    readonly ChestShape _shape;
    readonly uint _colour;
    readonly Duel _duel;
    readonly bool _hasWrestler;
    readonly ChestReward _chest = new();
    readonly Impacts _impacts = new();
    readonly VexoParticleSystem _sparks = new();
    Set? _set;

    /// <summary>What lies on the graphics card.</summary>
    sealed record Set(GlProgram Plain, GlProgram Beam, PanelMesh Body, PanelMesh Lid, PanelMesh Glow, PanelMesh Rays);

    /// <param name="wrestlerId">None: the chest is alone.</param>
    /// <param name="colour">Of the best thing inside.</param>
    public ChestScene(Troupe troupe, string chestId, uint colour, string? wrestlerId)
        : base(troupe)
    {
        (_shape, _colour, _hasWrestler) = (ChestShape.Of(chestId), colour, wrestlerId != null);
        var body = wrestlerId == null ? troupe.Cast.Extra : troupe.Cast[wrestlerId];
        _duel = new Duel(troupe.Repertoire, body, troupe.Cast.Extra);
        _duel.PlaySolo(troupe.Repertoire.Clips["idle"], 1); // nobody sees the other one
        _duel.PlaySolo(troupe.Repertoire.Clips[Reaction], 0);
        Step(LongestStep);
    }

    public ChestReward Chest => _chest;

    protected override IReadOnlyList<Performer> Performers => _hasWrestler ? [_duel.Performers[0]] : [];

    public override Camera3D Camera => CameraAnimationController.At(_chest.Time);

    public void Step(float seconds)
    {
        _chest.Step(seconds);
        for (float left = seconds; left > 0; left -= LongestStep)
            _duel.Step(Math.Min(left, LongestStep), Math.Min(left, LongestStep));
        if (_chest.Passes(ChestReward.Lands, seconds))
        {
            View?.Ropes.Shake(1.6f);
            _sparks.Play(ParticleKind.LandSpecial, _place.Translation);
        }
        if (_chest.Passes(ChestReward.Bursts, seconds))
        {
            _impacts.Flash(0.85f);
            _sparks.Play(ParticleKind.Finisher, _place.Translation + Vector3.UnitY * 0.6f, _colour);
            _sparks.Play(ParticleKind.LandFinisher, _place.Translation);
        }
        _impacts.Rushes = _chest.Strain is > 0.35f and < 1;
        _impacts.Step(seconds);
        _sparks.Step(seconds);
        View?.Step(seconds);
    }

    public override void Prepare()
    {
        base.Prepare();
        bool isOpen = _chest.SinceBurst > 0;
        View!.Hall.Light = isOpen ? 1 : DarkHall - 0.25f * _chest.Strain;
        View.Hall.Excitement = isOpen ? 1 : 0.1f + 0.3f * _chest.Strain;
    }

    public override bool BuildNext()
    {
        if (base.BuildNext())
            return true;
        if (_set != null)
            return false;
        _set = new(
            ArenaShaders.Load(),
            ArenaShaders.Load("BEAM"),
            _shape.Body.Upload(),
            _shape.Lid.Upload(),
            _shape.Glow(_colour),
            _shape.Rays(_colour)
        );
        return true;
    }

    protected override void Dress(int who, WrestlerModel model) => model.Face = new(0.4f, 0, 0.3f);

    public override void Draw(View3D view)
    {
        base.Draw(view);
        var area = view.Area;
        _sparks.Draw(Shot.Of(Camera, area.Width, area.Height), new(area.Left, area.Top));
        _impacts.Draw(Camera, area);
    }

    protected override void Film(RingView ring, SKRect area)
    {
        var shot = Shot.Of(Camera, area.Width, area.Height);
        DrawChest(_set!, shot);
        base.Film(ring, area);
        DrawRays(_set!, shot);
    }

    void DrawChest(Set set, in Shot shot)
    {
        var body = _chest.Body * _place;
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableBackfaceCulling();
        Draw(set.Plain, set.Body, body, shot, 1);
        if (_chest.SinceBurst < ChestReward.LidGone)
            Draw(set.Plain, set.Lid, _chest.Lid(_shape.Hinge) * body, shot, 1);
        if (_chest.Light > 0)
            Draw(set.Plain, set.Glow, body, shot, 0.6f + _chest.Light);
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableShader();
    }

    void DrawRays(Set set, in Shot shot)
    {
        if (_chest.Light <= 0)
            return;
        float reach = _chest.SinceBurst > 0 ? 1 : 0.28f * _chest.Light;
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthMask();
        Raylib.BeginBlendMode(BlendMode.Additive);
        var hinge = Matrix4x4.CreateTranslation(0, -_shape.Hinge.Y, 0);
        Draw(
            set.Beam,
            set.Rays,
            hinge
                * Matrix4x4.CreateScale(0.6f + 0.4f * reach, reach, 1)
                * Matrix4x4.CreateTranslation(0, _shape.Hinge.Y, 0)
                * _place,
            shot,
            1
        );
        Raylib.EndBlendMode();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableShader();
    }

    void Draw(GlProgram program, PanelMesh mesh, Matrix4x4 model, in Shot shot, float light)
    {
        program.Use();
        program.Set("viewProjection", model * shot.ViewProjection);
        program.Set("time", _chest.Time);
        program.Set("excitement", _chest.Light);
        program.Set("light", light);
        program.Set("daylight", Vector3.One * 1.4f);
        mesh.Draw();
    }

    public override void Dispose()
    {
        base.Dispose();
        if (_set is not { } set || !GlWindow.IsOpen)
            return;
        _set = null;
        foreach (var part in (IDisposable[])[set.Plain, set.Beam, set.Body, set.Lid, set.Glow, set.Rays])
            part.Dispose();
    }
}
