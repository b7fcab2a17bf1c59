using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

public class PackedFormatTests
{
    static readonly (object? Value, string Hex)[] _golden =
    [
        (
            new List<object?> { null, true, 127, 128, -129, 40000, 1.5, "é", new byte[] { 10 }, Unix(1) },
            "500A0102107F12008012FF7F139C40213FF80000000000003002C3A933010A4000000001"
        ),
        (
            Map(("auth", Map(("UUID", "dev-1"), ("fail_on_missing", false)))),
            "6001300461757468600230045555494430056465762D31300F6661696C5F6F6E5F6D697373696E6703"
        ),
        (Map(("token", "t1"), ("in_queue", false)), "60023005746F6B656E300274313008696E5F717565756503"),
        (
            Map(
                ("_model_update", true),
                (
                    "operations",
                    new List<object?>
                    {
                        new List<object?> { "set", "data.avatarId", "av1" },
                    }
                )
            ),
            "6002300D5F6D6F64656C5F75706461746502300A6F7065726174696F6E73500150033003736574300D646174612E617661746172"
                + "49643003617631"
        ),
        (
            Map(("return_code", 200), ("body", Map(("success", true)))),
            "6002300B72657475726E5F636F64651200C83004626F6479600130077375636365737302"
        ),
        (
            Map(("code", 401), ("msg", "expired"), ("orvix_error", 10)),
            "60033004636F646512019130036D7367300765787069726564300B6F727669785F6572726F72100A"
        ),
        (Map(("time", new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc))), "6001300474696D65406955B900"),
        (new DateTime(1960, 1, 1, 0, 0, 0, DateTimeKind.Utc), "40ED300880"),
        (-40000, "14FFFF63C0"),
        (2147483648, "1580000000"),
        (4294967296, "160000000100000000"),
        (5ul, "170000000000000005"),
        ("", "3000"),
        (Map(), "6000"),
    ];

    [Fact]
    public void Golden_bytes_are_written_and_read()
    {
        foreach (var (value, hex) in _golden)
        {
            Assert.Equal(hex, Convert.ToHexString(BinaryPacker.encode(value)));
            Assert.Equivalent(Widen(value), BinaryPacker.decode(Convert.FromHexString(hex)), strict: true);
        }
    }

    [Theory]
    [InlineData(255, "30FF")]
    [InlineData(300, "31012C")]
    [InlineData(70000, "3200011170")]
    public void Lengths_take_the_shortest_form(int length, string head)
    {
        string text = new('x', length);
        byte[] bytes = BinaryPacker.encode(text);
        Assert.Equal(head, Convert.ToHexString(bytes.AsSpan(0, head.Length / 2)));
        Assert.Equal(text, BinaryPacker.decode(bytes));
    }

    [Fact]
    public void Backend_records_keep_their_parts()
    {
        var localize = new Localize("greeting", "Hello", new() { ["de"] = "Hallo" }, "Hallo");
        var compressed = new Compressed((CompressedFormat)7, new byte[] { 1, 2 });
        var controlled = new CalendarControlled(false, true);
        var read =
            (List<object?>)BinaryPacker.decode(BinaryPacker.encode(new object[] { localize, compressed, controlled }))!;
        Assert.Equivalent(new object[] { localize, compressed, controlled }, read, strict: true);
    }

    [Fact]
    public void Unknown_tags_and_absent_keys_are_passed_over()
    {
        Assert.Null(BinaryPacker.decode([0x04, 0x10, 0x05]));
        Assert.Null(BinaryPacker.decode([]));
        Assert.Empty(Assert.IsType<Dictionary<object, object?>>(BinaryPacker.decode([0x60, 0x01, 0x01, 0x10, 0x01])));
    }

    [Theory]
    [InlineData("12")]
    [InlineData("30056162")]
    [InlineData("327FFFFFFF")]
    [InlineData("32FFFFFFFF")]
    [InlineData("527FFFFFFF0101")]
    [InlineData("627FFFFFFF01010101")]
    [InlineData("52FFFFFFFF")]
    [InlineData("60023001610130016101")]
    public void Lying_lengths_and_repeated_keys_are_refused(string hex) =>
        Assert.Throws<InvalidDataException>(() => BinaryPacker.decode(Convert.FromHexString(hex)));

    [Fact]
    public void Endless_nesting_is_refused()
    {
        byte[] lists = new byte[2_000_000];
        for (int i = 0; i < lists.Length; i += 2)
            (lists[i], lists[i + 1]) = (0x50, 1);
        Assert.Throws<InvalidDataException>(() => BinaryPacker.decode(lists));
    }

    /// <summary>
    /// Whatever happens to real messages on the way, the reader answers with a value or a clear error.
    /// </summary>
    [Fact]
    public void Mutated_messages_give_a_value_or_a_clear_error()
    {
        var random = new Random(20260101);
        for (int round = 0; round < 100_000; round++)
        {
            byte[] message = Convert.FromHexString(_golden[round % _golden.Length].Hex);
            for (int change = random.Next(1, 4); change > 0; change--)
                message[random.Next(message.Length)] = (byte)random.Next(256);
            try
            {
                BinaryPacker.decode(message.AsSpan(0, random.Next(message.Length) + 1));
            }
            catch (InvalidDataException) { }
        }
    }

    [Fact]
    public void Values_without_a_wire_form_are_refused()
    {
        var stream = new MemoryStream();
        foreach (object value in new object[] { DayOfWeek.Friday, 1.5m, 'c', new object() })
            Assert.Equal(
                "unknown encode param",
                Assert.Throws<ArgumentException>(() => BinaryPacker.write(stream, new[] { 1, value })).Message
            );
        Assert.Equal(0, stream.Length);
        Assert.Throws<ArgumentException>(() => Model.ToBytes(new { id = Guid.Empty }));
    }

    static DateTime Unix(int seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    static Dictionary<string, object?> Map(params (string Key, object? Value)[] entries) =>
        entries.ToDictionary(entry => entry.Key, entry => entry.Value);

    /// <summary>The same value with the kinds that the reader gives.</summary>
    static object? Widen(object? value) =>
        value switch
        {
            int whole => (long)whole,
            List<object?> list => list.ConvertAll(Widen),
            Dictionary<string, object?> map => map.ToDictionary(
                entry => (object)entry.Key,
                entry => Widen(entry.Value)
            ),
            _ => value,
        };
}
