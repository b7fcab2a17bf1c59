using VexoGame.Base;

namespace VexoGame.Tests.Wire;

public sealed class DurabilityTests
{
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
        using var folder = new TemporaryFolder();
        var moments = new Random(1);
        int price = TestBackend.Game.Stores.GetStoreByStoreId("tapes")!.StoreDetails[0].Cost;
        long? coinsAtFirst = null;
        long answered = 0;
        for (int life = 0; life < 12; life++)
        {
            using var backend = await BackendProcess.StartAsync(folder.Path);
            var player = await backend.SignInAsync("device", "Default_Profile_QA");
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
        using var folder = new TemporaryFolder();
        using var first = await BackendProcess.StartAsync(folder.Path);
        using var second = await BackendProcess.StartAsync(folder.Path);
        var one = await first.SignInAsync("device", "Default_Profile_QA");
        var other = await second.SignInAsync("device", "Default_Profile_QA");
        long before = (await Ledger.OpenAsync(one))["move_tape"];

        await Task.WhenAll(BuyAsync(one), BuyAsync(other));

        Assert.Equal(before + 2 * 20 * 5, (await Ledger.OpenAsync(one))["move_tape"]);

        static async Task BuyAsync(WireCaller player)
        {
            for (int i = 0; i < 20; i++)
                await player.PlayAsync("custom-purchase", new { containerId = "tapes_0" });
        }
    }
}
