using VexoGame.BattleScene;
using VexoGame.BattleScene.Hud;
using VexoGame.Commands;
using VexoGame.Core;
using VexoGame.Engine;

namespace VexoGame.Tests.Play.BattleScene;

public sealed class CardTests : IDisposable
{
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
        const int plentyOfHype = 900;
        _stage.Root.Add(new ArenaVisit("rook_bastion", "el_voltaje"));
        _stage.Until(() => ArenaVisit.HasBegun, 600);
        _stage.Run(0.1);
        Assert.False(Card.Enabled);

        NuvraGameManager.Instance.Battle.Data.OnClickFillBtn?.Invoke(plentyOfHype);
        _stage.Until(() => Card.Status == MoveStatus.Ready, 60);
        _stage.Tap("BattleScreen/Special1");
        _stage.Until(() => Card.Status == MoveStatus.Executing, 10);
        Assert.False(Card.Enabled);

        _stage.Until(() => Card.Status == MoveStatus.Loading, 20);
        Assert.False(Card.Enabled);
        _stage.Until(() => Card.Status is MoveStatus.Ready or MoveStatus.Disabled, 60);
    }
}
