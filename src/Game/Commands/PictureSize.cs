namespace VexoGame.Commands;

/// <summary>"1280x720".</summary>
readonly record struct PictureSize(int Width, int Height)
{
    const int Most = 8192;

    public static PictureSize Parse(string? text, PictureSize otherwise)
    {
        if (text == null)
            return otherwise;
        return
            text.Split('x') is [var w, var h]
            && int.TryParse(w, out int width)
            && int.TryParse(h, out int height)
            && width is > 0 and <= Most
            && height is > 0 and <= Most
            ? new(width, height)
            : throw new UsageException($"'{text}' is not a size; write it like 1280x720.");
    }
}
