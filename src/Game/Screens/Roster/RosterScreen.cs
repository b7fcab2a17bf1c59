using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Roster;

/// <summary>
/// Everybody: those who can be signed now, then the player's own, then those who still lack shards. Beside them stands
/// whoever the mouse was on last.
/// </summary>
[Page(EScreenNames.RosterScreen)]
public sealed class RosterScreen : AbstractPage
{
    static readonly EWrestlerProperty[] _strengths =
    [
        EWrestlerProperty.Health,
        EWrestlerProperty.Strength,
        EWrestlerProperty.Speed,
        EWrestlerProperty.Charisma,
    ];

    readonly WrestlerTemplate[] _fresh =
    [
        .. Host
            .GameData.Characters.Characters.Values.Where(data => data.ShowInRoster)
            .Select(data => new WrestlerTemplate(Host.GameData, data, data.UnlockLevel, data.UnlockRank)),
    ];

    /// <summary>On its way to "Train" the mouse crosses other cards; they don't count.</summary>
    const double RestsFor = 0.15;

    ESortingOptions _order = ESortingOptions.Power_Desc;
    bool _isSigning;
    string _pointed = "";
    string _next = "";
    double _nextAt;
    IReadOnlyList<WrestlerTemplate> _own = [];
    IReadOnlyList<WrestlerTemplate> _all = [];
    WrestlerTemplate? _featured;

    public RosterScreen() => Bind(LookAround);

    static IUIHost Host => UIHost.Current;

    protected override string Title => Loc("Title_Screen_Roster");

    protected override Node Layout() =>
        Row(
                Column(
                        Row(
                            Text(() => $"{Loc("Available Wrestlers")}: {_own.Count}/{_all.Count}", Theme.Heading)
                                .Named("Counter"),
                            Space(),
                            WrestlerParts.SortButton(() => _order, () => _order = _order.Next())
                        ),
                        Scroll(Grid(6, () => _all, Card).Pad(0, 12, 0, Theme.WideGap))
                            .With(list =>
                                list.Bind(() => (list.IsFixed, list.Touchable) = (Host.IsTutorialRunning, !_isSigning))
                            )
                            .Grow()
                    )
                    .Gap(0)
                    .Kept() // beside somebody who moves all the time
                    .Grow(),
                Featured()
            )
            .Gap(Theme.WideGap);

    /// <summary>Silent: the tab that leads here has been heard.</summary>
    public override void OnShow() { }

    /// <summary>Before each frame, since shards and levels may have changed behind it.</summary>
    void LookAround()
    {
        if (Stage != null && Stage.RealNow >= _nextAt)
            _pointed = _next;
        var others = _fresh
            .ExceptBy(Host.Wrestlers.Select(own => own.ID), wrestler => wrestler.ID)
            .ToLookup(wrestler => wrestler.IsReadyToUnlock(Host.Player));
        _own = [.. Host.Wrestlers.Where(IsShown)];
        _all =
        [
            .. others[true].ToArray().SortedBy(_order),
            .. _own.SortedBy(_order),
            .. others[false].ToArray().SortedBy(_order),
        ];
        _featured = _all.FirstOrDefault(wrestler => KeyOf(wrestler) == _pointed) ?? _own.MaxBy(own => own.Power);
    }

    /// <summary>Copies that ascended are shown even where their kind isn't.</summary>
    static bool IsShown(WrestlerTemplate own) =>
        own.Data.ShowInRoster || own.ID.Contains("NFT", StringComparison.OrdinalIgnoreCase);

    static bool IsOwn(WrestlerTemplate wrestler) => wrestler.InventoryId != "";

    static string KeyOf(WrestlerTemplate wrestler) => wrestler.ID + wrestler.InventoryId;

    Node Card(WrestlerTemplate wrestler) =>
        new WrestlerSelectableCard(wrestler, OpenInfo)
        {
            IsAvailable = () => IsOwn(wrestler),
            IsSelected = () => wrestler == _featured,
            Pointed = pointed => (_next, _nextAt) = (KeyOf(pointed), Stage!.RealNow + RestsFor),
            Unlock = Sign,
        }.High(290);

    /// <summary>One contract at a time. Whoever has just signed is the one to look at.</summary>
    async Task Sign(WrestlerTemplate wrestler)
    {
        _isSigning = true;
        try
        {
            if (
                await Upgrades.Unlock(wrestler)
                && Host.Wrestlers.FirstOrDefault(own => own.ID == wrestler.ID) is { } own
            )
                _pointed = _next = KeyOf(own);
        }
        finally
        {
            _isSigning = false;
        }
    }

    Node Featured() =>
        Column(
                new WrestlerInfo(() => _featured).Grow(),
                // There is no room to tell what ascending has added.
                Grid(2, _strengths.Select(strength => new WrestlerPropertyUI(strength, () => _featured, () => null))),
                Button(Loc("Roster_Train"), () => OpenInfo(_featured!), Theme.Confirm)
                    .High(92)
                    .ShownIf(() => _featured is { } own && IsOwn(own)),
                Button(Loc("Roster_Meet"), () => OpenInfo(_featured!))
                    .High(92)
                    .ShownIf(() => _featured is { } other && !IsOwn(other))
            )
            .Named("Featured")
            .Wide(500)
            .Pad(0, 0, 0, Theme.Gap);

    Task OpenInfo(WrestlerTemplate wrestler) => UIManager.Open<CharacterInfoScreen>(page => page.Setup(wrestler));
}
