using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using VexoGame.BattleScene.Places;
using VexoGame.Engine;
using VexoGame.Wrestling;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Cameras;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Arena;

/// <summary>A clip as a row of pictures: from the side, and as the battle's camera sees it.</summary>
static class FilmStrip
{
    const int Width = 320;
    const int Height = 250;
    const int SeenHeight = Width * 9 / 16;
    const float Step = 1 / 60f;

    public static SKImage Draw(IRehearsal rehearsal, BodyMeshCache cache, SKImage spectators, int pictures = 10)
    {
        var duel = rehearsal.Duel;
        WrestlerModel[] models =
        [
            .. duel.Performers.Select(performer => new WrestlerModel(performer.Figure.Body, cache, MeshDetail.Battle)),
        ];
        using var view = new RingView(spectators, models, duel.Performers, Venue.Of(null));
        using var target = new Offscreen(Width * 2, Height * 2);
        using var film = new Offscreen(Width * 2, SeenHeight * 2);
        using var sheet = SKSurface.Create(new SKImageInfo(pictures * Width, Height + SeenHeight));
        using var font = new SKFont(SKTypeface.Default, 15);
        using var brush = new SKPaint { IsAntialias = true, Color = SKColors.Gold };
        var camera = new BattleCamera();
        var before = default(Take);
        for (int shown = 0; shown < pictures; )
        {
            rehearsal.Step(Step);
            view.Step(Step);
            var take = rehearsal.Take;
            camera.Cuts |= take.Cuts && take.Camera != before.Camera;
            before = take;
            camera.Place = CameraPlace.Find(take.Camera) ?? CameraPlace.Front;
            camera.Sight = duel.Stand.Sight;
            var seen = camera.Step(duel.Performers, duel.Attacker, Step);
            if (rehearsal.Time < rehearsal.Length * shown / (pictures - 1) - 0.001f && !rehearsal.Done)
                continue;
            view.Prepare();
            float middle = (duel.Performers[0].Hips.X + duel.Performers[1].Hips.X) / 2;
            var aside = new Camera3D(
                new(middle, 1.25f, 8),
                new(middle, 1.02f, 0),
                Vector3.UnitY,
                18,
                CameraProjection.Perspective
            );
            Paste(target.Draw(() => DrawPlain(view, aside), new Color(30, 24, 62, 255)), shown, 0, Height);
            Paste(film.Draw(() => In3D(view, seen), new Color(20, 11, 46, 255)), shown, Height, SeenHeight);
            sheet.Canvas.DrawText($"{rehearsal.Time:0.00}", shown * Width + 6, 18, font, brush);
            shown++;
        }
        Array.ForEach(models, model => model.Dispose());
        return sheet.Snapshot();

        void Paste(SKImage picture, int column, int top, int height)
        {
            var place = SKRect.Create(column * Width, top, Width, height);
            sheet.Canvas.DrawImage(picture, place, new SKSamplingOptions(SKCubicResampler.Mitchell));
            picture.Dispose();
        }
    }

    static void DrawPlain(RingView view, Camera3D camera)
    {
        Begin(camera, Height);
        Raylib.DrawGrid(24, 0.25f);
        view.DrawWrestlers(Shot.Of(camera, Width * 2, Height * 2));
        GlWindow.EndMode3D();
    }

    static void In3D(RingView view, Camera3D camera)
    {
        Begin(camera, SeenHeight);
        view.Draw(camera, Width * 2, SeenHeight * 2);
        GlWindow.EndMode3D();
    }

    static void Begin(Camera3D camera, int height)
    {
        Raylib.BeginMode3D(camera);
        Rlgl.SetMatrixProjection(Matrix4x4.Transpose(Shot.Projection(camera, (float)Width / height)));
    }
}
