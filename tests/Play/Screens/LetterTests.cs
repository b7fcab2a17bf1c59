using VexoGame.Base;
using VexoGame.Gallery;
using VexoGame.Player.Inbox;
using VexoGame.Rules;
using VexoGame.Screens.Mail;

namespace VexoGame.Tests.Play.Screens;

public sealed class LetterTests
{
    [Fact]
    public void List_shows_how_a_letter_begins_even_if_that_is_one_long_address()
    {
        string address = "https://ruckus.example/" + new string('x', 200);

        Assert.Equal("Short and sweet.", InboxCard.Beginning("Short\nand sweet."));
        Assert.Equal("See the pattern.", InboxCard.Beginning("See [the pattern](https://ruckus.example/wool)."));
        Assert.EndsWith("word ...", InboxCard.Beginning(string.Concat(Enumerable.Repeat("word ", 40))));
        Assert.StartsWith(InboxCard.Beginning(address).Replace(" ...", ""), address);
    }

    [Fact]
    public void A_letter_outlives_its_words_and_a_part_of_its_gift()
    {
        using var game = TestGame.Start();
        game.Change(player =>
        {
            var letter = player.Messages[0].Data;
            ((Dictionary<object, object?>)letter["title"]!)["text"] = "letter/forgotten/title";
            var gift = (List<object?>)letter["rewardsPreview"]!;
            ((Dictionary<object, object?>)gift[0]!)["item_slug"] = "forgotten";
        });

        game.TapTo("OpenInboxScreen", EScreenNames.InboxScreen);
        game.TapTo("Letter_Anoldletter", EScreenNames.InboxScreenDetail);

        Assert.True(game.Shows("Reward_Coins"));
        Assert.False(game.Shows("Reward_"));
    }

    [Theory]
    [InlineData("""{ "data": { "useLocalizationId": true }, "actions": [] }""", false, false, null)]
    [InlineData(
        """{ "data": { "useLocalizationId": true, "localizationId": "a" }, "actions": [{}] }""",
        true,
        true,
        null
    )]
    [InlineData("""{ "server_data": { "experimentData": { "name": "B" } } }""", false, false, null)]
    [InlineData(
        """{ "server_data": { "useExperimentation": false, "experimentData": { "name": "B" } } }""",
        false,
        false,
        "B"
    )]
    public void A_note_on_a_letter_counts_only_when_it_is_complete(
        string json,
        bool hasId,
        bool acts,
        string? experiment
    )
    {
        var letter = new InboxMessageContainer(Json.DecodeMap(json), new SampleHost().GameData);

        Assert.Equal(hasId, letter.InboxMessagesDataContainer.UseLocalizationId);
        Assert.Equal(acts, letter.HasActionsStuff);
        Assert.Equal(experiment, letter.InboxMessagesServerDataContainer.ExperimentData.Name);
    }
}
