using VexoGame.Rules.Sheets;

namespace VexoGame.BattleScene.Cameras;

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
/// <param name="Time">Seconds until it is over.</param>
/// <param name="Amplitude">Metres.</param>
/// <param name="Frequency">Times a second.</param>
public sealed record CameraShakeData(ECameraShakeEffect ShakeEffect, float Time, float Amplitude, float Frequency)
{
    static readonly CameraShakeData[] _all =
    [
        new(ECameraShakeEffect.Low, 0.25f, 0.02f, 9),
        new(ECameraShakeEffect.Medium, 0.3f, 0.03f, 10),
        new(ECameraShakeEffect.High, 0.4f, 0.045f, 11),
        new(ECameraShakeEffect.VeryHigh, 0.6f, 0.07f, 12),
    ];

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
        return Array.Find(_all, data => data.ShakeEffect == effect);
    }
}
