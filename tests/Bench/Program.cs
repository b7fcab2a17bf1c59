using System.Diagnostics;
using MessagePack;
using PellamGames.Orvix.Util;

// The packed format beside a well-known one, on the same maps. Run it alone, and in Release:
// dotnet run -c Release --project tests/Bench
var profile = Profile();
byte[] packed = BinaryPacker.encode(profile);
byte[] other = MessagePackSerializer.Serialize<object>(profile);

Console.WriteLine($"a profile: {packed.Length} bytes packed, {other.Length} in MessagePack");
Console.WriteLine($"{"microseconds", -14}{"packed", 10}{"MessagePack", 14}");
Print("encode", () => BinaryPacker.encode(profile), () => MessagePackSerializer.Serialize<object>(profile));
Print("decode", () => BinaryPacker.decode(packed), () => MessagePackSerializer.Deserialize<object>(other));

static void Print(string name, Func<object?> ours, Func<object?> theirs)
{
    // In turns, so that whatever else the machine does falls on both.
    double[][] times = [new double[40], new double[40]];
    for (int round = 0; round < 40; round++)
    {
        times[0][round] = Measure(ours);
        times[1][round] = Measure(theirs);
    }
    Console.WriteLine($"{name, -14}{times[0].Order().ElementAt(5), 10:0.0}{times[1].Order().ElementAt(5), 14:0.0}");
}

static double Measure(Func<object?> work)
{
    const int calls = 500;
    long begin = Stopwatch.GetTimestamp();
    for (int i = 0; i < calls; i++)
        work();
    return Stopwatch.GetElapsedTime(begin).TotalMicroseconds / calls;
}

// A player some weeks into the game: 24 wrestlers, 60 battles, and what the game keeps of its own.
static Dictionary<object, object?> Profile() =>
    new()
    {
        ["id"] = "65a000000000000000000001",
        ["created_at"] = new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc),
        ["data"] = new Dictionary<object, object?> { ["avatarId"] = "rook_portrait", ["lastViewedCampaign"] = "docks" },
        ["server_data"] = new Dictionary<object, object?>
        {
            ["level"] = 17L,
            ["levelXP"] = 45_210L,
            ["iap"] = new Dictionary<object, object?> { ["lifetimeValueUSD"] = 4.99 },
            ["battles"] = Enumerable
                .Range(0, 60)
                .ToDictionary<int, object, object?>(
                    battle => $"docks_{battle}",
                    battle => new Dictionary<object, object?>
                    {
                        ["status"] = "WIN",
                        ["winCount"] = (long)battle,
                        ["rating"] = new Dictionary<object, object?> { ["value"] = 3L, ["won"] = true },
                    }
                ),
        },
        ["wrestlers"] = Enumerable
            .Range(0, 24)
            .Select(
                object? (wrestler) =>
                    new Dictionary<object, object?>
                    {
                        ["item_slug"] = $"wrestler_{wrestler}",
                        ["level"] = wrestler * 40L,
                        ["moves"] = new List<object?> { "bodyslam", "piledriver", "café crusher" },
                    }
            )
            .ToList(),
    };
