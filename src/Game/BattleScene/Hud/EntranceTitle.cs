using VexoGame.BattleScene.Arena;
using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>Says who it is that the entrance shows alone.</summary>
sealed class EntranceTitle : Node
{
    const float Slide = 0.25f;

    readonly Label _name = Text("", Theme.Giant with { Size = 110 });
    readonly Label _motto = Text("", Theme.Heading);
    readonly BattleRing _ring;
    readonly Battle _battle;
    string _shown = "";
    float _age;

    public EntranceTitle(Battle battle, BattleRing ring)
    {
        (_battle, _ring, Touchable) = (battle, ring, false);
        Add(
            Column(
                    _name.Pad(90, 0, 70, 10).On(FinisherTitle.Ribbon),
                    _motto.Pad(90, 4, 40, 6).On(Theme.Plain(Theme.Ink.WithAlpha(220)))
                )
                .Gap(0)
                .Align(Side.Start, Side.End)
                .Pad(0, 0, 0, 70)
        );
        Bind(() => Shown = Introduced != null);
    }

    WrestlerTemplate? Introduced =>
        _ring.Performance.Duel.Clip?.Text.Id != "presentation"
            ? null
            : _ring.Performance.Take.Camera switch
            {
                "foe" => _battle.Data.GetParticipant(true).WrestlerTemplate,
                "solo" => _battle.Data.GetParticipant(false).WrestlerTemplate,
                _ => null,
            };

    protected override void OnFrame(float seconds)
    {
        if (Introduced is not { } wrestler)
            return;
        if (_shown != wrestler.ID)
        {
            (_shown, _age) = (wrestler.ID, 0);
            _name.Text = Theme.Spell(wrestler.Name, _name.Look);
            _motto.Text = Theme.Spell(Loc(wrestler.Data.SubnameLocalizationId), _motto.Look);
        }
        _age += seconds;
        Shift = new(-1400 * (1 - Ease.Out(Math.Min(1, _age / Slide))), 0);
    }
}
