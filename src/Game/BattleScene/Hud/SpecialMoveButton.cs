using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Staging;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>What a card of the player's is doing.</summary>
public enum MoveStatus
{
    Disabled,
    Ready,

    /// <summary>Rests after its use.</summary>
    Loading,
    Executing,

    /// <summary>Rests at the start of the match.</summary>
    Initialization,
}

/// <summary>A special move as a card: a tap asks for it, and its look always says whether that would work.</summary>
sealed class SpecialMoveButton : TapButton
{
    static readonly SKColor Blue = new(0xFF3F8CFF);
    static readonly Look Ready = Theme.Card(Blue) with { Glow = Theme.Cyan.WithAlpha(110) };
    static readonly Look Dim = Theme.Card(Theme.Ghost);
    static readonly Look ReadyFrame = Theme.Frame(Theme.Lighter(Blue, 0.6f));
    static readonly Look DimFrame = Theme.Frame(Theme.Line, 4);
    static readonly Look UsedFrame = Theme.Frame(Theme.Gold, 6);
    static readonly Look Cost = Theme.Plain(Theme.Orange, 99) with { Border = Theme.White, BorderWidth = 4 };
    static readonly Look MissingCost = Cost with { Top = Theme.Ghost, Bottom = Theme.Ghost, Border = Theme.Muted };

    readonly Battle _battle;
    readonly int _index;
    readonly MoveTemplate _move;
    bool _rests;
    float _restsSince;

    public SpecialMoveButton(Battle battle, int index)
        : base(() => Do(() => battle.Data.OnSpecialCardClicked?.Invoke(false, index)))
    {
        (_battle, _index) = (battle, index);
        var player = battle.Data.PlayerData;
        _move = player.SpecialCards[index];
        this.Named($"Special{index + 1}").Size(196, 252);
        Add(
            Stack([
                    Stack().On(() => Status is MoveStatus.Ready or MoveStatus.Executing ? Ready : Dim),
                    .. MoveCard.Face(player.WrestlerTemplate, _move, MoveCard.EffectOf(_move), Blue),
                    new CooldownVeil(() => RestLeft),
                    Stack().On(() => FrameLook),
                    Text($"{_move.MoveData.CostInHype}", Theme.Number with { Size = 34, Outline = 3 })
                        .Centred()
                        .On(() => CanPay ? Cost : MissingCost)
                        .Size(60, 60)
                        .Align(Side.Start, Side.Start)
                        .Moved(-16, -18),
                ])
                .Kept(),
            Text(() => $"{MathF.Ceiling(RestLeft * RestSeconds)}", Theme.Hero with { Size = 64 })
                .Centred()
                .Align(Side.Fill, Side.Middle)
                .Moved(0, -34)
                .ShownIf(() => RestLeft > 0),
            Bar(() => Used, Theme.Gold, 14)
                .Align(Side.Fill, Side.Start)
                .Pad(52, 14, 14, 0)
                .ShownIf(() => Status == MoveStatus.Executing)
        );
        Bind(Follow);
    }

    public MoveStatus Status { get; private set; }

    bool CanPay => _battle.Data.PlayerData.Hype.CurrentLevel >= _move.MoveData.CostInHype;

    Look FrameLook =>
        Status switch
        {
            MoveStatus.Ready => ReadyFrame,
            MoveStatus.Executing => UsedFrame,
            _ => DimFrame,
        };

    float RestSeconds => _move.IsInitialCoolDownActive ? _move.InitialCooldown : _move.Cooldown;

    /// <summary>The share of its rest that is still to come.</summary>
    float RestLeft =>
        _rests && RestSeconds > 0 ? Math.Clamp(1 - (_battle.Timers.Time - _restsSince) / RestSeconds, 0, 1) : 0;

    /// <summary>How much of the move has been shown.</summary>
    float Used =>
        _battle.Animation.Player.Animator is { Clip.Length: > 0 } animator ? animator.Time / animator.Clip.Length : 1;

    void Follow()
    {
        bool rests = _move.IsCoolDownActive || _move.IsInitialCoolDownActive;
        if (rests && !_rests)
            _restsSince = _battle.Timers.Time;
        _rests = rests;
        Enabled = _battle.Moves.CanUseSpecialMove(false, _index);
        Status =
            IsRunning ? MoveStatus.Executing
            : _move.IsInitialCoolDownActive ? MoveStatus.Initialization
            : rests ? MoveStatus.Loading
            : Enabled ? MoveStatus.Ready
            : MoveStatus.Disabled;
    }

    bool IsRunning =>
        _battle.Data.CurrentAttacker is { IsAI: false } player
        && player.CurrentMove == _move
        && _battle.Animation.Player.CurrentAnimationState == AnimationState.SpecialAction;
}

/// <summary>Darkens what still has to rest; the light comes back from below.</summary>
sealed class CooldownVeil : Node
{
    static readonly SKPaint Shade = new() { Color = Theme.Ink.WithAlpha(165) };

    float _left;

    public CooldownVeil(Func<float> left)
    {
        Clip = 14;
        Bind(() => Change(ref _left, MathF.Round(left() * 60) / 60));
    }

    protected override void PaintOver(SKCanvas canvas) => canvas.DrawRect(0, 0, Box.Width, Box.Height * _left, Shade);
}
