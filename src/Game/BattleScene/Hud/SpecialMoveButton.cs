using System.Globalization;
using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;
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
    static readonly SKColor _blue = new(0xFF3F8CFF);
    static readonly Look _ready = Theme.Card(_blue) with { Glow = Theme.Cyan.WithAlpha(110) };
    static readonly Look _dim = Theme.Card(Theme.Ghost);
    static readonly Look _readyFrame = Theme.Frame(Theme.Lighter(_blue, 0.6f));
    static readonly Look _dimFrame = Theme.Frame(Theme.Line, 4);
    static readonly Look _usedFrame = Theme.Frame(Theme.Gold, 6);
    static readonly Look _cost = Theme.Plain(Theme.Ink, 99) with { Border = Theme.Orange, BorderWidth = 4 };
    static readonly Look _missingCost = _cost with { Border = Theme.Muted };

    readonly Battle _battle;
    readonly int _index;
    readonly MoveTemplate _move;
    readonly Hint _hint;
    bool _landed;

    public SpecialMoveButton(Battle battle, int index, Hint hint)
        : base(() =>
            Do(() =>
            {
                hint.Forget();
                battle.Data.OnSpecialCardClicked?.Invoke(false, index);
            })
        )
    {
        (_battle, _index, _hint) = (battle, index, hint);
        var player = battle.Data.PlayerData;
        _move = player.SpecialCards[index];
        this.Named($"Special{index + 1}").Size(184, 226);
        Add(
            Stack([
                    Stack().On(() => IsLit ? _ready : _dim),
                    .. MoveCard.Face(player.WrestlerTemplate, _move, room: 17, NameOfEffect, ColourOfEffect),
                    new CooldownVeil(() => _move.RestLeft),
                    Stack().On(() => FrameLook),
                    Price().Align(Side.Start, Side.Start).Moved(-18, -20),
                ])
                .Kept(),
            Text(() => $"{MathF.Ceiling(_move.RestLeft * RestSeconds)}", Theme.Hero with { Size = 64 })
                .Centred()
                .Align(Side.Fill, Side.Middle)
                .Moved(0, -34)
                .ShownIf(() => _move.RestLeft > 0),
            Bar(() => Used, Theme.Gold, 14)
                .Align(Side.Fill, Side.Start)
                .Pad(52, 14, 14, 0)
                .ShownIf(() => Status == MoveStatus.Executing && !_landed)
        );
        battle.Animation.OnHitEvent += _ => _landed = IsRunning;
        Bind(Follow);
    }

    /// <summary>In flames, as the hype is counted.</summary>
    Node Price() =>
        Stack(
                Row(
                        Icon("flame", 34, Theme.Orange)
                            .With(flame => flame.Bind(() => flame.Opacity = CanPay ? 1 : 0.45f)),
                        Text($"{_move.MoveData.CostInHype}", Theme.Number with { Size = 34, Outline = 3 })
                            .Align(null, Side.Middle)
                    )
                    .Gap(2)
                    .Align(Side.Middle, Side.Middle)
            )
            .On(() => CanPay ? _cost : _missingCost)
            .Size(88, 54);

    protected override void OnHover(bool over) => _hint.Follow(this, over, Explanation);

    string Explanation()
    {
        string price = string.Format(CultureInfo.InvariantCulture, Loc("Card_Price"), _move.MoveData.CostInHype);
        return $"{price} {Effect switch
        {
            { } effect => string.Format(
                CultureInfo.InvariantCulture,
                Loc(effect.StatusEffectCategory == EStatusEffectCategory.BUFF ? "Card_Own_Effect" : "Card_Their_Effect"),
                StatusEffectUI.Explain(effect)
            ),
            _ => Loc("Card_Without_Effect"),
        }}";
    }

    public MoveStatus Status { get; private set; }

    StatusEffectDetailsData? Effect => _move.Effect?.StatusEffect;

    string NameOfEffect => Effect is { } effect ? Loc(effect.NameLocalizationId) : "";

    SKColor ColourOfEffect => Effect is { StatusEffectCategory: EStatusEffectCategory.BUFF } ? Theme.Green : Theme.Red;

    bool CanPay => _battle.Data.PlayerData.Hype.CurrentLevel >= _move.MoveData.CostInHype;

    /// <summary>Spent with the blow, and not only when both have got up again.</summary>
    bool IsLit => Status == MoveStatus.Ready || Status == MoveStatus.Executing && !_landed;

    Look FrameLook =>
        !IsLit ? _dimFrame
        : Status == MoveStatus.Ready ? _readyFrame
        : _usedFrame;

    float RestSeconds => _move.IsInitialCoolDownActive ? _move.InitialCooldown : _move.Cooldown;

    /// <summary>How much of the move has been shown.</summary>
    float Used =>
        _battle.Animation.Player.Animator is { Clip.Length: > 0 } animator ? animator.Time / animator.Clip.Length : 1;

    void Follow()
    {
        _landed &= IsRunning;
        Enabled = _battle.Moves.CanUseSpecialMove(false, _index);
        Status =
            IsRunning ? MoveStatus.Executing
            : _move.IsInitialCoolDownActive ? MoveStatus.Initialization
            : _move.IsCoolDownActive ? MoveStatus.Loading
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
    static readonly SKPaint _shade = new() { Color = Theme.Ink.WithAlpha(165) };

    float _left;

    public CooldownVeil(Func<float> left)
    {
        Clip = 14;
        Bind(() => Change(ref _left, MathF.Round(left() * 60) / 60));
    }

    protected override void PaintOver(SKCanvas canvas) => canvas.DrawRect(0, 0, Box.Width, Box.Height * _left, _shade);
}
