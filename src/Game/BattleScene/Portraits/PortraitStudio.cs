using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Places;
using VexoGame.Engine;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Portraits;

/// <summary>
/// Takes pictures of wrestlers. Needs an OpenGL context, and may not be called within a frame. It works in steps of a few
/// milliseconds, so that the game goes on between them; the last answer is the picture.
/// </summary>
sealed class PortraitStudio(Cast cast, Repertoire repertoire, BodyMeshCache cache, Func<SKImage> crowd) : IDisposable
{
    const int Oversampling = 2; // render targets have no smooth edges of their own
    const int StripRows = 200;

    /// <summary>What a picture from head to foot shows, in metres.</summary>
    public const float BodyHeight = 2.48f;
    public static readonly Vector3 BodyMiddle = new(0, 1.15f, 0);

    static readonly Lighting _light = new();
    static readonly Lighting _victimsLight = new() { Shade = 0.75f };

    readonly WrestlerPainter _painter = new();

    public IEnumerable<SKImage?> Take(PortraitOrder order) =>
        order.Kind switch
        {
            PortraitKind.Crowd => Spectators.Draw(repertoire.Poses, cache),
            PortraitKind.Arena or PortraitKind.Poster => TakeArena(order),
            PortraitKind.Move => TakeMove(order),
            _ => TakePose(order),
        };

    /// <summary>From a seat in the first row.</summary>
    IEnumerable<SKImage?> TakeArena(PortraitOrder order)
    {
        using var spectators = crowd();
        using var view = new RingView(spectators, [], [], Venue.Of(order.Subject));
        view.Prepare();
        var camera = new Camera3D(
            new(0, 1.25f, 6.4f),
            new(0, 1.35f, 0),
            Vector3.UnitY,
            35,
            CameraProjection.Perspective
        );
        var steps = Expose(
            order,
            camera,
            shot =>
            {
                Raylib.BeginMode3D(camera);
                Rlgl.SetMatrixProjection(Matrix4x4.Transpose(Shot.Projection(camera, shot.Size.X / shot.Size.Y)));
                view.Draw(camera, shot.Size.X, shot.Size.Y);
                GlWindow.EndMode3D();
            },
            new Color(20, 11, 46, 255)
        );
        foreach (var step in steps)
            yield return step;
    }

    IEnumerable<SKImage?> TakePose(PortraitOrder order)
    {
        var body = cast[order.Wrestler];
        using var model = new WrestlerModel(body, cache, MeshDetail.Portrait) { Face = new(0.25f, 0, 0) };
        var poser = Mannequin.Hold(body, repertoire.Poses.Copy(PoseOf(body.Look.Stance, order.Kind)));
        model.Show(poser);
        var camera = order.Kind == PortraitKind.Bust ? BustCamera(poser) : BodyCamera(poser);
        foreach (var step in Expose(order, camera, shot => _painter.Draw(model, shot, _light, 5)))
            yield return step;
    }

    /// <summary>Everybody stands for a picture in a way of their own.</summary>
    public static string PoseOf(Stance stance, PortraitKind kind = PortraitKind.Body) =>
        stance switch
        {
            Stance.Boxer or Stance.Stern => "guard",
            Stance.Power => "crossed",
            Stance.Technician => "ready",
            Stance.Acrobat or Stance.Noble when kind == PortraitKind.Body => "flex",
            Stance.Showman or Stance.Dancer or Stance.Vain when kind == PortraitKind.Body => "point",
            Stance.Brute or Stance.Clumsy => "loom",
            _ => "hero",
        };

    /// <summary>The part of the picture from head to foot that a body fills with its limbs; hats don't count.</summary>
    public static SKRect OutlineOf(Performer poser)
    {
        const float arm = 0.08f; // is so thick around its joints
        const float hand = 0.24f; // reaches so far beyond the wrist
        var (width, height) = new PortraitOrder(PortraitKind.Body, "").Size;
        float metre = height / (BodyHeight * width);
        float Across(float x) => 0.5f + (x - poser.Hips.X) * metre;
        float Down(float y) => 0.5f - (y - BodyMiddle.Y) / BodyHeight;
        var joints = poser.Figure.At;
        return new(
            Across(joints.Min(joint => joint.X) - arm),
            Down(joints.Max(joint => joint.Y) + hand),
            Across(joints.Max(joint => joint.X) + arm),
            Down(0)
        );
    }

    static Camera3D BustCamera(Performer poser)
    {
        var head = poser.Figure.HeadCentre;
        float size = poser.Figure.Scale;
        var middle = new Vector3(head.X * 0.7f, head.Y - 0.10f * size, head.Z * 0.5f);
        return Camera(middle, 0.88f * size, -0.05f);
    }

    static Camera3D BodyCamera(Performer poser) => Camera(BodyMiddle with { X = poser.Hips.X }, BodyHeight, 0.05f);

    /// <summary>A long lens that shows so many metres from top to bottom.</summary>
    static Camera3D Camera(Vector3 middle, float height, float above)
    {
        const float away = 5;
        float lens = 2 * MathF.Atan(height / 2 / away) * 180 / MathF.PI;
        return new Camera3D(
            middle + new Vector3(0, above, away),
            middle,
            Vector3.UnitY,
            lens,
            CameraProjection.Perspective
        );
    }

    /// <summary>The attacker in the light, the other in the dark.</summary>
    IEnumerable<SKImage?> TakeMove(PortraitOrder order)
    {
        // A basic move shows its blow.
        string clip = repertoire.Showing(order.Subject);
        var rehearsal = new Rehearsal(repertoire, clip, cast[order.Wrestler], cast.Extra);
        float best = rehearsal.Clip.BestMoment;
        while (rehearsal.Time < best)
        {
            rehearsal.Step(1 / 60f);
            yield return null;
        }
        var (attacker, victim) = (rehearsal.Duel.Performers[0], rehearsal.Duel.Performers[1]);
        using var front = new WrestlerModel(attacker.Figure.Body, cache, MeshDetail.Battle)
        {
            Face = new(0.9f, 0, 0.3f),
        };
        using var back = new WrestlerModel(victim.Figure.Body, cache, MeshDetail.Battle) { Face = new(0, 0.7f, 0.8f) };
        front.Show(attacker);
        back.Show(victim);
        var steps = Expose(order, Around(attacker, victim), shot =>
        {
            _painter.Draw(back, shot, _victimsLight, 3);
            _painter.Draw(front, shot, _light, 4);
        });
        foreach (var step in steps)
            yield return step;
    }

    static Camera3D Around(Performer one, Performer other)
    {
        var points = one.Figure.At.Concat(other.Figure.At).ToList();
        var low = points.Aggregate(Vector3.Min);
        var high = points.Aggregate(Vector3.Max);
        float size = MathF.Max(high.X - low.X, high.Y - low.Y) + 0.52f;
        return Camera((low + high) / 2 + new Vector3(0, 0.04f, 0), size, 0.1f);
    }

    static IEnumerable<SKImage?> Expose(
        PortraitOrder order,
        Camera3D camera,
        Action<Shot> draw,
        Color? background = null
    )
    {
        var (width, height) = order.Size;
        using var target = new Offscreen(width * Oversampling, height * Oversampling);
        yield return null;
        var shot = Shot.Of(camera, target.Width, target.Height);
        for (int top = 0; top < target.Height; top += StripRows)
        {
            target.DrawStrip(() => draw(shot), top, StripRows, background);
            yield return null;
        }
        yield return target.Read(background != null);
    }

    /// <summary>Brings a picture to its size. Needs no graphics card.</summary>
    public static SKImage Develop(PortraitOrder order, SKImage taken)
    {
        var (width, height) = order.Size;
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        var smooth = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        surface.Canvas.DrawImage(taken, SKRect.Create(width, height), smooth);
        if (order.Kind == PortraitKind.Poster)
        {
            using var arena = surface.Snapshot();
            PosterGround.Paint(surface.Canvas, arena);
        }
        return surface.Snapshot();
    }

    public void Dispose() => _painter.Dispose();
}
