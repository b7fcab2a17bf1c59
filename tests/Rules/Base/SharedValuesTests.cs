using System.Globalization;
using VexoGame.Base;

namespace VexoGame.Tests.Rules.Base;

public class SharedValuesTests
{
    [Theory]
    [InlineData(999, "999")]
    [InlineData(-1500, "-1,500")]
    [InlineData(1_050, "1K")]
    [InlineData(1_999, "1.9K")]
    [InlineData(999_999, "999.9K")]
    [InlineData(12_345_678, "12.3M")]
    [InlineData(999_999_999, "999.9M")]
    [InlineData(1_234_567_890_000, "1,234.5B")]
    public void Large_numbers_are_cut_short_and_never_rounded_up(long value, string text)
    {
        CultureInfo.CurrentCulture = new CultureInfo("en-US");
        Assert.Equal(text, NumberUtils.FormatLarge(value));
    }

    [Theory]
    [InlineData("1af", 0x11, 0xAA, 0xFF, 255)]
    [InlineData("#102030", 0x10, 0x20, 0x30, 255)]
    [InlineData("10203040", 0x10, 0x20, 0x30, 0x40)]
    [InlineData("red!", 255, 255, 255, 255)]
    public void Colours_are_read_from_hex_digits(string hex, byte r, byte g, byte b, byte a) =>
        Assert.Equal(new Rgba(r, g, b, a), Utils.GetRGBFromHex(hex));

    [Fact]
    public void A_variable_tells_only_of_changes_unless_forced()
    {
        var variable = new BaseVariable<int>(1);
        var heard = new List<(int, int)>();
        variable.OnChanged += (old, now) => heard.Add((old, now));
        variable.SetValue(1);
        variable.SetValue(2);
        variable.SetValue(2, forceChange: true);
        Assert.Equal([(1, 2), (2, 2)], heard);
    }
}
