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

    /// <summary>How many of the people come dressed up; they stand at the end of the list.</summary>
    const int Masked = 5;

    static readonly string[] _standing = ["armsup", "cheer.boxer", "cheer.acrobat", "hero", "cheer.technician"];
    static readonly string[] _seated = ["seated", "seatedclap", "seatedcheer", "seatedpoint"];

    static readonly Expression _happy = new(-0.3f, 0, 0.6f);

    static readonly Vector3 _pale = new(0.93f, 0.76f, 0.64f);
    static readonly Vector3 _tan = new(0.78f, 0.55f, 0.40f);
    static readonly Vector3 _brown = new(0.42f, 0.26f, 0.18f);
    static readonly Vector3 _dark = new(0.14f, 0.10f, 0.10f);
    static readonly Vector3 _fair = new(0.82f, 0.62f, 0.28f);
    static readonly Vector3 _grey = new(0.75f, 0.75f, 0.78f);

    /// <summary>A few faces are enough for a crowd.</summary>
    public static IReadOnlyList<BodyShape> People { get; } =
    [
        .. new[]
        {
            Fan(_pale, _fair, new(0.90f, 0.22f, 0.30f)) with
            {
                Hair = HairCut.Long,
                Woman = true,
            },
            Fan(_brown, _dark, new(1.00f, 0.78f, 0.24f)) with
            {
                Hair = HairCut.Afro,
            },
            Fan(_tan, _dark, new(0.20f, 0.72f, 0.90f)) with
            {
                Headgear = Headgear.Cap,
                HeadgearColour = new(0.9f, 0.2f, 0.3f),
            },
            Fan(_pale, _grey, new(0.42f, 0.78f, 0.42f)) with
            {
                Beard = BeardCut.Full,
                Fat = 0.7f,
                Headgear = Headgear.Glasses,
            },
            Fan(_brown, _dark, new(0.95f, 0.95f, 0.98f)) with
            {
                Hair = HairCut.Ponytail,
                Woman = true,
            },
            Fan(_tan, _dark, new(0.60f, 0.35f, 0.95f)) with
            {
                Hair = HairCut.Quiff,
                Beard = BeardCut.Moustache,
            },
            Fan(_pale, _dark, new(0.25f, 0.25f, 0.30f)) with
            {
                Headgear = Headgear.HornedMask,
                HeadgearColour = new(0.85f, 0.12f, 0.12f),
            },
            Fan(new(0.55f, 0.80f, 0.42f), _dark, new(0.30f, 0.20f, 0.35f)) with
            {
                Hair = HairCut.Spikes,
                Headgear = Headgear.Paint,
                HeadgearColour = new(0.20f, 0.42f, 0.18f),
            },
            Fan(_pale, _dark, new(0.92f, 0.92f, 0.96f)) with
            {
                Headgear = Headgear.Mask,
                HeadgearColour = new(0.96f, 0.96f, 1.00f),
            },
            Fan(_pale, _dark, new(0.40f, 0.16f, 0.55f)) with
            {
                Hair = HairCut.Long,
                Woman = true,
                Headgear = Headgear.TopHat,
                HeadgearColour = new(0.25f, 0.10f, 0.35f),
            },
            Fan(_tan, _dark, new(0.15f, 0.15f, 0.18f)) with
            {
                Headgear = Headgear.RayedMask,
                HeadgearColour = new(1.00f, 0.50f, 0.10f),
            },
        }.Select(look => new BodyShape(look)),
    ];

    /// <summary>In a shirt and long trousers; boots up to the belt pass for them.</summary>
    static WrestlerLook Fan(Vector3 skin, Vector3 hair, Vector3 shirt) =>
        new()
        {
            Muscle = 0.75f,
            Skin = skin,
            HairColour = hair,
            Outfit = OutfitKind.Uniform,
            Colour = shirt,
            Trim = shirt * 0.8f,
            BootColour = new(0.16f, 0.18f, 0.32f),
            BootHeight = 0.98f,
        };

    /// <summary>Draws one after the other; the last answer is the sheet.</summary>
    public static IEnumerable<SKImage?> Draw(IReadOnlyList<BodyShape> people, PoseBook poses, BodyMeshCache cache)
    {
        using var painter = new WrestlerPainter();
        using var target = new Offscreen(2 * Size, 2 * Size);
        using var sheet = SKSurface.Create(new SKImageInfo(Crowd.Columns * Size, Crowd.Rows * Size));
        var light = new Lighting { Shade = 0.62f };
        for (int person = 0; person < people.Count; person++)
        {
            using var model = new WrestlerModel(people[person], cache, MeshDetail.Battle) { Face = _happy };
            for (int index = 0; index < Crowd.Columns * Crowd.Rows; index++)
            {
                var kind = Crowd.KindOf(index);
                int fans = people.Count - Masked;
                if (person != (kind == Spectator.Masked ? fans + index % Masked : index % fans))
                    continue;
                bool sits = kind == Spectator.Seated;
                string pose = sits
                    ? _seated[index % _seated.Length]
                    : _standing[(index * 7 + index / 12) % _standing.Length];
                model.Show(Mannequin.Hold(model.Body, poses.Copy(pose)));
                var shot = Shot.Of(Camera(sits ? Crowd.Metres / 2 - 0.04f : 1.52f), target.Width, target.Height);
                using var picture = target.Draw(() => painter.Draw(model, shot, light, 2.4f));
                var place = SKRect.Create(index % Crowd.Columns * Size, index / Crowd.Columns * Size, Size, Size);
                sheet.Canvas.DrawImage(picture, place, new SKSamplingOptions(SKFilterMode.Linear));
                yield return null;
            }
        }
        yield return sheet.Snapshot();
    }

    static Camera3D Camera(float middle)
    {
        const float away = 5;
        float lens = 2 * MathF.Atan(Crowd.Metres / 2 / away) * 180 / MathF.PI;
        return new(new(0, middle + 0.03f, away), new(0, middle, 0), Vector3.UnitY, lens, CameraProjection.Perspective);
    }
}
