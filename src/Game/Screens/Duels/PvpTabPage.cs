using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Screens.Duels;

/// <summary>A page inside a duel's page. It is fetched anew each time it is turned to.</summary>
public abstract class PvpTabPage : FetchedPage
{
    protected static PvpEventData? Duel =>
        ReferenceHolder.Instance.UIContextHolderInstance.selectedEventData as PvpEventData;

    protected sealed override string EmptyLocId => "Events_Empty";

    /// <summary>What stands beside the player's own standing meanwhile.</summary>
    public abstract Node BottomButton();

    /// <summary>Silent: the tap on the tab was heard.</summary>
    public override void OnShow() { }

    /// <summary>Whoever hurries past has chosen another event by the time that an answer comes.</summary>
    protected sealed override async Task<bool> Fetch() => Duel is not { } duel || await Fetch(duel);

    protected abstract Task<bool> Fetch(PvpEventData duel);

    protected sealed override Node Frame(Node content) => content;
}
