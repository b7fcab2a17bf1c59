namespace VexoGame.Base;

/// <summary>Rounding as the game's numbers expect it: ties go to the even neighbour.</summary>
public static class MathfUtils
{
    public static int RoundToInt(float value) => (int)MathF.Round(value, MidpointRounding.ToEven);

    public static float Round(float value, int decimals)
    {
        float scale = MathF.Pow(10, decimals);
        return MathF.Round(value * scale, MidpointRounding.ToEven) / scale;
    }
}
