/*
 * Pins down how Row turns JSON cells into typed values, including rounding, fallbacks and bad
 * input. Cells builds a row straight from a JSON object, so no sheet has to exist. A row remembers
 * a fault, which makes the order of reads matter.
 */
using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Rules.Sheets;

public class RowTests
{
    static Row Cells(string cells) => new(Documents.Read(""), "sheet", "row", Json.DecodeMap(cells));

    /// <summary>
    /// Halves go to the even neighbour, 2.5 to 2 and 3.5 to 4. The fallback 5 serves only an absent
    /// cell; a null gives 0.
    /// </summary>
    [Theory]
    [InlineData("""{"n": 2.5}""", 2)]
    [InlineData("""{"n": 3.5}""", 4)]
    [InlineData("""{"n": "7"}""", 7)]
    [InlineData("""{"n": null}""", 0)]
    [InlineData("{}", 5)]
    public void Whole_numbers(string cells, int expected) => Assert.Equal(expected, Cells(cells).Int("n", 5));

    /// <summary>
    /// Unreadable text gives 0 and not the fallback 9.
    /// </summary>
    [Theory]
    [InlineData("""{"n": 0.125}""", 0.12f)]
    [InlineData("""{"n": 0.135}""", 0.14f)]
    [InlineData("""{"n": "1.5"}""", 1.5f)]
    [InlineData("""{"n": "much"}""", 0)]
    public void Fractions_have_two_decimals(string cells, float expected) =>
        Assert.Equal(expected, Cells(cells).Float("n", 9));

    [Fact]
    public void Dates_are_seconds_as_text_and_may_be_unset()
    {
        var row = Cells("""{"zero": "0", "empty": ""}""");
        Assert.Equal(DateTime.UnixEpoch, row.Date("zero"));
        Assert.Equal(default, row.Date("empty"));
        Assert.Equal(default, row.Date("absent"));
    }

    /// <summary>
    /// A bad cell still yields a usable value, not null, and leaves a Fault naming sheet, row and
    /// cell. After that, "later" reads as 0 though it holds 3, so x must be read first.
    /// </summary>
    [Theory]
    [InlineData("""5""", "text")]
    [InlineData(""" "true" """, "bool")]
    [InlineData(""" "2.5" """, "int")]
    [InlineData(""" "soon" """, "date")]
    [InlineData(""" "no day" """, "enum")]
    [InlineData("""{}""", "list")]
    [InlineData("""[1]""", "rows")]
    [InlineData("null", "rows")]
    public void A_bad_cell_is_named_and_ends_the_reading(string cell, string kind)
    {
        var row = Cells($$"""{"x": {{cell}}, "later": 3}""");
        object? value = kind switch
        {
            "text" => row.Text("x"),
            "bool" => row.Bool("x"),
            "int" => row.Int("x"),
            "date" => row.Date("x"),
            "enum" => row.StrictEnum<DayOfWeek>("x"),
            "list" => row.Texts("x"),
            _ => row.Details("x", detail => detail),
        };
        Assert.NotNull(value);
        Assert.StartsWith("sheet / row / x", row.Fault!.ToString());
        Assert.Equal(0, row.Int("later"));
    }
}
