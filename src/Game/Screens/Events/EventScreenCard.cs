using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>One kind of events: who is there at the moment, for how long, and the way to them.</summary>
sealed class EventScreenCard : Node
{
    readonly EventType _type;
    bool _showsInfo;

    public EventScreenCard(EventType type, string title, string about)
    {
        _type = type;
        this.Named("Events_" + type).Wide(588).On(Theme.Stand(Theme.Gold)).ShownIf(() => EventsUtils.IsOpen(type));
        Add(
            Column(
                    Poster(title).Grow(),
                    Text(() => _showsInfo ? about : Running?.GetLocalizedName ?? "", Theme.Strong)
                        .Centred()
                        .Wrapped()
                        .Named("About")
                        .High(64),
                    Row(
                            IconButton("info", () => _showsInfo = !_showsInfo).Named("Info").Deliberate().High(96),
                            Button(Loc("GO"), Open, Theme.Primary).Named("Go").Grow()
                        )
                        .High(96)
                )
                .Pad(20, 20),
            News(() => EventsUtils.HasNews(type)).Named("Badge").Align(Side.End, Side.Start).Moved(14, -14)
        );
    }

    BaseEventData? Running =>
        EventsUtils
            .Of(_type)
            .OrderBy(data => data.Order)
            .FirstOrDefault(data => data.GetEventState(UIHost.Current.Player) == EventState.InProgress);

    Node Poster(string title) =>
        Press(
                null,
                Open,
                [
                    EventsUtils.Poster(() => Running),
                    Stack().On(Theme.Fade(Theme.Night, 14)).High(200).Align(Side.Fill, Side.End),
                    Text(title, Theme.Name).Centred().Align(Side.Fill, Side.End).Pad(16, 0, 16, 12),
                    TimerComponentUI.Timer(Countdown).Align(Side.Start, Side.Start).Moved(10, 10),
                ]
            )
            .Named("Poster")
            .On(Theme.Card(Theme.Violet))
            .With(poster => poster.Clip = 14);

    /// <summary>What is open every day has no end, but only so many wins until midnight.</summary>
    string Countdown() => Running is { HasEndTime: true } running ? TimerComponentUI.Countdown(running.EndTime) : "";

    Task Open() => ReferenceHolder.Instance.UIManagerInstance.ShowPage(EventsUtils.ListOf(_type));
}
