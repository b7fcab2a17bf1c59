using System.Globalization;
using VexoGame.Engine;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>One stat of a wrestler, and what an improvement would make of it.</summary>
public sealed class WrestlerPropertyUI : Node
{
    /// <summary>All that grows with a wrestler.</summary>
    public static readonly IReadOnlyList<EWrestlerProperty> Growing =
    [
        EWrestlerProperty.Power,
        EWrestlerProperty.Health,
        EWrestlerProperty.Strength,
        EWrestlerProperty.Stamina,
        EWrestlerProperty.Charisma,
        EWrestlerProperty.Speed,
        EWrestlerProperty.CriticalChance,
        EWrestlerProperty.CriticalDamage,
    ];

    /// <param name="improved">
    /// The same wrestler after the improvement. Without one, an ascended wrestler shows what ascending has added.
    /// </param>
    public WrestlerPropertyUI(
        EWrestlerProperty property,
        Func<WrestlerTemplate?> wrestler,
        Func<WrestlerTemplate?>? improved = null
    )
    {
        bool HasAscended() =>
            improved == null
            && wrestler()?.IsNFT == true
            && property is not (EWrestlerProperty.Power or EWrestlerProperty.MaxRank);
        string Now() =>
            HasAscended()
                ? Write(property, wrestler()!.CharacterStats.GetCharacterStatsCopy(false).GetStat(property))
                : Write(property, ValueOf(property, wrestler()));
        string Then() => Write(property, ValueOf(property, HasAscended() ? wrestler() : improved?.Invoke()));
        string Added() => Difference(property, wrestler()!.CharacterStats.GetDifferenceAmplifiedStat(property));
        bool Grows() => DoesGrow(property, wrestler(), improved?.Invoke());
        Back = Theme.Row;
        Name = property.ToString();
        Height = 46;
        Add(
            Row(
                    Icon(IconOf(property), 32, ColourOf(property)),
                    Text(Loc(property.ToString()), Theme.Strong),
                    Space(),
                    Text(Now, Theme.Strong).Named("Value"),
                    Text(() => HasAscended() ? $"+{Added()}" : "", Theme.Strong with { Colour = Theme.Cyan })
                        .Named("Added")
                        .ShownIf(HasAscended),
                    Icon("plain-arrow", 24, Theme.Green).With(arrow => arrow.Angle = -90).ShownIf(Grows),
                    Text(Then, Theme.Strong with { Colour = Theme.Green })
                        .Named("NewValue")
                        .ShownIf(() => Grows() || HasAscended())
                )
                .Pad(16, 0)
                .Align(Side.Fill, Side.Middle)
        );
    }

    /// <summary>By what players read: a growth behind the point is none.</summary>
    public static bool DoesGrow(EWrestlerProperty property, WrestlerTemplate? now, WrestlerTemplate? then) =>
        ValueOf(property, then) > ValueOf(property, now)
        && Write(property, ValueOf(property, then)) != Write(property, ValueOf(property, now));

    static float ValueOf(EWrestlerProperty property, WrestlerTemplate? wrestler) =>
        wrestler == null ? 0
        : property == EWrestlerProperty.Power ? wrestler.Power
        : property == EWrestlerProperty.MaxRank ? wrestler.CurrentMaxRank?.Id ?? 0
        : wrestler.CharacterStats.Stats.GetStat(property);

    static string Difference(EWrestlerProperty property, float value) =>
        Write(property, value).Trim('x', '%', ' ', '\u00A0');

    static string Write(EWrestlerProperty property, float value) =>
        property switch
        {
            EWrestlerProperty.CriticalChance => (value / 100).ToString("P1", CultureInfo.CurrentCulture),
            EWrestlerProperty.CriticalDamage => value.ToString("'x'0.##", CultureInfo.CurrentCulture),
            _ => value.ToString("F0", CultureInfo.CurrentCulture),
        };

    static string IconOf(EWrestlerProperty property) =>
        property switch
        {
            EWrestlerProperty.Health => "hearts",
            EWrestlerProperty.Strength => "biceps",
            EWrestlerProperty.Charisma => "microphone",
            EWrestlerProperty.Speed => "sprint",
            EWrestlerProperty.Stamina => "heart-beats",
            EWrestlerProperty.CriticalChance => "bullseye",
            EWrestlerProperty.CriticalDamage => "impact-point",
            EWrestlerProperty.Power => "muscle-up",
            _ => "rank-3",
        };

    static SkiaSharp.SKColor ColourOf(EWrestlerProperty property) =>
        property switch
        {
            EWrestlerProperty.Health => Theme.Green,
            EWrestlerProperty.Strength => Theme.Orange,
            EWrestlerProperty.Charisma => Theme.Pink,
            EWrestlerProperty.Speed => Theme.Cyan,
            EWrestlerProperty.Stamina => Theme.Red,
            _ => Theme.Gold,
        };
}
