using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Rules.Sheets;

public class BadRowTests
{
    /// <summary>The second of three rows has a text where a number belongs, or a number where a text does.</summary>
    [Theory]
    [InlineData("costProgression", """{"costProgressionDetail": [{"amount": @}]}""", "1", "\"ten\"", "")]
    [InlineData("underageThreshold", """{"id": "#", "threshold": @}""", "18", "\"no\"", "a")]
    [InlineData("rewardPack", """{"id": "#", "rewardPackDetail": @}""", "[]", "0", "a b c")]
    [InlineData("dailyLogin", """{"id": "#", "dailyLoginItemId": @}""", "\"days\"", "\"none\"", "a c")]
    [InlineData("unlockRequirement", """{"unlockRequirementDetail": [{"value": @}]}""", "1", "\"x\"", "a b c")]
    [InlineData("unlockRequirement", """{"unlockRequirementDetail": @}""", "[]", "0", "")]
    [InlineData("audioDefinition", """{"volume": 1, "id": @}""", "\"#\"", "5", "")]
    public void A_bad_row_costs_what_its_sheet_says(string sheet, string row, string good, string bad, string left)
    {
        var rows = "abc".Select(id => $"\"{id}\": {row.Replace("@", id == 'b' ? bad : good).Replace('#', id)}");
        var data = Documents.Read(
            $$$""" "dailyLoginItem": {"days": {"dailyLoginItemDetail": []}}, "{{{sheet}}}": {{{{string.Join(",", rows)}}}} """
        );
        IEnumerable<string> keys = sheet switch
        {
            "costProgression" => data.CostProgressionGameData.Entries.Keys,
            "underageThreshold" => data.UnderageThresholdGameData.Entries.Keys,
            "rewardPack" => data.RewardPackGameData.Entries.Keys,
            "dailyLogin" => data.DailyLoginGameData.Entries.Keys,
            "unlockRequirement" => data.UnlockRequirementGameData.Entries.Keys,
            _ => data.AudioGameData.AudioDefinitions.Keys,
        };
        Assert.Equal(left, string.Join(" ", keys));
    }

    [Theory]
    [InlineData(
        """ "itemGear": {"hat": {"id": "hat", "gearRecipe": [{"recipe": "felt"}, {"recipe": "felt"}]}} """,
        "itemGear / hat / gearRecipe"
    )]
    [InlineData(""" "itemChest": {"gold": {"gachaPool_id": "lost"}} """, "itemChest / gold / gachaPool_id")]
    [InlineData(""" "character": {"dora": {"id": "dora"}} """, "character / dora / rarity")]
    [InlineData(""" "characterLevelXP": {"1": {"id": "1"}, "01": {"id": "01"}} """, "characterLevelXP / 1 / id")]
    [InlineData(""" "store": {"s": {"storeDetail": [{}, {"pulls": "x"}]}} """, "store / s / storeDetail[1].pulls")]
    [InlineData(""" "localization": 5 """, "localization: ")]
    public void What_the_game_cannot_do_without_ends_the_build(string sheet, string place)
    {
        var error = Assert.Throws<SheetException>(() => Documents.Read(sheet));
        Assert.StartsWith(place, error.Message);
    }

    [Fact]
    public void A_missing_sheet_is_named_and_ends_the_build_only_if_the_game_needs_it()
    {
        var document = Documents.Parse("");
        Assert.Empty(Build().EnemyPackGameData.Entries);

        document.Remove("itemGear");
        Assert.Equal("itemGear", Assert.Throws<SheetNotFoundException>(Build).SheetName);

        GameData Build() => GameData.Build(document, Documents.Clock, new English());
    }

    [Fact]
    public void A_bad_constant_leaves_the_other_groups_alone()
    {
        var constants = Documents.Read(
            """
            "constants": {"a": {"id": "MinPSValue", "value": "few"}, "b": {"id": "MaxBattleRatings", "value": 5},
                "c": {"id": "NormalAffinity_Combo_Mult", "value": 1.5}, "d": {"id": "sound_bell", "value": "ding"}}
            """
        );
        Assert.Equal(10, constants.GameConstants.MIN_PS_VALUE);
        Assert.Equal(5, constants.GameConstants.MAX_BATTLE_RATINGS);
        Assert.Equal(2, constants.GameplayConstants.NORMAL_AFFINITY_COMBO_MULT);
        Assert.Equal("ding", constants.GameConstants.MATCH_BELL_ID);
        Assert.Equal(0.1f, constants.GameConstants.TOTAL_NFT_MULTIPLIERS_AVERAGE, 0.0001f);
    }

    [Fact]
    public void An_audit_names_everything_wrong_at_once()
    {
        var audit = SheetAudit.Run(
            Documents.Parse(
                """
                "localization": {"hat_n": {"id": "hat_n", "en": "Hat"}},
                "itemGear": {"hat": {"id": "cap", "rarity": "shiny", "nameSingularLocalizationId": "hat_n",
                    "descriptionLocalizationId": "hat_d", "craftAmount": "ten", "craftCurrencyId": "Gold", "colour": 1}},
                "stepReward": {"s": {"id": "s", "stepRewardDetail": [{"step": 1}, {"step": "x", "rewardPackId": "lost"}]}},
                "itemAvatar": {"a": {"id": "a", "assetsId": "face"}}
                """
            ),
            Documents.Clock,
            new English()
        );
        string[] expected =
        [
            "itemGear / hat",
            "itemGear / hat / rarity",
            "itemGear / hat / descriptionLocalizationId",
            "itemGear / hat / craftAmount",
            "itemGear / hat / craftCurrencyId",
            "itemGear / hat / colour",
            "stepReward / s / stepRewardDetail[1].step",
            "stepReward / s / stepRewardDetail[1].rewardPackId",
        ];
        var found = audit.Unread.Concat(audit.Faults).Select(fault => fault.ToString().Split(": ")[0]);
        Assert.Equal(expected.Order(), found.Where(place => place.Contains('/')).Order());
        Assert.Equal("face", Assert.Single(audit.Assets).Problem);
    }
}
