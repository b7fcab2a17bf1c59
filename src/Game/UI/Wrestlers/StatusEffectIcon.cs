using SkiaSharp;
using VexoGame.Rules.Sheets;

namespace VexoGame.UI;

/// <summary>What stands for an effect on a wrestler, in a fight and wherever it is explained.</summary>
public static class StatusEffectIcon
{
    public static string SymbolOf(StatusEffectDetailsData effect) =>
        (effect.StatusEffectType, effect.StatModifier) switch
        {
            (EStatusEffectType.STUN, _) => "knocked-out-stars",
            (_, EMoveStatModifier.STRENGTH) => "biceps",
            (_, EMoveStatModifier.ENDURANCE) => "shield",
            (_, EMoveStatModifier.SPEED) => "sprint",
            (_, EMoveStatModifier.CRITICALCHANCE) => "bullseye",
            (_, EMoveStatModifier.CRITICALDAMAGE) => "explosion-rays",
            (_, EMoveStatModifier.HP) => IsBuff(effect) ? "health-increase" : "poison-bottle",
            _ => "",
        };

    /// <summary>Green helps, red harms.</summary>
    public static SKColor ColourOf(StatusEffectDetailsData effect) =>
        IsBuff(effect) ? Theme.Green : Theme.Lighter(Theme.Red, 0.3f);

    static bool IsBuff(StatusEffectDetailsData effect) => effect.StatusEffectCategory == EStatusEffectCategory.BUFF;
}
