using VexoGame.Engine;
using VexoGame.Rules;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>The way to the pages that have no place of their own in the menu.</summary>
[Page(EScreenNames.HamburgerMenu)]
public sealed class HamburgerMenu : ModalBase
{
    /// <summary>Pages that don't exist yet have no entry.</summary>
    static readonly (string Text, string Icon, EScreenNames Page, EPageOpenType Type)[] Entries =
    [
        ("HamburgerProfile", "id-card", EScreenNames.PlayerProfile, EPageOpenType.Screen),
        ("HamburgerInventory", "backpack", EScreenNames.Inventory, EPageOpenType.Screen),
        ("HamburgerGuild", "three-friends", EScreenNames.GuildScreen, EPageOpenType.Screen),
        ("HamburgerSettings", "cog", EScreenNames.SettingPopUp, EPageOpenType.Popup),
    ];

    public static bool IsEmpty(UIManager navigator) => !Entries.Any(entry => navigator.Has(entry.Page));

    protected override string Title => Loc("HamburgerTitle");

    protected override float PanelWidth => 620;

    protected override Node Layout() =>
        Column(
            Entries
                .Where(entry => UIManager.Has(entry.Page))
                .Select(entry => OpenButton(Loc(entry.Text), entry.Page, entry.Icon, entry.Type).High(92))
        );
}
