using VexoGame.Engine;
using VexoGame.Rules;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>The way to the pages that have no place of their own in the menu.</summary>
[Page(EScreenNames.HamburgerMenu)]
public sealed class HamburgerMenu : ModalBase
{
    static readonly (string Text, string Icon, EScreenNames Page, EPageOpenType Type)[] _entries =
    [
        ("HamburgerProfile", "id-card", EScreenNames.PlayerProfile, EPageOpenType.Screen),
        ("HamburgerInventory", "backpack", EScreenNames.Inventory, EPageOpenType.Screen),
        ("Loc_Gym_Title", "open-book", EScreenNames.GuildScreen, EPageOpenType.Screen),
        ("HamburgerSettings", "cog", EScreenNames.SettingPopUp, EPageOpenType.Popup),
    ];

    protected override string Title => Loc("HamburgerTitle");

    protected override float PanelWidth => 620;

    protected override Node Layout() =>
        Column(
            _entries.Select(entry =>
                Button(Loc(entry.Text), () => Open(entry.Page, entry.Type), icon: entry.Icon)
                    .Named($"Open{entry.Page}")
                    .High(92)
            )
        );

    /// <summary>The way back leads past this menu.</summary>
    Task Open(EScreenNames page, EPageOpenType type) => UIManager.ShowPage(page, type, saveCurrentPage: false);
}
