using System.Diagnostics;
using System.Text;
using System.Text.Json;
using VexoGame.Base;
using VexoGame.Rules;
using VexoGame.Rules.Content;
using VexoGame.Rules.Sheets;

namespace VexoGame.Commands;

/// <summary>What the game data costs at the start, beside merely reading its JSON.</summary>
static class BenchDocument
{
    const int Rounds = 20;

    public static string Measure()
    {
        var now = DateTime.UtcNow;
        byte[] file = Encoding.UTF8.GetBytes(Json.Encode(ContentCompiler.Compile(ContentFolder.Path, now).Document));
        double all = Median(() => GameData.Build(Json.DecodeMap(file), new FixedClock(now), new English()));
        double json = Median(() => JsonDocument.Parse(file).Dispose());
        return $"the game data, {file.Length >> 10} KB: {all:0.0} ms to tables, {json:0.0} ms as bare JSON";
    }

    static double Median(Action work)
    {
        double[] times = new double[Rounds];
        for (int i = 0; i < Rounds; i++)
        {
            long begin = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        }
        return times.Order().ElementAt(Rounds / 2);
    }
}
