using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Screens.Events;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Duels;

/// <summary>Whom other managers have to fight. It is chosen as one chooses before a fight, with nobody on the other side.</summary>
public sealed class DefenderSelectionScreen(PvpEventScreen pvpEventScreen) : PreBattleUI
{
    protected override string Title => "";

    protected override bool HasOpponent => false;

    protected override string Question => Loc("Duel_Defender_About");

    /// <summary>Nobody pays for defending.</summary>
    protected override bool CanStart => true;

    /// <summary>Says nothing about who fights next.</summary>
    protected override WrestlerTemplate? Choice { get; set; }

    static string DefenderId => UIHost.Current.User.PvpProgress?.DefenderId ?? "";

    /// <summary>Begins with the present defender, not with whoever has fought last.</summary>
    public override void OnShow()
    {
        if (UIHost.Current.Wrestlers.FirstOrDefault(own => own.ID == DefenderId) is { } defender)
            Choice = defender;
        ListWrestlers();
    }

    protected override Node Frame(Node content) => content;

    protected override TapButton SetFightPvpButton() =>
        Press(
                Theme.Primary,
                OnBattleButtonClicked,
                [Text(() => Loc(Chosen?.ID == DefenderId ? "Duel_Keep" : "Continue"), Theme.Action).Centred().Middle()]
            )
            .Named("Continue");

    protected override async Task OnBattleButtonClicked()
    {
        var chosen = Chosen!;
        if (chosen.ID != DefenderId)
        {
            string id = Match.SelectedEvent!.Id;
            var outcome = await WaitFor(Orvix.PvpEventServices.SetDefender(id, chosen.InventoryId));
            if (outcome.Failed(out var error))
            {
                await UIManager.Explain(error);
                return;
            }
            UIHost.Current.User.PvpProgress?.UpdateDefender(chosen.ID);
            TaskTools.CheckAndCatchExceptions(Orvix.PvpEventServices.GetPvpEventLeaderboardInfo(id));
        }
        pvpEventScreen.ShowTab(EPvpTab.Challenge);
    }
}
