using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.DebugTools;

/// <summary>Stands before the game that testers get: it says what is different here, and whether they want to be led.</summary>
public sealed class QANoticeUI : Node
{
    readonly Action _start;

    /// <param name="start">Starts the game, which this makes room for.</param>
    public QANoticeUI(Action start)
    {
        _start = start;
        Name = nameof(QANoticeUI);
        Add(
            new Backdrop(),
            Column(
                    new Logo(200),
                    Text("For testers", Theme.PageTitle).Centred(),
                    Text(
                            "This player is yours to reset, enrich and ruin; the one who plays here otherwise is safe. "
                                + "The left edge has the log, the menu a Debug button. What that changes holds until you quit; "
                                + "what is grey there changes nothing."
                        )
                        .Centred()
                        .Wrapped(),
                    Row(
                            Silent(Button("Go", OnBattleButtonClicked, Theme.Primary).Named("Go")),
                            Silent(
                                Button("Skip tutorial", OnSkipTutorialButtonClicked, Theme.Danger).Named("SkipTutorial")
                            )
                        )
                        .Gap(24)
                        .High(110)
                )
                .Gap(34)
                .Pad(56, 44)
                .On(Theme.Stand(Theme.Gold))
                .Wide(1000)
                .Middle()
        );
    }

    /// <summary>No sound is known before the game is there.</summary>
    static Node Silent(TapButton button) => button.With(quiet => quiet.Sound = null).Grow();

    void OnBattleButtonClicked()
    {
        if (IsDestroyed)
            return;
        Destroy();
        _start();
    }

    void OnSkipTutorialButtonClicked()
    {
        Utils.SkipTutorial = true;
        OnBattleButtonClicked();
    }
}
