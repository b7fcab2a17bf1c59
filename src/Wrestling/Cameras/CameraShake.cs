using VexoGame.Rules.Sheets;

namespace VexoGame.Wrestling.Cameras;

/// <summary>How hard the ground trembles.</summary>
public enum ECameraShakeEffect
{
    None,
    Low,
    Medium,
    High,
    VeryHigh,
}

/// <summary>A tremble of the picture.</summary>
public sealed class CameraShakeData(ECameraShakeEffect shakeEffect, float time, float amplitude, float frequency)
{
    public static readonly IReadOnlyList<CameraShakeData> All =
    [
        new(ECameraShakeEffect.Low, 0.25f, 0.02f, 9),
        new(ECameraShakeEffect.Medium, 0.3f, 0.03f, 10),
        new(ECameraShakeEffect.High, 0.4f, 0.045f, 11),
        new(ECameraShakeEffect.VeryHigh, 0.6f, 0.07f, 12),
    ];

    public ECameraShakeEffect ShakeEffect { get; } = shakeEffect;

    /// <summary>Metres.</summary>
    public float Amplitude { get; set; } = amplitude;

    /// <summary>Times a second.</summary>
    public float Frequency { get; set; } = frequency;

    /// <summary>Seconds until it is over.</summary>
    public float Time { get; set; } = time;

    /// <summary>The greater the move, the harder it shakes.</summary>
    public static CameraShakeData? Of(EMoveType? move)
    {
        var effect = move switch
        {
            EMoveType.Basic => ECameraShakeEffect.Low,
            EMoveType.Consumable => ECameraShakeEffect.Medium,
            EMoveType.Special => ECameraShakeEffect.High,
            EMoveType.Finisher => ECameraShakeEffect.VeryHigh,
            _ => ECameraShakeEffect.None,
        };
        return All.FirstOrDefault(data => data.ShakeEffect == effect);
    }
}
