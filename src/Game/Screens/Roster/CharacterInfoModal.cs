using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Roster;

/// <summary>Who a wrestler is.</summary>
[Page(EScreenNames.ModalCharacterInfo)]
public sealed class CharacterInfoModal : ModalBase
{
    WrestlerTemplate? _wrestler;

    protected override float PanelWidth => 1060;

    public void Setup(WrestlerTemplate wrestler) => _wrestler = wrestler;

    protected internal override void Preview() => Setup(UIHost.Current.Wrestlers.Take(4).Last());

    protected override Node Layout() => About(() => _wrestler ?? UIHost.Current.Wrestlers[0], Content);

    static Node Content(WrestlerTemplate wrestler) =>
        Row(
                new WrestlerSelectableCard(wrestler).Wide(360),
                Column(
                        Text(Loc(wrestler.Data.SubnameLocalizationId), Theme.Strong with { Colour = Theme.Gold }),
                        Text(Loc(wrestler.Data.DescriptionLocalizationId)).Wrapped(),
                        CharacterInfoScreen.Tags(wrestler),
                        Column(
                                WrestlerPropertyUI.Growing.Select(property => new WrestlerPropertyUI(property, () =>
                                    wrestler
                                ))
                            )
                            .Gap(6)
                    )
                    .Gap(Theme.WideGap)
                    .Grow()
            )
            .Gap(36);
}
