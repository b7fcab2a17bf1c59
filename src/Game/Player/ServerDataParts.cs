using VexoGame.Base;
using VexoGame.Rules.Sheets;
using EType = VexoGame.Rules.Sheets.BattlePassContainerGameData.EType;

namespace VexoGame.Player;

/// <summary>How old the player is, and whether that was confirmed.</summary>
public sealed class AgeAndConsentServerData(JsonMap data)
{
    public DateTime BirthDate { get; } = data.Moment("birthdate");
    public bool IsConfirmedAdult { get; } = data.Flag("isConfirmedAdult");
    public bool IsConfirmedSeen { get; } = data.Flag("isConfirmedSeen");
    public bool HasBirthDate => BirthDate != default;
    public bool IsReachingLegalAge => !IsConfirmedAdult && !IsConfirmedSeen;

    /// <summary>In whole years; 0 without a birth date.</summary>
    public int GetUserAge(DateTime today)
    {
        if (!HasBirthDate)
        {
            Logger.LogWarning("[AgeAndConsentServerData.GetUserAge] User hasn't configured age.");
            return 0;
        }
        int age = today.Year - BirthDate.Year;
        return today < BirthDate.AddYears(age) ? age - 1 : age;
    }
}

/// <summary>Which legal texts the player has accepted in their current version.</summary>
public sealed class TermsAndConditionsServerData(JsonMap data, LinksGameData links)
{
    /// <summary>By the link's key; only links that the backend asks for are here.</summary>
    public IReadOnlyDictionary<string, (LinkDefinitionData Link, bool IsAccepted)> Entries { get; } =
        links
            .Entries.Where(link => data.ContainsKey(link.Key))
            .ToDictionary(
                link => link.Key,
                link => (link.Value, data.Map(link.Key).Text("lastAcceptedVersion") == link.Value.Version)
            );
}

/// <summary>The stars that the player gave the game.</summary>
public sealed class AppRatingServerData(JsonMap data)
{
    public bool Rated { get; } = data.Flag("rated");
    public int StarRating { get; } = data.Int("starRating");
    public DateTime RateDate { get; } = data.Moment("rateDate");
}

/// <summary>The battle pass that runs for the player.</summary>
public sealed class BattlePassServerData(JsonMap data, GameData game)
{
    public BattlePassDefinition BattlePassDefinition { get; } =
        game.BattlePassContainerGameData.BattlePassGameData.GetByIdBattlePassDefinition(data.Text("id"));

    public int BattlePassPoints { get; } = data.Int("battlePassPoints");

    /// <summary>How many rewards of each tier were claimed.</summary>
    public IReadOnlyList<(EType Type, int Claimed)> Types { get; } =
    [.. data.Maps("types").Select(type => (type.Enum<EType>("type"), type.Int("claimed")))];
}
