using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Pause;

/// <summary>Freezes a fight for developers, and tells how both stand.</summary>
[Page(EScreenNames.DeveloperDialogue)]
public sealed class DeveloperDialogue : AbstractPage
{
    GameplayDataStore? _gameplayDataStore;

    public override PageLayout PageLayout => PageLayout.None;

    protected override Task Initialize() =>
        Do(() => _gameplayDataStore = NuvraGameManager.Exists ? NuvraGameManager.Instance.Battle.Data : null);

    public override void OnShow() => Stage!.TimeScale = 0;

    public override void OnBackButtonClicked()
    {
        Stage!.TimeScale = 1;
        InputManager.Instance.OnBackEvent();
    }

    protected override Node Frame(Node content) => content;

    protected override Node Layout() =>
        PausePanel.Create(
            Text(Loc("Pause"), Theme.Name).Centred(),
            Column(
                _gameplayDataStore is { } data
                    ? [.. new[] { false, true }.Select(isAI => Standing(data.GetParticipant(isAI).WrestlerTemplate))]
                    : []
            ),
            Button(Loc("Continue"), OnBackButtonClicked, Theme.Primary).Named("Back").Size(520, 100).Align(Side.Middle)
        );

    static Node Standing(WrestlerTemplate wrestler) =>
        Text(() => $"{wrestler.Name}: {wrestler.Health}/{wrestler.MaxHealth}", Theme.Strong).Centred();
}
