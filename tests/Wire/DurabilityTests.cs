using Microsoft.Data.Sqlite;
using VexoGame.Base;
using VexoGame.LocalBackend;
using VexoGame.LocalBackend.Storage;

namespace VexoGame.Tests.Wire;

public sealed class DurabilityTests
{
    const string Device = "device";

    [Fact]
    public async Task Backend_alone_tells_the_game_its_settings()
    {
        using var folder = new TemporaryFolder();
        using var backend = await BackendProcess.StartAsync(folder.Path);

        var settings = Json.DecodeMap(await backend.GetAsync("/remote-config/any"));

        Assert.Equal(backend.Address, settings["orvix-url"]);
        Assert.NotEqual("", settings["envName"]);
    }

    [Fact]
    public async Task Backend_killed_in_the_middle_of_purchases_loses_and_repeats_none()
    {
        using var folder = await WithRichPlayerAsync();
        var moments = new Random(1);
        int price = TestBackend.Game.Stores.GetStoreByStoreId("tapes")!.StoreDetails[0].Cost;
        long? coinsAtFirst = null;
        long answered = 0;
        for (int life = 0; life < 12; life++)
        {
            using var backend = await BackendProcess.StartAsync(folder.Path);
            var player = await backend.SignInAsync(Device);
            var held = await Ledger.OpenAsync(player);
            coinsAtFirst ??= held["Coins"];
            long bought = held["move_tape"] / 5;
            Assert.Equal(coinsAtFirst - bought * price, held["Coins"]);
            // The last purchase of a life may have been stored before its answer got out.
            Assert.InRange(bought, answered, answered + 1);

            answered = bought;
            Task? end = null;
            try
            {
                for (; ; answered++)
                {
                    await player.PlayAsync("custom-purchase", new { containerId = "tapes_0" });
                    end ??= backend.KillInAsync(moments.Next(5, 60)); // however slow the machine is
                }
            }
            catch (HttpRequestException)
            {
                await end!;
            }
        }
        Assert.True(answered >= 12, $"Only {answered} purchases were made.");
    }

    [Fact]
    public async Task Two_games_on_one_save_never_wait_for_each_other_in_vain()
    {
        using var folder = await WithRichPlayerAsync();
        using var first = await BackendProcess.StartAsync(folder.Path);
        using var second = await BackendProcess.StartAsync(folder.Path);
        var one = await first.SignInAsync(Device);
        var other = await second.SignInAsync(Device);
        long before = (await Ledger.OpenAsync(one))["move_tape"];

        await Task.WhenAll(BuyAsync(one), BuyAsync(other));

        Assert.Equal(before + 2 * 20 * 5, (await Ledger.OpenAsync(one))["move_tape"]);

        static async Task BuyAsync(WireCaller player)
        {
            for (int i = 0; i < 20; i++)
                await player.PlayAsync("custom-purchase", new { containerId = "tapes_0" });
        }
    }

    [Theory]
    [InlineData("/proc", SaveTrouble.Full)] // never has a byte to spare
    [InlineData(".", SaveTrouble.Locked)]
    public void Failed_write_is_put_down_to_a_full_disk_where_there_is_no_room(string folder, SaveTrouble trouble)
    {
        Assert.SkipUnless(Directory.Exists(folder), "This system has no such folder.");
        var fault = new SqliteException("disk I/O error", SQLitePCL.raw.SQLITE_IOERR);
        Assert.Equal(trouble, SaveException.From(fault, folder)!.Trouble);
    }

    /// <summary>A backend that runs alone makes nobody rich.</summary>
    static async Task<TemporaryFolder> WithRichPlayerAsync()
    {
        var folder = new TemporaryFolder();
        await using var backend = await Backend.StartAsync(folder.Path, new BackendOptions { AllowsDebugging = true });
        await new WireCaller(backend.Address, backend.ApiKey) { ProfileType = "Default_Profile_QA" }.SignInAsync(
            Device
        );
        return folder;
    }
}
