using VexoGame.Engine;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;
using static VexoGame.UI.WrestlerParts;

namespace VexoGame.Gallery;

public static class WrestlerSamples
{
    /// <summary>Those with the longest names.</summary>
    static WrestlerTemplate[] Some(int count) =>
        [
            .. UIHost
                .Current.GameData.Characters.Characters.Values.OrderByDescending(data => data.Name.Length)
                .Take(count)
                .Select(
                    (data, i) =>
                        new WrestlerTemplate(UIHost.Current.GameData, data, 3 + i * 5, 1 + i % 6, isNft: i == 4)
                ),
        ];

    [Sample]
    public static Node WrestlerCards()
    {
        var all = Some(12);
        ((SampleHost)UIHost.Current).Items[all[11].Data.ShardItem] = 99;
        return Grid(
            6,
            all.Select(
                (wrestler, i) =>
                    new WrestlerSelectableCard(wrestler, _ => Task.CompletedTask)
                    {
                        IsSelected = () => i == 1,
                        IsAvailable = () => i < 9,
                        HasNews = () => i == 2,
                        Unlock = i == 11 ? _ => Task.CompletedTask : null,
                    }.High(370)
            )
        );
    }

    /// <summary>What ascending has added to a wrestler.</summary>
    [Sample]
    public static Node Ascended()
    {
        var wrestler = Some(5)[4];
        return Row(
                new WrestlerInfo(() => wrestler).Size(560, 860),
                Column(
                        Enum.GetValues<EWrestlerProperty>()
                            .Select(property => new WrestlerPropertyUI(property, () => wrestler))
                    )
                    .Wide(480)
            )
            .Gap(40);
    }

    [Sample]
    public static Node WrestlerPanels()
    {
        var all = Some(3);
        all[0].SetInventoryId("owned");
        var grown = new WrestlerTemplate(UIHost.Current.GameData, all[0].Data, 9, 2);
        return Row(
                new WrestlerInfo(() => all[0]).Size(560, 860),
                Column(
                        Enum.GetValues<EWrestlerProperty>()
                            .Select(property => new WrestlerPropertyUI(property, () => all[0], () => grown))
                    )
                    .Wide(480),
                Column(
                        ShardProgress(() => all[0]),
                        ShardProgress(() => all[1]),
                        ShardProgress(() => new WrestlerTemplate(UIHost.Current.GameData, all[0].Data, 3, 6)),
                        Row(Enum.GetValues<AffinityPower>().Select(power => AffinityRelation(() => power, 60))),
                        Row(Enum.GetValues<EAffinityType>().Select(affinity => AffinityBadge(() => affinity, 60)))
                    )
                    .Gap(30)
                    .Wide(480)
            )
            .Gap(40);
    }
}
