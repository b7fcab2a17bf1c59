using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Gallery;

public static class RewardSamples
{
    static GameData Game => UIHost.Current.GameData;

    /// <summary>One reward of each kind, and then of each rarity.</summary>
    internal static IReadOnlyList<RewardDetails> Some =>
        [
            .. Game
                .ItemRewardGameData.Entries.Values.DistinctBy(reward => (reward.RewardType, reward.Rarity))
                .Select((reward, i) => Game.CreateDetails(reward, $"{(i + 1) * 740}")),
        ];

    [Sample]
    public static Node Rewards() =>
        Column(
            Grid(10, Some.Take(20).Select((reward, i) => new RewardBaseUI(reward, i % 4 == 1 ? 12.5f : 0))),
            Row(Some.Take(14).Select((reward, i) => new RewardBaseUI(reward, 100f / (1 + i * i), width: 98))),
            Row(
                Game.GearData.GearsItems.Values.SelectMany(item => item.Entries.Values)
                    .DistinctBy(recipe => recipe.Recipe)
                    .Take(6)
                    .Select(recipe => new GearRecipeUI(recipe))
            )
        );

    [Sample]
    public static Node GearAndMoves()
    {
        var wrestler = new WrestlerTemplate(Game, Game.Characters.Characters.Values.First(), 12, 3);
        wrestler.GearsController.UpdateCraftedGears(1, [true, false, true]);
        var gear = wrestler.GearsController.GearProgress.Values.ToArray();
        return Row(
                Grid(
                        3,
                        gear.Select(
                            (slot, i) =>
                                new GearItemUI(() => i + 1, () => slot, i < 5 ? () => Task.CompletedTask : null)
                                {
                                    IsSelected = () => i == 2,
                                }
                        )
                    )
                    .Wide(440),
                AssetArt(() => gear[0].GetGenericIconPath, 66),
                Column(
                    wrestler
                        .MovesController.SpecialAndFinisher()
                        .Select(move => new MoveInfoUI(wrestler, move).Size(420, 108))
                ),
                new StarsController(5, (_, _) => { })
            )
            .Gap(60);
    }
}
