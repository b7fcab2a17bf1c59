using System.Globalization;
using SkiaSharp;
using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>
/// For testers: one wrestler's numbers as they change, and some short cuts. Of all this, only what the debug menu has
/// switched on can be seen.
/// </summary>
sealed class WrestlerDebugUI : Node
{
    const int ReducedHealth = 50;
    const float PanelWidth = 400;
    const float Margin = 60; // the testers' log has its button at the edge

    static readonly TextLook _plain = Theme.Small with { Size = 19, Colour = Theme.White };
    static readonly SKColor _better = new(0xFF00FF00);
    static readonly SKColor _worse = new(0xFFFF0000);

    readonly Battle _battle;
    readonly PlayerData _participant;

    /// <param name="hasControls">Whether the match can be controlled now; otherwise there are no buttons.</param>
    public WrestlerDebugUI(Battle battle, bool isAI, Func<bool> hasControls)
    {
        (_battle, _participant) = (battle, battle.Data.GetParticipant(isAI));
        Name = isAI ? "OpponentDebug" : "PlayerDebug";
        (AlignX, AlignY, Width) = (isAI ? Side.End : Side.Start, Side.Start, PanelWidth + 2 * Margin);
        Padding = new(Margin, 250, Margin, 0);
        var tuning = battle.Context.Tuning;
        Add(
            Column(
                Row(
                        ShortCut("50 health", () => Change(_participant, ReducedHealth))
                            .ShownIf(() => tuning.ShowReduceHealthBtn),
                        ShortCut("Win", Win).ShownIf(() => tuning.ShowForceWinButton)
                    )
                    .ShownIf(hasControls),
                Column(Stats(), ShortCut("Freeze", Freeze).Align(Side.Start).ShownIf(() => !isAI && hasControls()))
                    .ShownIf(() => tuning.ShowStatsDuringGameplay)
            )
        );
    }

    /// <summary>Whoever is down stays down.</summary>
    TapButton ShortCut(string text, Action run) =>
        Press(Theme.Danger, () => Do(run), [Text(text, Theme.Strong).Centred()])
            .Named(text)
            .Size(170, 54)
            .EnabledIf(() => !_battle.Data.IsWrestlerDead);

    /// <summary>The battle finds out by itself what follows.</summary>
    static void Change(PlayerData participant, int health) =>
        participant.ChangeHealth(health, health - participant.WrestlerTemplate.Health);

    /// <summary>The other one goes down, and doesn't get free from the pin that follows.</summary>
    void Win()
    {
        var data = _battle.Data;
        data.BreakoutCount = Math.Max(data.BreakoutCount, _battle.Context.Tuning.MaxBreakout);
        Change(data.GetOpponentOf(_participant), 0);
    }

    void Freeze() =>
        Stage.Run(() => ReferenceHolder.Instance.UIManagerInstance.ShowPage(EScreenNames.DeveloperDialogue));

    Node Stats()
    {
        var wrestler = _participant.WrestlerTemplate;
        (string Label, object Value)[] opening =
        [
            ("Health", wrestler.Health),
            ("Strength", wrestler.Strength),
            ("Charisma", wrestler.Charisma),
            ("Speed", wrestler.Speed),
            ("Stamina", wrestler.Stamina),
            ("Critical Chance", wrestler.CriticalChance),
            ("Critical Damage", wrestler.CriticalDamage),
            ("Rank", wrestler.Rank),
            ("Power", wrestler.Power),
            ("Affinity", wrestler.Data.AffinityType),
            ("Rarity", wrestler.Data.Rarity),
        ];
        return Column(
                Grid(2, opening.Select(fact => Text($"{fact.Label}: {Spell(fact.Value)}", _plain))),
                Space(6),
                Column(
                        Live("Health", () => wrestler.Health),
                        Live("Strength", () => MathfUtils.RoundToInt(_participant.Peek(EMoveStatModifier.STRENGTH))),
                        Live("Speed", () => _participant.Peek(EMoveStatModifier.SPEED)),
                        Live("Stamina", () => MathfUtils.RoundToInt(_participant.Peek(EMoveStatModifier.ENDURANCE))),
                        Live("Critical Chance", () => _participant.Peek(EMoveStatModifier.CRITICALCHANCE)),
                        Live("Critical Damage", () => _participant.Peek(EMoveStatModifier.CRITICALDAMAGE)),
                        Effects("Added Status Effect", active: false),
                        Effects("Activated Status Effect", active: true)
                    )
                    .Gap(4)
            )
            .Gap(4)
            .Pad(14, 10)
            .On(Theme.Badge);
    }

    /// <summary>Remembers what was before the last change, and shows whether that was for the better.</summary>
    static Node Live(string label, Func<float> value)
    {
        float now = value();
        float? last = null;
        var current = Text(() => $"Current {label}: {Spell(now)}", _plain).Named("Current" + label);
        current.Bind(() =>
        {
            if (value() is var next && next == now)
                return;
            current.Look = _plain with { Colour = next > now ? _better : _worse };
            (last, now) = (now, next);
        });
        return Row(current.Grow(), Text(() => $"Last {label}: {Spell(last)}", _plain).Grow());
    }

    /// <summary>Green as long as one of them is at work.</summary>
    Node Effects(string label, bool active)
    {
        string Ids() =>
            string.Join(
                ' ',
                _participant
                    .StatusEffects.Where(effect => effect.IsActive == active && !effect.IsExpired)
                    .Select(effect => effect.Id)
            );
        var text = Text(() => $"{label}: {Ids()}", _plain);
        if (active)
            text.Bind(() => text.Look = Ids() == "" ? _plain : _plain with { Colour = _better });
        return text;
    }

    static string Spell(object? value) =>
        value is float number
            ? number.ToString("0.##", CultureInfo.InvariantCulture)
            : Convert.ToString(value, CultureInfo.InvariantCulture)!;
}
