using VexoGame.Boot;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.DebugTools;

/// <summary>A tab of the debug menu. Its entries are made whenever it is shown, so that they tell how things are now.</summary>
sealed record DebugTab(string Name, Func<IEnumerable<DebugSection>> Build)
{
    public static readonly DebugTab[] All =
    [
        new("General", SettingsTabs.General),
        new("Gameplay", SettingsTabs.Gameplay),
        new("Info", InformationTabs.Info),
        new("User", InformationTabs.User),
        new("DevTools", ToolTabs.DevTools),
        new("Webview", ToolTabs.Webview),
        new("AdsTest", ToolTabs.AdsTest),
        new("Login", ToolTabs.Login),
        new("Feature", SettingsTabs.Feature),
        new("Camera Shake", SettingsTabs.CameraShake),
        new("StatusEffects", SettingsTabs.StatusEffects),
    ];
}

/// <summary>Entries that belong together; the title may be empty.</summary>
sealed record DebugSection(string Title, params IReadOnlyList<Node> Entries);

/// <summary>
/// Where testers change the rules of the running game and look behind it. It speaks English only, and closes at once
/// where the settings don't allow it.
/// </summary>
[Page(EScreenNames.DebugMenu)]
public sealed class DebugMenuScreen : AbstractPage
{
    (DebugTab Tab, int Visit) _shown = (DebugTab.All[0], 0);
    (DebugTab Tab, int Visit) _left;

    protected override string Title => "Debug";

    public override PageLayout PageLayout => PageLayout.None;

    /// <summary>Alone, as a picture, it may be looked at by anybody.</summary>
    static bool IsAllowed => GameCore.Current is not { IsDebugging: false };

    public override void OnShow()
    {
        base.OnShow();
        (_left, _shown) = (_shown, (DebugTab.All[0], _shown.Visit + 1));
        if (!IsAllowed)
            Engine.Stage.Run(Leave);
    }

    /// <summary>What was typed before a pop-up came is still wanted.</summary>
    public override void OnComingBack() => _shown = _left;

    internal void ShowTab(DebugTab tab) => _shown.Tab = tab;

    async Task Leave()
    {
        await Until(() => !UIManager.IsBusy);
        UIManager.OnBackEvent();
    }

    public override void ClosePage()
    {
        if (IsAllowed)
            GameCore.Current?.DebugAttributes.AnnounceChanges();
    }

    protected override Node Layout() =>
        !IsAllowed
            ? Stack()
            : Column(
                    Tabs(DebugTab.All, () => _shown.Tab, ShowTab, tab => tab.Name).Gap(8).High(58),
                    About(() => _shown, shown => Content([.. shown.Tab.Build()])).Grow()
                )
                .Gap(Theme.WideGap);

    /// <summary>Two columns of about the same length, read one after the other.</summary>
    static Node Content(DebugSection[] sections)
    {
        int all = sections.Sum(section => section.Entries.Count);
        int before = 0;
        var left = new List<DebugSection>();
        foreach (var section in sections)
        {
            if (before + section.Entries.Count / 2 > all / 2)
                break;
            left.Add(section);
            before += section.Entries.Count;
        }
        return Scroll(Row(Side(left), Side(sections.Skip(left.Count))).Gap(Theme.WideGap));
    }

    static Node Side(IEnumerable<DebugSection> sections) =>
        Column(
                sections.Select(section =>
                    Column([Text(section.Title, Theme.Heading).ShownIf(() => section.Title != ""), .. section.Entries])
                        .Gap(8)
                        .Pad(24, 16)
                        .On(Theme.Panel)
                )
            )
            .Grow();
}
