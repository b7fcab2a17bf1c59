using VexoGame.BattleScene;
using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Store.Chest;
using VexoGame.UI;

namespace VexoGame.Gallery;

public static class StoreSamples
{
    [Sample]
    public static Node ChestArrives() => Opening("lost_suitcase", ERarity.COMMON, ChestReward.Lands * 0.85f);

    [Sample]
    public static Node ChestRattles() => Opening("tour_trunk", ERarity.RARE, ChestReward.Strains - 0.2f);

    [Sample]
    public static Node ChestStrains() => Opening("headliner_case", ERarity.EPIC, ChestReward.Bursts - 0.1f);

    [Sample]
    public static Node ChestBursts() => Opening("vault_of_legends", ERarity.LEGENDARY, ChestReward.Bursts + 0.16f);

    [Sample]
    public static Node ChestIsOpen() => Opening("vault_of_legends", ERarity.LEGENDARY, ChestReward.Bursts + 1.2f);

    /// <summary>One moment of it.</summary>
    static Node Opening(string chestId, ERarity best, float moment)
    {
        var scene = new ChestScene(Troupe.Instance, chestId, (uint)Theme.Rarity(best) & 0xFFFFFF, "rook_bastion");
        const float frame = 1 / 60f;
        while (scene.Chest.Time < moment)
            scene.Step(frame);
        return new SceneView(scene);
    }
}
