using VexoGame.BattleScene.Match;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;

namespace VexoGame.Screens.Events;

/// <summary>The ways into an event and out of it, from wherever they begin.</summary>
static class EventRoads
{
    static User User => UIHost.Current.User;
    static OrvixSDK Orvix => UIHost.Current.Orvix;

    /// <summary>Opens an event; whoever isn't in it yet joins first.</summary>
    public static async Task Enter(this UIManager navigator, BaseEventData data)
    {
        if (!User.ProfileServerData.IsRegisteredInEvent(data.Id))
        {
            var from = navigator.GetCurretScreen();
            var joined = await navigator.WaitFor(
                data is PvpEventData
                    ? Orvix.PvpEventServices.RegisterInPvpEvent(data.Id)
                    : Orvix.EventServices.RegisterInEvent(data.Id)
            );
            if (joined.Failed(out var error) && error.Name != EventServices.AlreadyRegistered)
            {
                await navigator.Explain(error);
                return;
            }
            User.ProfileServerData.RegisterInEvent(data.Id);
            if (navigator.GetCurretScreen() != from)
                return; // the player has gone elsewhere meanwhile
        }
        var page = data is PvpEventData ? EScreenNames.PvpEventScreen : EScreenNames.EventBattleScreen;
        await navigator.OpenAbout(page, data.Choose);
    }

    /// <summary>Makes it the event that pages and the next match are about.</summary>
    public static void Choose(this BaseEventData data)
    {
        ReferenceHolder.Instance.UIContextHolderInstance.selectedEventData = data;
        var match = ReferenceHolder.Instance.MatchControllerInstance;
        match.SetGameMode(data is PvpEventData ? EGameMode.Versus : EGameMode.Event);
        match.SetBaseEventData(data);
    }

    /// <summary>Says why the backend refused. When the event has closed meanwhile, it leads back to the others.</summary>
    public static async Task Explain(this UIManager navigator, OrvixErrorInfo error, BaseEventData? data)
    {
        if (error.Name == EventServices.Closed && data != null)
            await navigator.ShowPage(EventsUtils.ListOf(data.EventType));
        await navigator.Explain(error);
    }
}
