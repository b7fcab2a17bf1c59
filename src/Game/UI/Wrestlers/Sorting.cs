using VexoGame.Rules.Battle.Wrestlers;

namespace VexoGame.UI;

/// <summary>What lists of wrestlers can be sorted by. The names are also the ids of their texts.</summary>
public enum ESortingOptions
{
    Default_Desc,
    Default_Asc,
    Name_Asc,
    Name_Desc,
    Power_Desc,
    Power_Asc,
    Level_Desc,
    Level_Asc,
    Rank_Desc,
    Rank_Asc,
    Rarity_Desc,
    Rarity_Asc,
}

/// <summary>Sorts lists of wrestlers. Equal ones stand in the order of their names.</summary>
public static class Sorting
{
    /// <summary>The next one that players can choose: by name, power, level, rank and rarity, and around again.</summary>
    public static ESortingOptions Next(this ESortingOptions option) =>
        option is < ESortingOptions.Name_Asc or ESortingOptions.Rarity_Asc ? ESortingOptions.Name_Asc : option + 1;

    public static IReadOnlyList<WrestlerTemplate> SortedBy(
        this IReadOnlyList<WrestlerTemplate> wrestlers,
        ESortingOptions option
    )
    {
        return option switch
        {
            ESortingOptions.Default_Desc => wrestlers,
            ESortingOptions.Default_Asc => [.. wrestlers.Reverse()],
            ESortingOptions.Name_Asc => Up(wrestler => wrestler.Name),
            ESortingOptions.Name_Desc => Down(wrestler => wrestler.Name),
            ESortingOptions.Power_Asc => Up(wrestler => wrestler.Power),
            ESortingOptions.Power_Desc => Down(wrestler => wrestler.Power),
            ESortingOptions.Level_Asc => Up(wrestler => wrestler.Level),
            ESortingOptions.Level_Desc => Down(wrestler => wrestler.Level),
            ESortingOptions.Rank_Asc => Up(wrestler => wrestler.Rank),
            ESortingOptions.Rank_Desc => Down(wrestler => wrestler.Rank),
            ESortingOptions.Rarity_Asc => Up(wrestler => wrestler.Data.Rarity),
            _ => Down(wrestler => wrestler.Data.Rarity),
        };
        IReadOnlyList<WrestlerTemplate> Up<T>(Func<WrestlerTemplate, T> key) =>
            [.. wrestlers.OrderBy(key).ThenBy(wrestler => wrestler.Name)];
        IReadOnlyList<WrestlerTemplate> Down<T>(Func<WrestlerTemplate, T> key) =>
            [.. wrestlers.OrderByDescending(key).ThenBy(wrestler => wrestler.Name)];
    }
}
