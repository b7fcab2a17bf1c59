using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using VexoGame.BattleScene.Bodies;
using VexoGame.BattleScene.Motion;

namespace VexoGame.BattleScene.Arena;

/// <summary>The sheet of people that the crowd is seated from: our own wrestlers, cheering in the dark.</summary>
static class Spectators
{
    public const int Size = 112;

    static readonly string[] _poses = ["armsup", "flex", "armsup", "hero"];

    /// <summary>A few faces are enough for a crowd.</summary>
    public static List<BodyShape> Choose(Cast cast) => [.. cast.Ids.Take(6).Select(id => cast[id])];

    /// <summary>Draws one after the other; the last answer is the sheet.</summary>
    public static IEnumerable<SKImage?> Draw(IReadOnlyList<BodyShape> people, PoseBook poses, BodyMeshCache cache)
    {
        using var painter = new WrestlerPainter();
        using var target = new Offscreen(Size, Size);
        using var sheet = SKSurface.Create(new SKImageInfo(Crowd.Columns * Size, Crowd.Rows * Size));
        var light = new Lighting { Shade = 0.62f };
        var camera = new Camera3D(
            new(0, 1.55f, 5),
            new(0, 1.52f, 0),
            Vector3.UnitY,
            17.5f,
            CameraProjection.Perspective
        );
        for (int person = 0; person < people.Count; person++)
        {
            using var model = new WrestlerModel(people[person], cache, MeshDetail.Battle);
            for (int index = person; index < Crowd.Columns * Crowd.Rows; index += people.Count)
            {
                string pose = _poses[(index * 7 + index / 12) % _poses.Length];
                model.Show(Mannequin.Hold(model.Body, poses.Copy(pose)));
                using var picture = target.Draw(() => painter.Draw(model, Shot.Of(camera, Size, Size), light, 1.2f));
                sheet.Canvas.DrawImage(picture, index % Crowd.Columns * Size, index / Crowd.Columns * Size);
                yield return null;
            }
        }
        yield return sheet.Snapshot();
    }
}
