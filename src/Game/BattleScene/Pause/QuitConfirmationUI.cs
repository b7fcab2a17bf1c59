using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;
using VexoGame.UI.Audio;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Pause;

/// <summary>Asks before the player gives a fight away.</summary>
[Page(EScreenNames.QuitConfirmation)]
public sealed class QuitConfirmationUI : AbstractPage
{
    public override PageLayout PageLayout => PageLayout.None;

    /// <summary>The fight counts as lost. The way to the menu doesn't wait for the report.</summary>
    void OnQuitButtonClicked()
    {
        var battle = NuvraGameManager.Instance.Battle;
        battle.Data.ResumeGameEvent?.Invoke();
        battle.Forfeit();
        ReferenceHolder.Instance.MatchControllerInstance.PostMatchSetup();
        AudioManager.Instance.StopMusic();
    }

    protected override Node Frame(Node content) => content;

    protected override Node Layout() =>
        PausePanel.Create(
            Text(Loc("Loc_Title_Modal_EndBattle"), Theme.Name).Centred(),
            Text(Loc("Loc_Modal_ExitGameWarning")).Centred().Wrapped(),
            Text(Loc("Loc_Modal_ProceedConfirmation"), Theme.Strong).Centred(),
            Row(
                    Button(Loc("Yes_"), OnQuitButtonClicked, Theme.Danger).Deliberate().Size(320, 100),
                    Button(Loc("Cancel"), OnBackButtonClicked, Theme.Primary).Size(320, 100)
                )
                .Gap(30)
                .Align(Side.Middle)
        );
}
