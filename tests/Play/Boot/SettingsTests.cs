using VexoGame.Core.PersistentData;
using VexoGame.Integrations.Notifications;
using VexoGame.Rules;
using VexoGame.UI;
using VexoGame.UI.Audio;

namespace VexoGame.Tests.Play.Boot;

public sealed class SettingsTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public SettingsTests() => _game.Open(EScreenNames.SettingPopUp, EPageOpenType.Popup);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Volumes_outlive_the_game()
    {
        _game.Drag("SettingPopUp/Music", dx: -300);
        _game.Tap("SettingPopUp/Close");
        _game.StartAgain();
        _game.UntilMainMenu();

        Assert.InRange(AudioManager.Instance.GetMusicVolume(), 0, 0.4f);
        Assert.Equal(1, AudioManager.Instance.GetSfxVolume());
    }

    [Fact]
    public void The_tick_for_full_screen_follows_the_window()
    {
        _game.Desktop.IsFullscreen = true; // by F11, say
        _game.Tap("SettingPopUp/Fullscreen");
        Assert.False(_game.Desktop.IsFullscreen);
    }

    [Fact]
    public void Whoever_has_said_no_to_reminders_can_still_have_them()
    {
        var reminders = _game.Core.Session.Reminders!;
        Assert.False(reminders.NotificationsEnabled);

        _game.Tap("SettingPopUp/Reminders");
        Assert.True(reminders.NotificationsEnabled);

        _game.Tap("SettingPopUp/Reminders");
        Assert.False(reminders.NotificationsEnabled);

        MobileNotificationsManager.Choose(true); // as the question does, which may come after the page
        _game.Run(0.1f);
        _game.Tap("SettingPopUp/Reminders");
        Assert.False(reminders.NotificationsEnabled);
    }

    [Fact]
    public void Support_report_tells_who_asks_but_not_how_to_sign_in()
    {
        _game.Tap("SettingPopUp/CopyAccountInfo");

        Assert.Contains($"Account ID: {_game.Core.User.PublicId}", _game.Desktop.Clipboard);
        Assert.Contains(_game.Core.DeviceInfo.OwnId, _game.Desktop.Clipboard);
        Assert.DoesNotContain(_game.Core.DeviceInfo.Id, _game.Desktop.Clipboard);
    }

    [Fact]
    public void Links_open_pages_that_the_backend_serves()
    {
        _game.Tap("SettingPopUp/Privacy");

        Assert.False(_game.Shows("SettingPopUp/PrivacyChildren"));
        Assert.Contains("<title>What happens to my data</title>", _game.OpenedPage());

        _game.Tap("SettingPopUp/Help");
        Assert.Contains("How do I get stars", _game.OpenedPage());

        PlayerPrefsUtils.SetLanguage("de");
        _game.Tap("SettingPopUp/Help");
        Assert.Contains("Wie bekomme ich Sterne", _game.OpenedPage());
    }

    [Fact]
    public void Another_language_starts_the_game_anew()
    {
        var seen = new List<string>();
        _game.Core.InitializationState.InitializeLoadingStatusEvent += (text, _) => seen.Add(text);
        PlayerPrefsUtils.SetLanguage("de");
        _game.Core.RestartGame();
        _game.Until(() => !_game.Shows("SettingPopUp"));
        _game.UntilMainMenu();

        Assert.Equal("Einstellungen", _game.Core.GetTranslation("Settings"));
        Assert.Equal("Arena wird aufgeschlossen...", seen[0]);
    }
}
