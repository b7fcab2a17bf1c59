using VexoGame.Core.PersistentData;
using VexoGame.Rules;

namespace VexoGame.Tests.Play.Screens;

/// <summary>Ways through the menu that many tests begin with.</summary>
static class Errands
{
    /// <summary>A player who may go everywhere, and has had today's notice.</summary>
    public static TestGame StartUndisturbed() =>
        TestGame.Start("Trainer_QA", prepare: _ => PlayerPrefsUtils.SetLastNoticeDay($"{TestGame.Today:yyyy-MM-dd}"));

    public static void OpenShelf(this TestGame game, string tab)
    {
        game.Open(EScreenNames.StoreScreen);
        game.Until(() => game.Shows("Tab_" + tab));
        game.Tap("Tab_" + tab);
        game.Run(1);
    }

    public static void BuySuitcase(this TestGame game)
    {
        game.OpenShelf("ChestsTab");
        game.TapTo("buttonlost_suitcase", EScreenNames.ModalPurchase);
        game.TapTo("buttonConfirmlost_suitcase", EScreenNames.Gacha);
    }

    /// <summary>Ends where the defender is chosen.</summary>
    public static void EnterDuel(this TestGame game)
    {
        string duel = game.Core.GameData.PvpEventsGameData.GetEventsData.Values.Single(duel => duel.IsActive).Id;
        game.Open(EScreenNames.PvpEventsScreen);
        game.TapTo("button" + duel, EScreenNames.PvpEventScreen);
        game.Until(() => game.Shows("DefenderSelectionScreen/Continue"));
    }

    public static void EnterTipJar(this TestGame game)
    {
        game.Open(EScreenNames.FarmingEventScreen);
        game.TapTo("buttontip_jar", EScreenNames.EventBattleScreen);
        game.Until(() => game.Shows("buttontip_jar_b1"));
    }
}
