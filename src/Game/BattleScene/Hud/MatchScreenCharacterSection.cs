using System.Globalization;
using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>One wrestler in an upper corner: who it is, how much health is left, and what it suffers from.</summary>
sealed class MatchScreenCharacterSection : Node
{
    const float BarWidth = 610;
    const float PortraitSize = 132;

    static readonly NumberFormatInfo _thousands = new() { NumberGroupSeparator = " ", NumberDecimalDigits = 0 };

    readonly Battle _battle;
    readonly PlayerData _participant;
    readonly Hint _hint;
    bool _isFaded;

    public MatchScreenCharacterSection(Battle battle, bool isAI, Hint hint)
    {
        (_battle, _hint) = (battle, hint);
        _participant = battle.Data.GetParticipant(isAI);
        Name = isAI ? "Opponent" : "Player";
        (AlignX, AlignY) = (isAI ? Side.End : Side.Start, Side.Start);
        Padding = new(30, 24, 30, 0);
        battle.Data.OnFadeDefender += defenderIsAI => _isFaded = defenderIsAI == isAI;
        battle.Data.ResetImage += () => _isFaded = false;
        var facts = Column(NameLine(), Health(), Chips()).Gap(6).Wide(BarWidth);
        Add(Row(isAI ? [facts, Portrait()] : [Portrait(), facts]).Gap(18));
    }

    bool IsAI => _participant.IsAI;

    WrestlerTemplate Wrestler => _participant.WrestlerTemplate;

    SKColor Colour => IsAI ? Theme.Cyan : Theme.Gold;

    Node Portrait() =>
        Press(null, Explain, [Face()])
            .Size(PortraitSize, PortraitSize)
            .With(portrait => portrait.Bind(() => portrait.Opacity = _isFaded ? 0.5f : 1));

    /// <summary>The fight waits while one reads.</summary>
    Task Explain()
    {
        _battle.Data.PauseGameEvent?.Invoke();
        return Tooltips.ShowAvatar(this, Wrestler, () => _battle.Data.ResumeGameEvent?.Invoke());
    }

    Node Face() =>
        Stack(
                WrestlerParts.Face(() => Wrestler.Data).Pad(4, 4),
                Stack().On(Theme.Frame(Wrestler.IsNFT ? Theme.Violet : Colour)),
                WrestlerParts
                    .AffinityBadge(() => Wrestler.Data.AffinityType, 40)
                    .Align(IsAI ? Side.End : Side.Start, Side.End)
            )
            .On(Theme.Card(Theme.Rarity(Wrestler.Data.Rarity)))
            .Kept();

    Node NameLine()
    {
        Node name = Text(Wrestler.Name, Theme.Heading with { Size = 40 });
        Node level = Text($"{Loc("Level")} {Wrestler.Level}", Theme.Strong with { Outline = 3 }).Align(null, Side.End);
        return Row(IsAI ? [level, Space(), name] : [name, Space(), level]).Kept();
    }

    Node Health() =>
        Stack(
                new HealthBar(
                    () => Wrestler.GetNormalizedCurrentHealth,
                    IsAI ? Theme.Red : Theme.Green,
                    fromRight: IsAI
                ),
                Text(
                        () => $"{Spell(Math.Max(0, Wrestler.Health))} / {Spell(Wrestler.MaxHealth)}",
                        Theme.Strong with
                        {
                            Outline = 3,
                        }
                    )
                    .Pad(20, 0)
                    .Align(IsAI ? Side.Start : Side.End, Side.Middle)
            )
            .High(44)
            .Kept();

    static string Spell(int points) => points.ToString("N", _thousands);

    /// <summary>One chip for each kind of effect.</summary>
    Node Chips() =>
        Row(
                () => _participant.StatusEffects.DistinctBy(effect => effect.Id),
                effect => new StatusEffectUI(_battle, _participant, effect, _hint)
            )
            .Align(IsAI ? Side.End : Side.Start)
            .High(56);
}
