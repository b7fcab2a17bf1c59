using VexoGame.BattleScene.Result;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>Which parts are shown when: a pin and a finisher belong to the picture alone.</summary>
public sealed partial class BattleScreen
{
    /// <summary>Portraits, health and cards.</summary>
    bool _showsFight;
    bool _showsSpecials = true;

    /// <summary>The pause button and the time.</summary>
    bool _showsTopPanel;

    void FollowVisibility()
    {
        Data.OnFightStarted += () => Show(true);
        Data.OnBreakOutEventHappen += () => Show(true);
        Data.OnGameOver += () => Show(false);
        Battle.Animation.OnPinAnimationStarted += () => Show(false);
        Data.EnableFinisherButton += _ => (_showsTopPanel, _showsSpecials) = (false, false);
        Data.OnFinisherMoveAnimationStarted += () => (_showsTopPanel, _showsSpecials) = (false, false);
        Data.OnFinisherMoveActivated += () =>
        {
            _showsSpecials = false;
            if (Battle.Context.Tuning.HideUiWhenFinisher)
                Show(false);
        };
    }

    /// <summary>
    /// Shows all of it for some frames. What is drawn for the first time takes long, so let it be behind the loading
    /// screen.
    /// </summary>
    public async Task Rehearse()
    {
        const int frames = 3;
        if (!Stage!.HasWindow)
            return; // nothing is drawn at all
        Show(true);
        var result = Stack( // the stars and the verdict as they grow
            new Confetti(),
            Row(new Stars(2, 118) { Lit = 1 }, new Stars(2, 50) { Lit = 1 }),
            Text(Loc("Victory"), Theme.Giant).With(verdict => verdict.Scale = 0.7f)
        );
        Add(result);
        for (int frame = 0; frame < frames; frame++)
            await NextFrame();
        result.Destroy();
        Show(false);
    }

    void Show(bool shown)
    {
        (_showsFight, _showsSpecials, _showsTopPanel) = (shown, shown, shown);
        Data.OnDebugToggleDebugUI?.Invoke(shown);
    }
}
