using PellamGames.Orvix.Transports;
using VexoGame.Services;

namespace VexoGame.Tests.Wire;

/// <summary>The game's services in a program that has no window.</summary>
public sealed class ToolTests
{
    [Fact]
    public async Task Tool_reaches_the_backend_from_any_thread()
    {
        await using var host = await TestBackend.StartAsync();
        var keys = new Dictionary<string, string> { ["qa"] = host.Backend.ApiKey };
        var connection = new OrvixConnection(host.Backend.Address, keys);

        await Task.Run(() => connection.Connect("qa", "tool"));

        var badges = await connection.Orvix.DoRequest("/ssc/invoke/alert-badges-v2", "AlertBadges", RequestMethod.Get);
        Assert.True(badges.Succeeded);
        connection.Disconnect();
    }
}
