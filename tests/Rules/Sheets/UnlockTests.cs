/*
 * Checks when an unlock requirement counts as met for a player. Each case puts one condition into
 * a requirement row, next to a campaign of three chapters and one character. The same game data
 * then supplies the wrestler the player owns and decides through IsUnlocked.
 */
using VexoGame.Rules;

namespace VexoGame.Tests.Rules.Sheets;

public class UnlockTests
{
    /// <summary>
    /// The value is a minimum, so level 10 meets 10 and misses 11, and the type's letter case does
    /// not matter. A campaign condition needs no type. A condition that names an unknown campaign,
    /// or an affinity condition without a tag id, stays closed.
    /// </summary>
    [Theory]
    [InlineData(""" "requirementType": "playerLevelRequirement", "value": 10 """, true)]
    [InlineData(""" "requirementType": "PLAYERLEVELREQUIREMENT", "value": 11 """, false)]
    [InlineData(""" "campaignId": "c", "value": 3 """, true)]
    [InlineData(""" "campaignId": "c", "value": 4 """, false)]
    [InlineData(""" "campaignId": "lost", "value": 1 """, false)]
    [InlineData(
        """ "requirementType": "CHARACTERSOWNEDTAGREQUIREMENT", "characterTagId": "harbor", "value": 2 """,
        true
    )]
    [InlineData(
        """ "requirementType": "CHARACTERSOWNEDAFFINITYREQUIREMENT", "characterTagId": "AFFINITY2", "value": 2 """,
        true
    )]
    [InlineData(""" "requirementType": "CHARACTERSOWNEDAFFINITYREQUIREMENT", "value": 1 """, false)]
    [InlineData(""" "requirementType": "CompletePreviousLevel", "value": 0 """, true)]
    [InlineData(""" "requirementType": "CompletePreviousLevel", "value": 1 """, false)]
    public void Content_opens_when_a_count_is_reached(string condition, bool isOpen)
    {
        var game = Documents.Read(
            $$$"""
            "characterTag": {"harbor": {"id": "harbor"}, "AFFINITY2": {"id": "AFFINITY2"}},
            "characterProgressionBase": {"b": {"characterTemplateCompliance": []}},
            "character": {"dora": {"id": "dora", "rarity": "EPIC", "gender": "FEMALE", "affinity": "AFFINITY2",
                "characterTagIds": ["harbor"], "characterProgressionBaseId": "b"}},
            "campaign": {"c": {"id": "c", "campaignChapterId": "c"}},
            "campaignChapter": {"c": {"campaignChapterDetail": [{"chapter": "c1"}, {"chapter": "c2"}, {"chapter": "c3"}]}},
            "unlockRequirement": {"u": {"unlockRequirementDetail": [{ {{{condition}}} }]}}
            """
        );
        var dora = game.Characters.GetWrestler("dora")!;
        // Chapters c1 and c3 are done but not c2. A value of 3 is still met, so the chapter's
        // position matters and not how many are done. Owning dora twice counts as two.
        var player = new Player
        {
            Level = 10,
            Chapters = ["c1", "c3"],
            OwnedWrestlers = [dora, dora],
        };
        Assert.Equal(
            isOpen,
            game.IsUnlocked(game.UnlockRequirementGameData.GetByIdListUnlockRequirementDefinition("u"), player)
        );
    }
}
