using System.Numerics;

namespace VexoGame.BattleScene.Effects;

/// <summary>What shines through a wrestler's skin, by the id that the game data gives an effect.</summary>
static class StatusColours
{
    /// <summary>Ascended wrestlers shimmer all the time.</summary>
    public const uint Ascended = 0xCC77FF;

    public static uint? Of(string vfxId) =>
        vfxId switch
        {
            "Heal" => 0x7BFF8A,
            "Stun" => 0xFFE35A,
            "Poison" => 0xFF7A2B,
            "Bleed" => 0xE01030,
            "CriticalDamageUp" => 0xFF4D5E,
            "CriticalDamageDown" => 0x6E7BFF,
            "StrengthUp" => 0xFFB02E,
            "StrengthDown" => 0x8A6BD9,
            "EnduranceUp" => 0x4FD0FF,
            "EnduranceDown" => 0xB58CFF,
            _ => null,
        };

    public static Vector3 ToVector(uint rgb) => new Vector3(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255) / 255;
}
