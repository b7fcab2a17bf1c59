using System.Diagnostics;
using PellamGames.Orvix.Runners;
using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.Config;
using VexoGame.LocalBackend;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Content;
using VexoGame.Rules.Sheets;
using VexoGame.Services;

namespace VexoGame.Commands;

/// <summary>What a game action costs: the request itself, and everything that the game reads anew after it.</summary>
static class BenchActions
{
    const int WarmUp = 50;
    const int Actions = 300;

    public static async Task<int> Run(string[] args)
    {
        string folder = Directory.CreateTempSubdirectory("ruckus-").FullName;
        var document = ContentCompiler.Compile(ContentFolder.Path, DateTime.UtcNow).Document;
        var begin = Stopwatch.StartNew();
        await using (var backend = await Backend.StartAsync(folder, document, new() { AllowsDebugging = true }))
        {
            using (var http = new HttpClient())
                await http.GetAsync(backend.Address);
            Console.WriteLine($"The backend answers {begin.ElapsedMilliseconds} ms after its start.");
            Console.WriteLine($"{"milliseconds", -36}{"best", 8}{"median", 8}{"worst", 8}");
            double[] times = OnGameThread(() => Measure(backend, document));
            Console.WriteLine(
                $"{"buy something and refresh", -36}{times[0], 8:0.0}{times[times.Length / 2], 8:0.0}{times[^1], 8:0.0}"
            );
        }
        Directory.Delete(folder, recursive: true);
        return Command.Success;
    }

    static async Task<double[]> Measure(Backend backend, JsonMap document)
    {
        var config = new OrvixConfig
        {
            EnvName = "bench",
            GameDataSlug = "latest",
            URL = backend.Address,
            API = backend.ApiKey,
            ProfileHeader = "X-Profile-Type",
            ProfileType = "Default_Profile_QA",
        };
        var orvix = new OrvixSDK(config, new DeviceInfo("", "bench"));
        orvix.Initialize();
        await orvix.Connect();
        var game = GameData.Build(document, new FixedClock(DateTime.UtcNow), new English());
        var user = new User(orvix, game);
        await user.InitializeAsync();

        double[] times = new double[Actions];
        for (int i = -WarmUp; i < Actions; i++)
        {
            long began = Stopwatch.GetTimestamp();
            await orvix.StoreServices.Purchase("tapes_0");
            await user.WaitForUpdate();
            if (i >= 0)
                times[i] = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        }
        orvix.Disconnect();
        Array.Sort(times);
        return times;
    }

    /// <summary>Runs work whose continuations come back to this thread, as the game's do.</summary>
    static T OnGameThread<T>(Func<Task<T>> work)
    {
        using var runner = new STASynchronizationContextRunner();
        runner.SetContext();
        var running = work();
        while (!running.IsCompleted)
        {
            runner.Update();
            Thread.Yield();
        }
        return running.GetAwaiter().GetResult();
    }
}
