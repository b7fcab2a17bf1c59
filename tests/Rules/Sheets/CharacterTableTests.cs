namespace VexoGame.Tests.Rules.Sheets;

public class CharacterTableTests
{
    [Theory]
    [InlineData("1 2 3 4a 5a", 3, 5, 5)]
    [InlineData("1 2 3 5a 4a 6a", 3, 5, 5)]
    [InlineData("1 3 4a 2 5a", 3, 4, 4)]
    [InlineData("1 2", 2, null, 2)]
    public void Ranks_form_a_ladder(string ladder, int common, int? ascended, int count)
    {
        var rows = ladder
            .Split(' ')
            .Select(rank =>
                $$""" "{{rank}}": {"id": "{{rank.TrimEnd('a')}}", "condition": "{{(rank[^1] == 'a' ? "Ascended" : "")}}"} """
            );
        var characters = Documents.Read($$""" "characterRank": { {{string.Join(",", rows)}} } """).Characters;
        Assert.Equal(common, characters.CommonMaxRank!.Id);
        Assert.Equal(ascended, characters.AscendedMaxRank?.Id);
        Assert.Equal(count, characters.Ranks.Count);
    }

    [Fact]
    public void Experience_reaches_the_last_level_it_pays_for()
    {
        var characters = Documents
            .Read(
                """
                "characterLevelXP": {"1": {"id": "1"}, "2": {"id": "2", "xp": 100}, "3": {"id": "3", "xp": 250}}
                """
            )
            .Characters;
        Assert.Equal([1, 1, 2, 3, 3], new[] { 0, 99, 100, 250, 999 }.Select(characters.GetCharacterLevel));
    }

    [Theory]
    [InlineData("slot2", 3, "B")]
    [InlineData("slot2", 2, "A")]
    [InlineData("slot1", 1, "")]
    public void Shown_gear_falls_back_to_the_slots_first(string slot, int tier, string item)
    {
        var characters = Documents
            .Read(
                """
                "characterGearOverride": {"o": {"characterGearOverrideDetail": [
                    {"gearSlot": 2, "gearTier": 1, "itemGearId": "A"}, {"gearSlot": 2, "gearTier": 3, "itemGearId": "B"}]}}
                """
            )
            .Characters;
        Assert.Equal(item, characters.GetCharacterGearOverrideData("o", slot, tier));
    }

    [Fact]
    public void A_wrestler_stands_on_its_texts_tags_and_stats()
    {
        var data = Documents.Read(
            """
            "localization": {"dora_n": {"id": "dora_n", "en": "Dockside Dora"}},
            "characterTag": {"harbor": {"id": "harbor"}},
            "characterProgressionBase": {"b": {"id": "b", "health": 1500, "critDamage": 1.5, "characterTemplateCompliance": []}},
            "character": {"dora": {"id": "dora", "rarity": "rare", "gender": "female", "affinity": "AFFINITY1",
                "nameLocalizationId": "dora_n", "uiColor": "FF000080", "characterTagIds": ["harbor", "lost"],
                "characterProgressionBaseId": "b"}}
            """
        );
        var dora = data.Characters.GetWrestler("dora")!;
        Assert.Equal("Dockside Dora", dora.Name);
        Assert.Equal("dora_FullBody", dora.BigAssetId);
        Assert.Equal((255, 0, 128), (dora.UIColor.R, dora.UIColor.G, dora.UIColor.A));
        Assert.Equal("harbor", Assert.Single(dora.Tags).Id);
        Assert.Equal(1650, dora.ProgressionData.AmplifiedBaseStats.Health);
    }
}
