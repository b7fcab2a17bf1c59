using VexoGame.Screens.Mail;

namespace VexoGame.Tests.Play.Screens;

public sealed class LetterTests
{
    [Fact]
    public void List_shows_how_a_letter_begins_even_if_that_is_one_long_address()
    {
        string address = "https://ruckus.example/" + new string('x', 200);

        Assert.Equal("Short and sweet.", InboxCard.Beginning("Short\nand sweet."));
        Assert.EndsWith("word ...", InboxCard.Beginning(string.Concat(Enumerable.Repeat("word ", 40))));
        Assert.StartsWith(InboxCard.Beginning(address).Replace(" ...", ""), address);
    }
}
