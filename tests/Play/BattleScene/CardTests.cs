using VexoGame.BattleScene;
using VexoGame.BattleScene.Hud;
using VexoGame.Commands;
using VexoGame.Core;
using VexoGame.Engine;

namespace VexoGame.Tests.Play.BattleScene;

public sealed class CardTests : IDisposable
{
    const int PlentyOfHype = 900;

    readonly Stage _stage = new();

    public void Dispose()
    {
        _stage.Dispose();
        SingletonObjects.Clear();
    }

    SpecialMoveButton Card => (SpecialMoveButton)_stage.Root.At("BattleScreen/Special1");

    [Fact]
    public void A_card_always_says_what_a_tap_would_do()
    {
        _stage.Root.Add(new ArenaVisit("rook_bastion", "el_voltaje"));
        _stage.Until(() => ArenaVisit.HasBegun, 600);
        _stage.Run(0.1);
        Assert.False(Card.Enabled);

        NuvraGameManager.Instance.Battle.Data.OnClickFillBtn?.Invoke(PlentyOfHype);
        _stage.Until(() => Card.Status == MoveStatus.Ready, 60);
        _stage.Tap("BattleScreen/Special1");
        _stage.Until(() => Card.Status == MoveStatus.Executing, 10);
        Assert.False(Card.Enabled);

        _stage.Until(() => Card.Status == MoveStatus.Loading, 20);
        Assert.False(Card.Enabled);
        _stage.Until(() => Card.Status is MoveStatus.Ready or MoveStatus.Disabled, 60);
    }

    /// <summary>Cutting a special that has hurt already saves nothing.</summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Timing_is_praised_for_what_it_has_saved(bool hasHit, bool isPraised)
    {
        _stage.Root.Add(new ArenaVisit("rook_bastion", "el_voltaje"));
        _stage.Until(() => ArenaVisit.HasBegun, 600);
        var battle = NuvraGameManager.Instance.Battle;
        bool isRunning = false;
        bool hits = false;
        battle.Data.OnSpecialMoveAnimationStarted += () => isRunning = true;
        battle.Animation.OnHitEvent += _ => hits |= isRunning;
        battle.Data.IsAiAutoClickDisable = true;
        battle.Data.PlayerData.Hype.IncreaseHype(PlentyOfHype);
        battle.Data.OpponentData.Hype.IncreaseHype(PlentyOfHype);
        _stage.Until(() => battle.Moves.CanUseSpecialMove(true, 0) && battle.Moves.CanUseSpecialMove(false, 0), 60);

        battle.Data.OnSpecialCardClicked?.Invoke(true, 0);
        _stage.Until(() => isRunning && hits == hasHit, 20);
        _stage.Tap("BattleScreen/Special1");

        Assert.Equal(isPraised, _stage.Text("BattleScreen/Banner") == "PERFECT TIMING!");
    }
}
