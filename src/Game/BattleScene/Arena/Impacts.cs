using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using VexoGame.Wrestling.Bodies;
using static System.MathF;

namespace VexoGame.BattleScene.Arena;

/// <summary>The comic's own words for a blow: a star where it lands and lines that rush towards it.</summary>
sealed class Impacts
{
    static readonly Color[] _starColours = [new(11, 10, 26, 255), new(255, 197, 61, 255), new(255, 255, 240, 255)];

    Vector3 _at;
    float _star;
    float _lines;
    float _flash;
    float _time;
    float _sweep = 1;
    float _sweepSpeed;

    /// <summary>Lines rush in from the edges as long as it lasts: the great lifts hold their breath.</summary>
    public bool Rushes { get; set; }

    public void Show(Vector3 at, float star, float lines) => (_at, _star, _lines) = (at, star, lines);

    /// <summary>A breath of light: it hides a cut, and makes the hardest falls harder.</summary>
    public void Flash(float strength) => _flash = strength;

    /// <summary>Nobody is any more where the last blow has landed.</summary>
    public void Forget() => (_star, _lines) = (0, 0);

    /// <summary>A slanted panel crosses the picture, so many times a second.</summary>
    public void Sweep(float speed) => (_sweep, _sweepSpeed) = (0, speed);

    public void Step(float seconds)
    {
        _sweep = Min(1, _sweep + _sweepSpeed * seconds);
        _time += seconds;
        _star = Max(0, _star - 6 * seconds);
        _lines = Max(0, _lines - 4 * seconds);
        _flash = Max(0, _flash - 3.5f * seconds);
    }

    /// <summary>
    /// Flat, over the 3D picture that the camera has just filmed.
    /// </summary>
    public void Draw(Camera3D camera, SKRect area)
    {
        var (corner, size) = (new Vector2(area.Left, area.Top), new Vector2(area.Width, area.Height));
        if (_flash > 0)
            Raylib.DrawRectangleV(corner, size, new Color(255, 246, 226, (int)(255 * _flash)));
        if (_sweep < 1)
            DrawSweep(corner, size);
        if (Rushes)
            DrawLines(corner + size / 2, size.Y, 0.4f, Floor(_time * 14));
        var clip = Vector4.Transform(new Vector4(_at, 1), Shot.Of(camera, size.X, size.Y).ViewProjection);
        if (_star <= 0 && _lines <= 0 || clip.W <= 0)
            return;
        var middle = corner + new Vector2(clip.X / clip.W + 1, 1 - clip.Y / clip.W) / 2 * size;
        if (_lines > 0)
            DrawLines(middle, size.Y, Min(1, _lines), 0);
        for (int layer = 0; layer < 3 && _star > 0; layer++)
            DrawStar(middle, size.Y * (0.16f - 0.045f * layer) * (0.6f + 0.4f * Sin(PI * Min(1, _star * 0.8f))), layer);
    }

    void DrawSweep(Vector2 corner, Vector2 size)
    {
        float slant = size.Y * 0.35f;
        float width = size.X * 0.7f;
        float left = corner.X - width - slant + _sweep * (size.X + width + slant);
        for (int layer = 0; layer < 3; layer++)
        {
            float rim = layer * size.X * 0.035f;
            var low = new Vector2(left + rim, corner.Y + size.Y);
            var high = new Vector2(left + rim + slant, corner.Y);
            var across = new Vector2(width - 2 * rim, 0);
            Raylib.DrawTriangle(high, low, low + across, _starColours[layer]);
            Raylib.DrawTriangle(high, low + across, high + across, _starColours[layer]);
        }
    }

    /// <param name="turn">Another number gives other lines.</param>
    static void DrawLines(Vector2 middle, float height, float strength, float turn)
    {
        var colour = new Color(255, 240, 200, (int)(110 * strength));
        for (int line = 0; line < 40; line++)
        {
            float angle = line * 0.157f + Sin(line * 12.9f + turn) * 0.05f;
            float start = height * (0.55f + 0.2f * Sin(line * 78.2f + turn * 2.3f));
            var way = new Vector2(Cos(angle), Sin(angle));
            var aside = new Vector2(-way.Y, way.X) * height / 80;
            var end = middle + way * height * 1.6f;
            Raylib.DrawTriangle(middle + way * start, end + aside, end - aside, colour);
        }
    }

    static void DrawStar(Vector2 middle, float radius, int layer)
    {
        for (int ray = 0; ray < 12; ray++)
        {
            float angle = ray * PI / 6 + 0.2f;
            float length = radius * (ray % 2 == 0 ? 1 : 0.72f);
            var tip = middle + new Vector2(Cos(angle), Sin(angle)) * length;
            var left = middle + new Vector2(Cos(angle - 0.3f), Sin(angle - 0.3f)) * length * 0.5f;
            var right = middle + new Vector2(Cos(angle + 0.3f), Sin(angle + 0.3f)) * length * 0.5f;
            Raylib.DrawTriangle(tip, left, middle, _starColours[layer]);
            Raylib.DrawTriangle(tip, middle, right, _starColours[layer]);
        }
    }
}
