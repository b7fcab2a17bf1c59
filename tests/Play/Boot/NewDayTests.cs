using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Tests.Play.Boot;

public sealed class NewDayTests
{
    [Fact]
    public void Over_midnight_on_Sunday_the_next_duel_opens_by_itself()
    {
        var monday = TestGame.Today.Next(DayOfWeek.Monday);
        using var game = TestGame.Start(now: monday.AddMinutes(-1));
        var duel = Running(game);
        game.Open(EScreenNames.SettingPopUp, EPageOpenType.Popup);

        game.WaitUntil(monday.AddMinutes(1));
        game.Run(1);
        Assert.False(game.Core.RestartedGame);
        game.Back();
        game.Until(() => game.Core.RestartedGame);
        game.UntilMainMenu();

        Assert.Equal("A new day at the dock", game.Text("NotificationBanner/Message"));
        Assert.NotEqual(duel.Id, Running(game).Id);
        Assert.Equal(monday, Running(game).StartTime);
    }

    static PvpEventData Running(TestGame game) =>
        game.Core.GameData.PvpEventsGameData.GetEventsData.Values.Single(duel => duel.IsActive);
}
