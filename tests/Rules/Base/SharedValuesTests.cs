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
    [InlineData("2.5", 2L, 2.5f)]
    [InlineData("3.5", 4L, 3.5f)]
    [InlineData("\" -7 \"", -7L, -7f)]
    [InlineData("true", 1L, 0f)]
    [InlineData("0.125", 0L, 0.12f)]
    public void Numbers_are_read_whatever_they_are_written_as(string json, long whole, float fraction)
    {
        var map = Json.DecodeMap($$"""{ "value": {{json}} }""");
        JsonHelpers.TryGetValueFromJson(map, "value", out long asWhole);
        JsonHelpers.TryGetValueFromJson(map, "value", out float asFraction);
        Assert.Equal((whole, fraction), (asWhole, asFraction));
    }

    [Fact]
    public void Numbers_are_written_as_numbers_whatever_their_size() =>
        Assert.Equal("[5,5,1.5]", Json.Encode(new object[] { (byte)5, 5u, 1.5m }));

    [Theory]
    [InlineData("2026-03-14T15:09:26.5Z", true)]
    [InlineData("2026-03-14T17:09:26+02:00", true)]
    [InlineData("soon", false)]
    public void Dates_are_read_as_UTC_in_whole_seconds(string text, bool isDate)
    {
        var read = JsonHelpers.TryGetValueFromJson(new() { ["value"] = text }, "value", out DateTime moment);
        Assert.Equal((isDate, isDate ? new DateTime(2026, 3, 14, 15, 9, 26) : default), (read, moment));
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
