using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.Tests.Play.Engine;

public sealed class TextTests : EngineTests
{
    Label ShowText(string text, float width = 1920, bool wraps = false) =>
        Show(
            new Label(text, Words)
            {
                Width = width,
                Wraps = wraps,
                AlignX = Side.Start,
                AlignY = Side.Start,
            }
        );

    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("<color=#FFC53D>tags</color> <#FF0000>take</color> <u>no</u> room<alpha=#00>", "tags take no room")]
    public void Tags_are_not_seen(string tagged, string same) =>
        Assert.Equal(ShowText(same).Box.Height, ShowText(tagged).Box.Height);

    [Theory]
    [InlineData(1920, "Certificate")]
    [InlineData(110, "Certifi-\ncate")]
    public void A_long_word_breaks_where_it_may(float width, string seen)
    {
        var label = ShowText("Certifi\u00ADcate", width, wraps: true);
        Assert.Equal(ShowText(seen).Box.Height, label.Box.Height);
    }

    [Fact]
    public void An_address_longer_than_a_line_goes_on_in_the_next()
    {
        string address = "https://" + new string('a', 90);
        float width = Words.Measure(address) / 2.5f;
        Assert.Equal(4 * Words.LineHeight, ShowText($"See {address}", width, wraps: true).Box.Height);
    }

    [Fact]
    public void A_link_is_found_under_the_finger()
    {
        var label = ShowText("See <link=\"rules\"><u>the rules</u></link> first");
        float before = Words.Measure("See ");
        Assert.Equal("rules", label.LinkAt(new(before + 20, 20)));
        Assert.Null(label.LinkAt(new(before - 20, 20)));
    }

    [Fact]
    public void Long_text_breaks_or_shrinks_but_is_never_cut()
    {
        const string text = "Win three fights in a row to open the gold chest";
        Assert.Equal(Words.LineHeight, ShowText(text, width: 300).Box.Height);
        Assert.True(ShowText(text, width: 300, wraps: true).Box.Height >= 3 * Words.LineHeight);

        Stage.Root.Clear();
        Show(
            new Label(text, Words)
            {
                Width = 300,
                Height = 50,
                Wraps = true,
                AlignX = Side.Middle,
                AlignY = Side.Middle,
            }
        );
        using var picture = Picture();
        Assert.All(
            from x in Enumerable.Range(800, 320)
            from y in (int[])[510, 570]
            select picture.GetPixel(x, y),
            colour => Assert.Equal(SKColors.Black, colour)
        );
    }
}
