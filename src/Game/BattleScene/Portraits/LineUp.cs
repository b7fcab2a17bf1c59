using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Portraits;

/// <summary>All wrestlers side by side in one picture, to see whether one tells them apart.</summary>
static class LineUp
{
    const int Columns = 8;
    const int Width = 240;
    const int Height = 380;

    static readonly string[] _poses = ["hero", "flex", "guard"];

    public static SKImage Draw(Troupe troupe, IReadOnlyList<string> ids)
    {
        using var painter = new WrestlerPainter();
        using var target = new Offscreen(Width * 2, Height * 2);
        using var font = new SKFont(SKTypeface.Default, 15);
        using var brush = new SKPaint { IsAntialias = true, Color = SKColors.White };
        int rows = (ids.Count + Columns - 1) / Columns;
        using var sheet = SKSurface.Create(new SKImageInfo(Columns * Width, rows * Height));
        sheet.Canvas.Clear(new SKColor(0xFF2C1F66));
        for (int index = 0; index < ids.Count; index++)
        {
            var body = troupe.Cast[ids[index]];
            using var model = new WrestlerModel(body, troupe.Bodies, MeshDetail.Battle);
            model.Show(Mannequin.Hold(body, troupe.Repertoire.Poses.Copy(_poses[index % _poses.Length])));
            var camera = new Camera3D(
                new(0, 1.2f, 7),
                new(0, 1.06f, 0),
                Vector3.UnitY,
                19.5f,
                CameraProjection.Perspective
            );
            using var picture = target.Draw(() =>
                painter.Draw(model, Shot.Of(camera, target.Width, target.Height), new Lighting(), 3)
            );
            var place = SKRect.Create(index % Columns * Width, index / Columns * Height, Width, Height);
            sheet.Canvas.DrawImage(picture, place, new SKSamplingOptions(SKCubicResampler.Mitchell));
            sheet.Canvas.DrawText(ids[index], place.Left + 8, place.Bottom - 8, font, brush);
        }
        return sheet.Snapshot();
    }

    /// <summary>Every move in its best moment, to see whether their cards can be told apart.</summary>
    public static SKImage DrawMoves(Troupe troupe, string wrestler)
    {
        const int size = 240;
        string[] clips = [.. troupe.Repertoire.Book.Texts.Values.Where(text => text.IsMove).Select(text => text.Id)];
        using var studio = new PortraitStudio(troupe.Cast, troupe.Repertoire, troupe.Bodies, troupe.DrawSpectators);
        using var font = new SKFont(SKTypeface.Default, 15);
        using var brush = new SKPaint { IsAntialias = true, Color = SKColors.White };
        using var sheet = SKSurface.Create(
            new SKImageInfo(Columns * size, (clips.Length + Columns - 1) / Columns * size)
        );
        sheet.Canvas.Clear(new SKColor(0xFF2C1F66));
        for (int index = 0; index < clips.Length; index++)
        {
            using var picture = studio.Take(new(PortraitKind.Move, wrestler, clips[index])).OfType<SKImage>().First();
            var place = SKRect.Create(index % Columns * size, index / Columns * size, size, size);
            sheet.Canvas.DrawImage(picture, place, new SKSamplingOptions(SKCubicResampler.Mitchell));
            sheet.Canvas.DrawText(clips[index], place.Left + 8, place.Bottom - 8, font, brush);
        }
        return sheet.Snapshot();
    }
}
