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
            _showsFight &= !Battle.Context.Tuning.HideUiWhenFinisher;
        };
    }

    void Show(bool shown) => (_showsFight, _showsSpecials, _showsTopPanel) = (shown, shown, shown);
}
