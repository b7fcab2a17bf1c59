using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>The way to all that comes and goes: guests, daily bread and duels.</summary>
[Page(EScreenNames.EventMenu)]
public sealed class EventScreen : AbstractPage
{
    static readonly (EventType Type, string Title, string About)[] _kinds =
    [
        (EventType.CHARACTEREVENT, "Events_Character", "Events_Character_About"),
        (EventType.FARMINGEVENT, "Events_Farming", "Events_Farming_About"),
        (EventType.PVPEVENT, "Events_Duels", "Events_Duels_About"),
    ];

    protected override string Title => Loc("Title_Screen_Events");

    protected override Task Load() =>
        UIHost.Current.IsLive ? UIHost.Current.Orvix.PvpEventServices.UpdateDuels() : Task.CompletedTask;

    protected override Node Layout() =>
        Row(
                _kinds
                    .Where(kind => EventsUtils.Of(kind.Type).Any())
                    .Select(kind => new EventScreenCard(kind.Type, Loc(kind.Title), Loc(kind.About)))
            )
            .Gap(30)
            .With(row => row.Pack = Side.Middle)
            .Pad(0, 0, 0, Theme.WideGap);
}
