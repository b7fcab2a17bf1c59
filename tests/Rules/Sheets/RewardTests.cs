/*
 * Checks what a player sees of rewards and prices: the tile for one reward, the tiles for a
 * granted batch, the amounts in a pack line and the price of a store offer. The tile tests share
 * Items, where an itemReward row names a kind and its id leads to the row of the thing itself.
 * Pack and store tests bring their own sheets, and the price test asks a Player for its balance.
 */
using VexoGame.Base;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Rules.Sheets;

public class RewardTests
{
    /// <summary>
    /// The keys and ids differ on purpose in places: "dora_Shard" must lead to the character
    /// "dora", the battle pass has the key "Free" but the id "free", and "lost" has no currency
    /// row. "Currency_Reward" must be taken as a currency despite its underscore.
    /// </summary>
    const string Items = """
        "currency": {"Coins": {"id": "Coins", "smallAssetsId": "coin"}},
        "itemGear": {"hat": {"id": "hat"}},
        "characterProgressionBase": {"b": {"characterTemplateCompliance": []}},
        "character": {"dora": {"id": "dora", "rarity": "EPIC", "gender": "FEMALE", "affinity": "AFFINITY2",
            "portraitAssetsId": "dora_face", "characterProgressionBaseId": "b"}},
        "itemReward": {
            "Coins": {"id": "Coins", "rewardItemType": "Currency_Reward"},
            "hat": {"id": "hat", "rewardItemType": "GearItemReward"},
            "dora_Shard": {"id": "dora_Shard", "rewardItemType": "CharacterShardReward"},
            "Free_BattlePass_Ticket": {"id": "Free_BattlePass_Ticket", "rewardItemType": "BattlePassTicket"},
            "lost": {"id": "lost", "rewardItemType": "CurrencyReward"}},
        "battlePassType": {"Free": {"id": "free", "includedRewards": ["free"]}}
        """;

    /// <summary>
    /// The numbers 2 and 5 passed to CreateDetails are the range that shows when the amount is "0".
    /// An amount that is no number shows as 1, and 1500 is shortened to 1.5K. The shard takes
    /// portrait, template and rarity from its character, and the ticket's icon is built with the
    /// pass's id, hence the small "free".
    /// </summary>
    [Theory]
    [InlineData("Coins", "1500", "coin", "Reward_Item_Generic", "1.5K")]
    [InlineData("Coins", "0", "coin", "Reward_Item_Generic", "2 - 5")]
    [InlineData("Coins", "many", "coin", "Reward_Item_Generic", "1")]
    [InlineData("hat", "1", "icon_gear", "Reward_Item_Generic", "1")]
    [InlineData("dora_Shard", "3", "dora_face", "Reward_Item_Character", "3")]
    [InlineData("Free_BattlePass_Ticket", "1", "Reward_Icon_free_BattlePass_Ticket", "Reward_Item_Generic", "1")]
    [InlineData("lost", "1", "", "Reward_Item_Generic", "1")]
    public void A_reward_shows_as_a_tile(string id, string amount, string icon, string template, string shown)
    {
        var game = Documents.Read(Items);
        var tile = game.CreateDetails(game.ItemRewardGameData.GetByIdItemRewardDefinition(id), amount, 2, 5);
        Assert.Equal((icon, template, shown), (tile.IconImageAddress, tile.ItemPrefabAddress, tile.Amount));
        Assert.Equal(id == "dora_Shard" ? ERarity.EPIC : ERarity.COMMON, tile.Rarity);
    }

    [Fact]
    public void Granted_items_come_in_one_tile_each()
    {
        var tiles = Documents
            .Read(Items)
            .GenerateRewards(
                Json.DecodeMap(
                    """
                    {"rolled_items": [
                        {"properties": {"item_slug": "Coins", "amount_type": "fixed_amount", "item_amount": 2}, "attributes": {}},
                        {"properties": {"item_slug": "hat", "item_amount": 9}, "attributes": {"item_amount": 0}},
                        {"properties": {"item_slug": "Coins", "item_amount": 9}, "attributes": {"item_amount": 3}}]}
                    """
                )
            );
        // The first Coins entry is a fixed amount, so its property 2 counts. The last one is not,
        // so its attribute 3 counts and the property 9 does not: 2 + 3 = 5 in one tile, at the
        // place where Coins first came. The hat's attribute of 0 becomes 1.
        Assert.Equal([("Coins", 5), ("hat", 1)], tiles.Select(tile => (tile.ItemDataBase.ItemId, tile.AmountInt)));
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{"rolled_items": [{"properties": {}}]}""")]
    public void An_unreadable_grant_shows_nothing(string reply) =>
        Assert.Empty(Documents.Read(Items).GenerateRewards(Json.DecodeMap(reply)));

    /// <summary>
    /// Without "max" the line has the amount 3 and Max is -1. With both cells the amount is 0,
    /// which leaves the range to speak, and a max of 5 reads back as 4.
    /// </summary>
    [Theory]
    [InlineData(""" "min": 3 """, 3, -1)]
    [InlineData(""" "min": 1, "max": 5 """, 0, 4)]
    public void A_packs_line_is_an_amount_or_a_range(string cells, int amount, int max)
    {
        var packs = Documents
            .Read($$$""" "rewardPack": {"p": {"rewardPackDetail": [{ {{{cells}}} }]}} """)
            .RewardPackGameData;
        var line = Assert.Single(packs.GetRewardPackDetailsById("p"));
        Assert.Equal((amount, max), (line.Amount, line.Max));
    }

    /// <summary>
    /// The balance must exceed the alternate amount of 50, so exactly 50 still gives the first
    /// price. The offer is found as "s_0", the store's id and the position of its detail.
    /// </summary>
    [Fact]
    public void The_second_price_is_for_those_who_have_more_than_enough()
    {
        var offer = Documents
            .Read(
                """
                "store": {"s": {"id": "s", "storeDetail": [
                    {"costCurrencyId": "Gems", "amount": 5, "alternateCostCurrencyId": "Coins", "alternateAmount": 50}]}}
                """
            )
            .Stores.GetStoreBySlugId("s_0")!
            .GetCurrentDetail!;
        Assert.Equal("Gems", offer.GetPrice(new Player { Coins = 50 }).Id);
        Assert.Equal("Coins", offer.GetPrice(new Player { Coins = 51 }).Id);
    }
}
