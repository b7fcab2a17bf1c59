namespace VexoGame.Engine;

/// <summary>How a movement begins and ends: 0 to 1 in, 0 to 1 out.</summary>
public static class Ease
{
    public static float Linear(float t) => t;

    public static float In(float t) => t * t * t;

    public static float Out(float t) => 1 - MathF.Pow(1 - t, 3);

    /// <summary>Goes a little too far and comes back.</summary>
    public static float Back(float t) => 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * MathF.Pow(t - 1, 2);
}
