using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Pause;

/// <summary>The fight stands still until the player goes on, or gives up.</summary>
[Page(EScreenNames.PauseScreen)]
public sealed class PauseScreenUI : AbstractPage
{
    public override PageLayout PageLayout => PageLayout.None;

    /// <summary>The back key goes on, as the button does.</summary>
    public override void OnBackButtonClicked() => OnContinueButtonClicked();

    /// <summary>The fight goes on when its page is there again.</summary>
    void OnContinueButtonClicked() => base.OnBackButtonClicked();

    Task OnQuitButtonClicked() => UIManager.ShowPage(EScreenNames.QuitConfirmation);

    protected override Node Frame(Node content) => content;

    protected override Node Layout() =>
        PausePanel.Create(
            Text(Loc("Pause"), Theme.Hero with { Size = 84 }).Centred(),
            Button(Loc("Continue"), OnContinueButtonClicked, Theme.Primary).Size(520, 110).Align(Side.Middle),
            Button(Loc("Quit"), OnQuitButtonClicked, Theme.Danger)
                .Size(520, 92)
                .Align(Side.Middle)
                .EnabledIf(() => !UIHost.Current.IsTutorialRunning)
        );
}

/// <summary>What the two pages over a paused fight stand on.</summary>
static class PausePanel
{
    const float Width = 820;

    public static Node Create(params IEnumerable<Node> content) =>
        Stack(
            Stack().On(Theme.Veil),
            Column(content).Gap(34).Pad(60, 54).On(Theme.Stand(Theme.Gold)).Named("Panel").Wide(Width).Middle()
        );
}
