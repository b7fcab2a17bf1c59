using System.Globalization;
using SkiaSharp;
using VexoGame.BattleScene.Arena;
using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>What a wrestler loses or wins, floating beside the head that felt it.</summary>
sealed class HealthNumbers : Node
{
    const float Seconds = 1.5f;
    const float Way = 30;
    const float AboveTheFallen = 400;

    static readonly TextLook _loss = Theme.Giant with
    {
        Size = 92,
        Colour = new(0xFFFFE3A0),
        Bottom = Theme.Red,
        Outline = 7,
        Drop = 6,
    };
    static readonly TextLook _gain = _loss with { Size = 64, Colour = SKColors.White, Bottom = Theme.Green };

    static readonly TextLook _sting = _loss with { Size = 50, Outline = 5 };

    readonly Battle _battle;
    readonly BattleRing _ring;
    readonly (Label? Number, bool IsSmall)[] _latest = new (Label?, bool)[2];

    public HealthNumbers(Battle battle, BattleRing ring)
    {
        (_battle, _ring, Touchable) = (battle, ring, false);
        battle.Data.OnHealthUpdate += Show;
        battle.Data.OnFinisherMoveActivated += Forget;
    }

    /// <summary>A finisher is filmed anew, and an older number would float over somebody's face.</summary>
    void Forget()
    {
        foreach (var number in Children)
            number.Shown = false;
    }

    void Show(int amount, bool isAI)
    {
        // A burn takes less than a point from whoever is nearly beaten
        if (amount == 0 || !IsActive || Beside(isAI) is not { } place)
            return;
        bool isLoss = amount < 1;
        bool isSmall = Math.Abs(amount) * 50 < _battle.Data.GetParticipant(isAI).WrestlerTemplate.MaxHealth;
        // Two in one place read as a third; a blow counts more than what burns or heals every second
        ref var latest = ref _latest[isAI ? 1 : 0];
        if (latest.Number.Alive() is { Shown: true } older)
        {
            if (isSmall && !latest.IsSmall)
                return;
            older.Shown = false;
        }
        var look =
            !isLoss ? _gain
            : isSmall ? _sting
            : _loss;
        var number = Text(amount.ToString(CultureInfo.InvariantCulture), look).Align(Side.Start, Side.Start);
        Add(number);
        latest = (number, isSmall);
        Stage.Run(() => Float(number, isAI, place, isLoss ? Way : -Way));
    }

    /// <summary>On the outer side, where no fist comes from.</summary>
    SKPoint? Beside(bool isAI)
    {
        if (Find(isAI) is not { } body)
            return null;
        bool toRight = body.Middle > (Find(!isAI)?.Middle ?? Stage.Canvas.Width / 2);
        float x = Math.Clamp(toRight ? body.Right + 120 : body.Left - 350, 40, Stage.Canvas.Width - 260);
        return new(x, Math.Clamp(body.Head - 110, 215, AboveTheFallen));
    }

    /// <summary>On the canvas. Two who fell together lie head to head: only the hips tell whose legs are where.</summary>
    (float Left, float Middle, float Right, float Head)? Find(bool isAI) =>
        View3D.ToCanvas(_ring.HeadOf(isAI), _ring.Camera) is { } head
        && View3D.ToCanvas(_ring.HipsOf(isAI), _ring.Camera) is { } hips
            ? (MathF.Min(head.X, hips.X), (head.X + hips.X) / 2, MathF.Max(head.X, hips.X), head.Y)
            : null;

    async Task Float(Label number, bool isAI, SKPoint from, float way)
    {
        await number.Animate(
            Seconds,
            t =>
            {
                if (_ring.HasCut) // after it, somebody else may stand there
                    from = Beside(isAI) ?? from;
                number.Shift = new(from.X, from.Y + way * t);
                number.Scale = 1 + 0.7f * MathF.Max(0, 1 - t * 12);
                number.Opacity = MathF.Min(1, 2.5f * (1 - t));
            },
            Ease.Linear
        );
        number.Destroy();
    }
}
