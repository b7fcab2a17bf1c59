namespace VexoGame.Tests.Play.Boot;

/// <summary>Children play by rules of their own, until they come of age.</summary>
public sealed class AgeTests
{
    [Fact]
    public void Child_becomes_an_adult_and_is_asked_once_more()
    {
        using var game = TestGame.Begin();
        var birthday = game.Clock.UtcNow.AddYears(-17);
        game.EnterBirthDate($"{birthday.Day}", $"{birthday.Month}", $"{birthday.Year}");
        game.AcceptTerms();
        game.UntilMainMenu();
        Assert.False(game.Core.User.IsAdult);
        Assert.Equal(["HouseRulesChildren", "PrivacyChildren"], Accepted(game));
        Assert.False(IsAskedForStars(game));

        game.Clock.UtcNow = game.Clock.UtcNow.AddYears(2);
        game.StartAgain();
        game.Until(() => game.Shows("ReachingLegalAgeNoticeModal"));
        game.Tap("ReachingLegalAgeNoticeModal/Accept/Box");
        game.Tap("ReachingLegalAgeNoticeModal/Continue");
        game.UntilMainMenu();
        Assert.True(game.Core.User.IsAdult);
        Assert.True(IsAskedForStars(game));
        Assert.Equal(4, Accepted(game).Count());

        game.StartAgain();
        game.UntilMainMenu();
    }

    [Fact]
    public void Declining_adulthood_accepts_nothing_until_the_next_start()
    {
        using var game = TestGame.Begin();
        var birthday = game.Clock.UtcNow.AddYears(-17);
        game.EnterBirthDate($"{birthday.Day}", $"{birthday.Month}", $"{birthday.Year}");
        game.AcceptTerms();
        game.UntilMainMenu();

        game.Clock.UtcNow = game.Clock.UtcNow.AddYears(2);
        game.StartAgain();
        game.Until(() => game.Shows("ReachingLegalAgeNoticeModal"));
        game.Tap("ReachingLegalAgeNoticeModal/Close");
        game.UntilMainMenu();

        Assert.False(game.Core.User.IsAdult);
        Assert.Equal(2, Accepted(game).Count());

        game.StartAgain();
        game.Until(() => game.Shows("ReachingLegalAgeNoticeModal"));
    }

    [Theory]
    [InlineData("7", "3", "1990", true)]
    [InlineData("31", "4", "1990", false)]
    [InlineData("7", "13", "1990", false)]
    [InlineData("7", "3", "199", false)]
    [InlineData("7", "3", "2999", false)]
    [InlineData("7", "3", "1850", false)]
    public void Only_a_real_birth_date_leads_on(string day, string month, string year, bool leadsOn)
    {
        using var game = TestGame.Begin();
        game.EnterBirthDate(day, month, year);
        game.Run(1);

        Assert.Equal(!leadsOn, game.Shows("DatebirthModal"));
    }

    [Theory]
    [InlineData("07031990")]
    [InlineData("7/3/1990")]
    public void Whoever_types_on_fills_the_next_field(string date)
    {
        using var game = TestGame.Begin();
        game.Until(() => game.Shows("DatebirthModal"), 120);
        game.Type("DatebirthModal/Day", date);
        game.Tap("DatebirthModal/Continue");
        game.Until(() => game.Shows("LegalNoticeModal"));
    }

    /// <summary>Only notices ask for them, and children get none.</summary>
    static bool IsAskedForStars(TestGame game)
    {
        var career = game.Core.GameData.DailyMissionGameData.GetByIdDailyMissionDefinition("career");
        game.Do(() => game.Core.Orvix.MissionService.GetMissionProgress(career));
        return game.Core.User.MissionProgress!.Entries.ContainsKey("career_rating");
    }

    static IEnumerable<string> Accepted(TestGame game) =>
        game
            .Core.User.ProfileServerData.TermsAndConditionsServerData.Entries.Where(entry => entry.Value.IsAccepted)
            .Select(entry => entry.Key)
            .Order();
}
