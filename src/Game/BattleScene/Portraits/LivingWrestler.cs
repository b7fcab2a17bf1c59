using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using VexoGame.BattleScene.Bodies;
using VexoGame.BattleScene.Motion;
using VexoGame.BattleScene.Talk;
using VexoGame.Engine;
using VexoGame.UI;

namespace VexoGame.BattleScene.Portraits;

/// <summary>
/// A wrestler in person, where a page has room for a hero: breathes and blinks, shows off when tapped, and can be turned
/// round./// </summary>
sealed class LivingWrestler(Cast cast, Repertoire repertoire, BodyMeshCache cache, Func<string?> wrestlerId)
    : LivePicture
{
    const float Wide = 1.25f; // metres that are seen
    const float High = 1.75f;
    const float AboveHead = 0.2f;
    const float CommonTop = 2.2f;
    const float EntranceSeconds = 0.25f;
    const float Away = 5;
    const float RadiansPerUnit = 0.011f;

    static readonly string[] _shows = ["talk_proud", "talk_wave", "talk_laugh", "talk_cross"];

    readonly LivingFace _face = new();
    string? _id;
    Task? _growing;
    WrestlerModel? _model;
    WrestlerPainter? _painter;
    Performer? _performer;
    Spring _turn = new(0, 30, 9);
    float _grip;
    float _top;
    float _here;
    int _shown;

    protected override bool Prepare()
    {
        if (wrestlerId() is not { } id)
            return false;
        var body = cast[id];
        if (_id != id)
        {
            Forget();
            _id = id;
            _growing = Task.Run(() => cache.Load(body, MeshDetail.Portrait));
        }
        if (!_growing!.IsCompletedSuccessfully)
            return false;
        if (_model == null)
        {
            _model = new WrestlerModel(body, cache, MeshDetail.Portrait);
            _performer = Mannequin.Hold(body, repertoire.Poses.Copy(PortraitStudio.PoseOf(body.Look.Stance)));
            _top = float.Lerp(CommonTop, CrownOf(_performer) + AboveHead, 0.8f); // giants stay giants
        }
        _model.Face = _face.Shown;
        _model.Show(_performer!);
        return true;
    }

    /// <summary>Hats count.</summary>
    float CrownOf(Performer performer)
    {
        var body = performer.Figure.Body;
        float crown = cache
            .Load(body, MeshDetail.Portrait)
            .Where(mesh => mesh.Part == BodyPart.Head)
            .SelectMany(mesh => mesh.Vertices)
            .Max(vertex => vertex.Position.Y);
        return performer.Figure.HeadCentre.Y + (crown - body.Frame.HeadCentre.Y) * performer.Figure.Scale;
    }

    protected override void OnFrame(float seconds)
    {
        if (_performer is not { } performer)
            return;
        seconds = Stage!.RealSeconds;
        _here = MathF.Min(1, _here + seconds / EntranceSeconds);
        (Opacity, Shift) = (_here, new(0, 40 * (1 - _here) * (1 - _here)));
        _turn.Move(seconds);
        _face.Step(seconds);
        if (performer.Track.Length > 0 && performer.Time > performer.Track.Length)
            Mannequin.Stand(performer, repertoire.Poses.Copy(PortraitStudio.PoseOf(performer.Figure.Body.Look.Stance)));
        performer.Begin(seconds, seconds);
        while (performer.TakeBeat(out var beat))
            _face.Show(beat.Name, beat.Power);
        performer.SolveTrunk();
        performer.SolveLimbs();
    }

    protected override void Draw(SKSizeI pixels)
    {
        float height = MathF.Min(High, Wide * pixels.Height / pixels.Width);
        var middle = new Vector3(0, _top - height / 2, 0);
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -_turn.Value);
        float lens = 2 * MathF.Atan(height / 2 / Away) * 180 / MathF.PI;
        var eye = middle + Vector3.Transform(new(0, 0.05f, Away), turn);
        var camera = new Camera3D(eye, middle, Vector3.UnitY, lens, CameraProjection.Perspective);
        _painter ??= new WrestlerPainter();
        _painter.Draw(
            _model!,
            Shot.Of(camera, pixels.Width, pixels.Height),
            new Lighting().Turned(turn),
            pixels.Height / 330f
        );
    }

    protected override void OnRelease(SKPoint point, bool tapped)
    {
        if (!tapped || _performer == null)
            return;
        UIHost.Current.Play(UISound.Tap);
        var clip = repertoire.Clips[_shows[_shown++ % _shows.Length]];
        float facing = clip.Attacker[1].Pose[Channel.Turn] * MathF.PI / 180;
        _performer.Perform(
            new Track(clip.Attacker),
            clip.AttackerBeats,
            new Placement(default, -MathF.PI / 2 - facing, false),
            mirrored: false,
            fade: 0.3f
        );
    }

    protected override bool TakesDrag(SKPoint way) => MathF.Abs(way.X) > MathF.Abs(way.Y);

    protected override void OnDragStart(SKPoint point) => _grip = _turn.Value - point.X * RadiansPerUnit;

    protected override void OnDrag(SKPoint point) => _turn = new Spring(_grip + point.X * RadiansPerUnit, 30, 9);

    /// <summary>Turns back by the shorter way.</summary>
    protected override void OnDragEnd() => _turn.Target = MathF.Round(_turn.Value / MathF.Tau) * MathF.Tau;

    protected override void OnDisable()
    {
        base.OnDisable();
        Forget();
    }

    void Forget()
    {
        Release();
        if (Raylib.IsWindowReady()) // a closed window has taken everything with it
        {
            _model?.Dispose();
            _painter?.Dispose();
        }
        (_id, _model, _painter, _performer, _here, Opacity) = (null, null, null, null, 0, 0);
    }
}
