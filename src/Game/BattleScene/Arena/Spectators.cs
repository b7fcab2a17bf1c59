using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using VexoGame.BattleScene.Places;
using VexoGame.Engine;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Arena;

/// <summary>The sheet of people that the crowd is seated from, cheering in the dark.</summary>
static class Spectators
{
    public const int Size = 224;

    const float Away = 5;

    static readonly Expression _happy = new(-0.3f, 0, 0.6f);

    /// <summary>Draws one after the other; the last answer is the sheet.</summary>
    public static IEnumerable<SKImage?> Draw(PoseBook poses, BodyMeshCache cache)
    {
        using var painter = new WrestlerPainter();
        using var target = new Offscreen(2 * Size, 2 * Size);
        using var sheet = SKSurface.Create(new SKImageInfo(Crowd.Columns * Size, Crowd.Rows * Size));
        var light = new Lighting { Shade = 0.62f };
        foreach (var alike in Audience.Fans.Index().GroupBy(fan => fan.Item.Body))
        {
            using var model = new WrestlerModel(alike.Key, cache, MeshDetail.Crowd) { Face = _happy };
            foreach (var (index, fan) in alike)
            {
                var poser = Mannequin.Hold(model.Body, poses.Copy(fan.Pose));
                model.Show(poser);
                model.Colours = fan.Colours;
                bool sits = fan.Pose.StartsWith("seated", StringComparison.Ordinal);
                float middle = sits ? Crowd.Metres / 2 - 0.04f : 1.52f;
                var shot = Shot.Of(Camera(middle), target.Width, target.Height);
                using var picture = target.Draw(() => painter.Draw(model, shot, light, 2.4f));
                var place = SKRect.Create(index % Crowd.Columns * Size, index / Crowd.Columns * Size, Size, Size);
                sheet.Canvas.DrawImage(picture, place, new SKSamplingOptions(SKFilterMode.Linear));
                if (fan.Held is { } held)
                    Paint(held, poser, sheet.Canvas, place, middle);
                yield return null;
            }
        }
        yield return sheet.Snapshot();
    }

    static void Paint(Keepsake held, Performer poser, SKCanvas canvas, SKRect place, float middle)
    {
        var (hand, other) = (Seen(Bone.Hand), Seen(Bone.Hand + Bone.OtherArm));
        if (hand.Y > other.Y)
            (hand, other) = (other, hand);
        canvas.Save();
        canvas.ClipRect(place);
        canvas.Translate(place.Left, place.Top);
        canvas.Scale(Size / Crowd.Metres);
        using (var brush = new Brush(canvas))
            held(brush, hand, other);
        canvas.Restore();

        Vector2 Seen(int bone)
        {
            var at = poser.Figure.At[bone];
            at += Vector3.Normalize(at - poser.Figure.At[bone - 1]) * 0.08f; // the fist, not the wrist
            return new Vector2(at.X, middle - at.Y) * Away / (Away - at.Z) + new Vector2(Crowd.Metres / 2);
        }
    }

    static Camera3D Camera(float middle)
    {
        float lens = 2 * MathF.Atan(Crowd.Metres / 2 / Away) * 180 / MathF.PI;
        return new(new(0, middle + 0.03f, Away), new(0, middle, 0), Vector3.UnitY, lens, CameraProjection.Perspective);
    }
}
