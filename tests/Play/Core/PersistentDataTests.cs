using VexoGame.Core.PersistentData;

namespace VexoGame.Tests.Play.Core;

public sealed class PersistentDataTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("ruckus-test-").FullName;

    public PersistentDataTests() => Preferences.Current = new(_folder);

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Preferences_survive_a_restart_and_a_damaged_file()
    {
        Assert.Equal("en", PlayerPrefsUtils.GetLanguage());
        Assert.False(PlayerPrefsUtils.AccountLoginRequested());
        PlayerPrefsUtils.SetLanguage("de");
        PlayerPrefsUtils.RequestAccountLogin();
        PlayerPrefsUtils.RequestAccountLogin();

        Preferences.Current = new(_folder);
        Assert.Equal("de", PlayerPrefsUtils.GetLanguage());
        Assert.Equal(2, PlayerPrefsUtils.GetAccountLinkRequestCount());

        File.WriteAllText(Path.Combine(_folder, "preferences.json"), "{ \"_lang");
        Preferences.Current = new(_folder);
        Assert.Equal("en", PlayerPrefsUtils.GetLanguage());
    }

    [Fact]
    public void The_access_key_is_kept_encrypted()
    {
        var first = new AccountManager(new(_folder), _ => true);
        Assert.False(first.HasKey);
        Assert.Equal("", first.GetKey());
        first.SetKey("c2VjcmV0LWtleQ==");

        Assert.Equal("secret-key", new AccountManager(new(_folder), _ => true).GetKey());
        string file = Assert.Single(Directory.GetFiles(_folder, "*.secret"));
        Assert.DoesNotContain("c2VjcmV0", File.ReadAllText(file));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public void Only_a_stored_birth_date_can_make_an_adult()
    {
        var accounts = new AccountManager(new(_folder), birth => birth.Year < 2000);
        Assert.False(accounts.IsAdult());
        PlayerPrefsUtils.SetBirthdate("1999/3/7");
        Assert.True(accounts.IsAdult());
    }
}
