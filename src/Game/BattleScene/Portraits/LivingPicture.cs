using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Portraits;

/// <summary>
/// Wrestlers who move on a page. Their bodies grow in the background; then they come in, and can be turned round.
/// </summary>
abstract class LivingPicture<TSubject>(BodyMeshCache cache, MeshDetail detail, Func<TSubject?> subject) : LivePicture
    where TSubject : class
{
    const float Away = 5;
    const float EntranceSeconds = 0.25f;
    const float RadiansPerUnit = 0.011f;

    static readonly Lighting _light = new();

    /// <summary>Stays as long as the window: a new one would keep each page waiting for the driver.</summary>
    static readonly Lazy<WrestlerPainter> _painter = new(() => new());

    Task? _growing;
    WrestlerModel[] _models = [];
    Spring _turn = new(0, 30, 9);
    float _grip;
    float _here;

    /// <summary>Whoever is to be seen now; the same bodies as long as the subject is the same.</summary>
    protected abstract IReadOnlyList<Performer> Performers { get; }

    /// <summary>What the picture is about now.</summary>
    protected TSubject? Subject { get; private set; }

    protected BodyMeshCache Cache => cache;

    protected abstract IEnumerable<BodyShape> BodiesOf(TSubject subject);

    /// <summary>The bodies are grown, and the performance begins.</summary>
    protected abstract void Begin(TSubject subject);

    protected abstract void Step(float seconds);

    protected virtual Expression FaceOf(int performer) => new(0.5f, 0, 0);

    /// <summary>The middle of the picture, and how many metres it is high.</summary>
    /// <param name="aspect">Its height by its width.</param>
    protected abstract (Vector3 Middle, float Height) Frame(float aspect);

    protected bool HasBegun => _models.Length > 0;

    protected override bool Prepare()
    {
        if (subject() is not { } wanted)
            return false;
        if (!wanted.Equals(Subject))
        {
            Forget();
            Subject = wanted;
            _growing = Task.Run(() =>
            {
                foreach (var body in BodiesOf(wanted))
                    cache.Prepare(body, detail);
            });
        }
        if (!_growing!.IsCompletedSuccessfully)
            return false;
        if (!HasBegun)
        {
            Begin(wanted);
            _models = [.. Performers.Select(one => new WrestlerModel(one.Figure.Body, cache, detail))];
        }
        for (int index = 0; index < _models.Length; index++)
        {
            _models[index].Face = FaceOf(index);
            _models[index].Show(Performers[index]);
        }
        return true;
    }

    protected override void OnFrame(float seconds)
    {
        if (!IsSeen || _here == 1 && IsCovered)
            return;
        seconds = Stage!.RealSeconds; // pages stay alive in a paused game
        _here = MathF.Min(1, _here + seconds / EntranceSeconds);
        (Opacity, Shift) = (_here, new(0, 40 * (1 - _here) * (1 - _here)));
        _turn.Move(seconds);
        Step(seconds);
    }

    protected void ComeInAgain() => _here = 0;

    protected override void Draw(SKSizeI pixels)
    {
        var (middle, height) = Frame((float)pixels.Height / pixels.Width);
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -_turn.Value);
        var eye = middle + Vector3.Transform(new(0, 0.05f, Away), turn);
        float lens = 2 * MathF.Atan(height / 2 / Away) * 180 / MathF.PI;
        var camera = new Camera3D(eye, middle, Vector3.UnitY, lens, CameraProjection.Perspective);
        var shot = Shot.Of(camera, pixels.Width, pixels.Height);
        foreach (var model in _models)
            _painter.Value.Draw(model, shot, _light.Turned(turn), pixels.Height / 330f);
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
        if (GlWindow.IsOpen) // a closed window has taken everything with it
            Array.ForEach(_models, model => model.Dispose());
        (Subject, _models, _here, Opacity) = (null, [], 0, 0);
    }
}
