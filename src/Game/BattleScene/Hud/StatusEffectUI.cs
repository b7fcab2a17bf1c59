using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Effects;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>One kind of effect on a wrestler, and how often. A tap explains it while the fight waits.</summary>
sealed class StatusEffectUI : TapButton
{
    static readonly Look _buff = Theme.Chip with { Slant = 0, Border = Theme.Green };
    static readonly Look _debuff = Theme.Chip with { Slant = 0, Border = Theme.Red };

    readonly Battle _battle;
    readonly StatusEffect _effect;
    readonly Hint _hint;

    public StatusEffectUI(Battle battle, PlayerData participant, StatusEffect effect, Hint hint)
    {
        (_battle, _effect, _hint) = (battle, effect, hint);
        bool isBuff = effect.Data.StatusEffectCategory == EStatusEffectCategory.BUFF;
        this.Named($"Effect_{effect.Id}").Size(84, 56);
        Face = isBuff ? _buff : _debuff;
        Add(
            Row(
                    Icon(StatusEffectIcon.SymbolOf(effect.Data), 38, StatusEffectIcon.ColourOf(effect.Data)),
                    Text(() => $"{participant.StatusEffects.Count(other => other.Id == effect.Id)}", Theme.Strong)
                        .Align(null, Side.Middle)
                )
                .Gap(3)
                .Middle()
        );
    }

    public static string Explain(StatusEffectDetailsData effect) =>
        $"{Loc(effect.NameLocalizationId)}: {Loc(effect.DescriptionLocalizationId)}";

    protected override void OnHover(bool over) => _hint.Follow(this, over, () => Explain(_effect.Data));

    protected override Task OnTap()
    {
        _battle.Data.PauseGameEvent?.Invoke();
        return Tooltips.ShowStatusEffect(this, _effect.Data, () => _battle.Data.ResumeGameEvent?.Invoke());
    }
}
