using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Events;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Duels;

/// <summary>What a duel is about.</summary>
[Page(EScreenNames.ModalPvpInfo)]
public sealed class PvpInfoModal : ModalBase
{
    static BaseEventData? Event => ReferenceHolder.Instance.UIContextHolderInstance.selectedEventData;

    protected override string Title => Loc(Event?.NameLocalizationId ?? "");

    protected internal override void Preview() => EventsUtils.Of(EventType.PVPEVENT).First().Choose();

    protected override Node Layout() =>
        Column(
            EventsUtils
                .Poster(() => Event)
                .On(Theme.Card(Theme.Violet))
                .With(banner => banner.Clip = 14)
                .Named("Banner")
                .Pad(100, 0)
                .High(380),
            Text(() => Loc(Event?.LongDescriptionLocalizationId ?? "")).Centred().Wrapped().Named("Description"),
            Text(Loc("Duel_Steps")).Centred().Wrapped()
        );
}
