using System.Globalization;
using VexoGame.Boot;
using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Integrations.Notifications;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using VexoGame.UI.Audio;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Settings;

/// <summary>Volumes, language, links, and who and what this is for whoever asks for help.</summary>
[Page(EScreenNames.SettingPopUp)]
public sealed class SettingPopUp : ModalBase
{
    float _originalMusicVolume;
    float _originalSoundVolume;

    // None while the page is looked at alone
    static AudioManager? Audio => AudioManager.Current;
    static MobileNotificationsManager? Reminders => GameCore.Current?.Session.Reminders;
    static float MusicVolume => Audio?.GetMusicVolume() ?? 1;
    static float SoundVolume => Audio?.GetSfxVolume() ?? 1;

    protected override string Title => Loc("Settings");

    protected override float PanelWidth => 1360;

    protected override Node Layout() =>
        Row(Column(Controls()).Gap(20).Grow(), Column(Account()).Gap(14).Grow()).Gap(56).Pad(10, 6);

    IEnumerable<Node> Controls() =>
        [
            Setting("Settings_Music", Slide(MusicVolume, volume => Audio?.SetMusicVolume(volume)).Named("Music")),
            Setting("Settings_Sound", Slide(SoundVolume, volume => Audio?.SetSfxVolume(volume)).Named("Sound")),
            Setting("Settings_Language", LanguageChoice()),
            Tick(
                    Text(Loc("Settings_Fullscreen"), Theme.Strong),
                    on => Stage!.Desktop.IsFullscreen = on,
                    Stage!.Desktop.IsFullscreen
                )
                .Named("Fullscreen")
                .With(tick => tick.Bind(() => tick.IsOn = Stage.Desktop.IsFullscreen)), // F11 changes it, too
            About(
                    () => Reminders?.NotificationsEnabled == true, // a question asks for it, too
                    isOn =>
                        Tick(Text(Loc("Settings_Reminders"), Theme.Strong), MobileNotificationsManager.Choose, isOn)
                            .Named("Reminders")
                )
                .ShownIf(() => Reminders is not { IsForPlayerToChoose: false }),
            Space(),
            Button(Loc("Settings_Quit"), Stage.Quit, Theme.Danger, "exit-door").High(84),
        ];

    static Node Setting(string text, Node control) =>
        Row(Text(Loc(text), Theme.Strong).Wide(170).Align(null, Side.Middle), control.Grow()).Gap(20).High(60);

    IEnumerable<Node> Account() =>
        [
            Info("PlayerId", UIHost.Current.User.PublicId),
            Info("DeviceId", GameCore.Current?.DeviceInfo.OwnId),
            Info("ClientVersion", GameCore.Current?.Version.GetVersion()),
            Info("DataVersion", GameCore.Current?.Orvix.GameDataVersion),
            Button(Loc("CopyInfo"), CopyAccountInfo).High(76),
            Grid(2, Links.OnSettings(UIHost.Current.User.IsAdult).Select(LinkButton)),
        ];

    static Node Info(string title, string? info) =>
        Row(Text(Loc(title), Theme.Small).Wide(170), Text(info ?? "", Theme.Strong).Named(title).Grow())
            .Pad(18, 10)
            .On(Theme.Row);

    static Node LinkButton(LinkDefinitionData link) =>
        Press(Theme.Second, () => Do(() => Links.Open(link)), [Text(Loc(link.TextLocId), Theme.Strong).Centred()])
            .Named(link.Id)
            .Pad(14, 14);

    static DropDown LanguageChoice()
    {
        var ids = UIHost.Current.GameData.LocalizationData.Languages;
        var choice = new DropDown([.. ids.Select(NameOf)], Theme.Strong, Theme.Panel)
        {
            Chosen = ids.ToList().IndexOf(UIHost.Current.GameData.LocalizationData.Language),
        };
        choice.Changed += chosen =>
        {
            PlayerPrefsUtils.SetLanguage(ids[chosen]);
            GameCore.Current?.RestartGame();
        };
        choice.Add(Icon("plain-arrow", 24, Theme.Muted).Align(Side.End, Side.Middle));
        return choice.Named("Language").On(Theme.Chip).Pad(20, 12);
    }

    /// <summary>In the language itself, so that whoever needs it can read it. Without ICU there is only its id.</summary>
    static string NameOf(string language)
    {
        string name = CultureInfo.GetCultureInfo(language).NativeName;
        if (name == CultureInfo.InvariantCulture.NativeName)
            name = language;
        return char.ToUpperInvariant(name[0]) + name[1..];
    }

    public override void OnShow()
    {
        base.OnShow();
        (_originalMusicVolume, _originalSoundVolume) = (MusicVolume, SoundVolume);
    }

    void CopyAccountInfo()
    {
        if (GameCore.Current is not { } game)
            return;
        Stage!.Desktop.Clipboard = SupportReport.Write(game);
        Toast.ShowAndroidToastMessage(Loc("CopyInfo_Done"));
    }

    protected override void OnCloseButtonClicked()
    {
        SendValueChangeAnalytic("music", ref _originalMusicVolume, MusicVolume);
        SendValueChangeAnalytic("sound", ref _originalSoundVolume, SoundVolume);
        base.OnCloseButtonClicked();
    }

    static void SendValueChangeAnalytic(string setting, ref float before, float now)
    {
        if (before == now)
            return;
        AnalyticsManager.SendSettingsSetAnalytic(setting, ToText(before), setting, ToText(now));
        before = now;
    }

    static string ToText(float value) => value.ToString(CultureInfo.InvariantCulture);
}
