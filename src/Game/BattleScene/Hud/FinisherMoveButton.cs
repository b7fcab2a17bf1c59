using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>The finisher: offered for a few seconds beside the opponent who lies there.</summary>
sealed class FinisherMoveButton : TapButton
{
    const float Beat = 0.5f;

    readonly Battle _battle;
    readonly Node _card = new();
    bool _offered;
    float _since;

    public FinisherMoveButton(Battle battle)
        : base(() => Do(() => battle.Data.OnFinisherCardClicked?.Invoke(false)))
    {
        _battle = battle;
        var player = battle.Data.PlayerData;
        this.Named("Finisher").Size(290, 360).Align(Side.End, Side.End).Moved(-40, -44);
        if (player.FinisherCard is { } move)
            Add(
                Stack([
                        Stack().On(Theme.Card(Theme.Orange) with { Glow = Theme.Gold.WithAlpha(150), GlowSize = 40 }),
                        .. MoveCard.Face(player.WrestlerTemplate, move, room: 26, "", Theme.Gold),
                        Stack().On(Theme.Frame(Theme.Gold, 7)),
                    ])
                    .Kept()
                    .As(out _card),
                Text(Loc("Finisher_Prompt"), Theme.Hero with { Size = 70, Bottom = Theme.Gold })
                    .Centred()
                    .Align(Side.Fill, Side.Start)
                    .Moved(0, -66),
                Bar(() => TimeLeft, Theme.Gold, 20).Align(Side.Fill, Side.End).Pad(16, 0, 16, 0).Moved(0, 12)
            );
        Bind(Follow);
    }

    float TimeLeft => 1 - (_battle.Timers.Time - _since) / _battle.Context.Tuning.FinisherButtonTimer;

    void Follow()
    {
        bool offered = _battle.Data.PlayerData is { IsFinisherEnabled: true, FinisherCard: not null };
        if (offered && !_offered)
            _since = _battle.Timers.Time;
        Shown = Enabled = _offered = offered;
    }

    protected override void OnFrame(float seconds)
    {
        base.OnFrame(seconds);
        float beat = (_battle.Timers.Time - _since) / Beat % 1;
        _card.Scale = 1 + 0.05f * MathF.Exp(-5 * beat);
    }
}
