using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>
/// A processor that draws by itself has to finish all that was begun before it can hand over a picture. So those of
/// widgets wait for the next frame, which takes them together before it begins anything else.
/// </summary>
public sealed partial class Stage
{
    readonly List<Node> _wanted = [];
    SKSizeI _sheet;

    /// <summary>Answers whether the picture will be taken ahead of a frame, or that frame be asked again.</summary>
    internal bool WantPicture(Node node, SKSizeI size, int mostPixels)
    {
        if (!HasWindow || HasGraphicsCard || size.Width * size.Height > mostPixels)
            return false;
        var sheet = new SKSizeI(Math.Max(_sheet.Width, size.Width), _sheet.Height + size.Height);
        if (sheet.Width * sheet.Height > mostPixels)
            return true;
        _wanted.Add(node);
        _sheet = sheet;
        Changes++; // or a page at rest would draw no further frame
        return true;
    }

    internal bool WantsPictures => _wanted.Count > 0;

    /// <summary>One below the other on a common sheet.</summary>
    internal void TakeWantedPictures()
    {
        var size = _sheet;
        _sheet = default;
        var pieces = new List<(Node Node, CachedPicture Picture, SKRectI Place)>();
        int bottom = 0;
        foreach (var node in _wanted)
            if (node.PictureAtRest is { } picture)
            {
                var own = CachedPicture.SizeOf(node);
                pieces.Add((node, picture, SKRectI.Create(0, bottom, own.Width, own.Height)));
                bottom += own.Height;
            }
        _wanted.Clear();
        if (pieces.Count == 0)
            return;
        float scale = PixelsPerUnit;
        var sheet = TakePicture(size, canvas =>
        {
            foreach (var (node, _, place) in pieces)
            {
                canvas.Save();
                canvas.ClipRect(place);
                canvas.Translate(0, place.Top);
                CachedPicture.Paint(canvas, node, scale);
                canvas.Restore();
            }
        });
        var parts = pieces.ConvertAll(piece => sheet.Subset(piece.Place));
        foreach (var (piece, part) in pieces.Zip(parts))
            piece.Picture.Keep(part, scale);
        if (!parts.Contains(sheet)) // a part that is all of it is no copy
            sheet.Dispose();
    }
}
