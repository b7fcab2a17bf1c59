using System.Numerics;
using static System.MathF;

namespace VexoGame.Screens.Store.Chest;

/// <summary>The chest's own film: it falls, it rattles, it swells, it bursts. Every picture of it follows from the time.</summary>
sealed class ChestReward
{
    /// <summary>When it hits the canvas, when it begins to rattle and to swell, when the lid flies, and when that is over.</summary>
    public const float Lands = 0.42f;
    public const float Rattles = 0.65f;
    public const float Strains = 1.4f;
    public const float Bursts = 2.2f;
    public const float Length = 2.5f;

    /// <summary>Seconds after the burst. Nobody has ever found one.</summary>
    public const float LidGone = 0.7f;

    static readonly float[] _knocks = [Rattles, 0.9f, 1.12f];

    /// <summary>Seconds since it was let go.</summary>
    public float Time { get; private set; }

    public void Step(float seconds) => Time += seconds;

    /// <summary>Whether a moment lay within the last step.</summary>
    public bool Passes(float moment, float seconds) => Time >= moment && Time - seconds < moment;

    /// <summary>From 0 to 1, how near it is to bursting.</summary>
    public float Strain => Math.Clamp((Time - Strains) / (Bursts - Strains), 0, 1);

    public float SinceBurst => Max(0, Time - Bursts);

    /// <summary>The light inside; it stays lit once it is open.</summary>
    public float Light => Time < Bursts ? Strain * Strain : 0.75f + 0.25f * Exp(-3 * SinceBurst);

    /// <summary>From the chest's own measures to the canvas.</summary>
    public Matrix4x4 Body
    {
        get
        {
            float fall = Time < Lands ? 4.5f * (1 - Time * Time / (Lands * Lands)) : 0;
            float since = Max(0, Time - Lands);
            float squash = Time < Lands ? -0.08f : 0.22f * Exp(-9 * since) * Cos(26 * since);
            float burst = Time < Bursts ? 0 : 0.28f * Exp(-8 * SinceBurst) * Cos(22 * SinceBurst);
            var (hop, roll) = Knock();
            float swollen = Time < Bursts ? 0.16f * Strain * Strain : 0.16f * Exp(-14 * SinceBurst);
            float tremble = Time < Bursts ? Strain * Sin(Time * 95) : 0;
            float wide = 1 + swollen + (squash + burst) * 0.5f;
            return Matrix4x4.CreateScale(wide, 1 + swollen * 0.8f - squash - burst, wide)
                * Matrix4x4.CreateRotationZ(roll + tremble * 0.02f)
                * Matrix4x4.CreateRotationY(-0.32f + tremble * 0.012f)
                * Matrix4x4.CreateTranslation(0, fall + hop, 0);
        }
    }

    /// <summary>Something inside wants out.</summary>
    (float Hop, float Roll) Knock()
    {
        foreach (var (place, knock) in _knocks.Index())
            if (Time - knock is >= 0 and < 0.2f and var since)
            {
                float arch = Sin(PI * since / 0.2f);
                return (0.09f * arch, (place % 2 == 0 ? 0.11f : -0.13f) * arch);
            }
        return default;
    }

    /// <summary>The lid against the body. It opens a crack, and then it is gone.</summary>
    /// <param name="hinge">The upper edge of the body's back.</param>
    public Matrix4x4 Lid(Vector3 hinge)
    {
        float since = SinceBurst;
        float open = 0.12f * Strain * Strain + 9 * since;
        var flight = new Vector3(0.5f * since, 7.5f * since - 6 * since * since, -5.5f * since);
        return Matrix4x4.CreateTranslation(-hinge)
            * Matrix4x4.CreateRotationX(-open)
            * Matrix4x4.CreateTranslation(hinge + flight);
    }
}
