using VexoGame.Base;
using VexoGame.LocalBackend;

namespace VexoGame.Tests.Wire;

public sealed class BackendTests
{
    [Fact]
    public async Task Device_signs_in_writes_its_data_and_finds_it_after_a_restart()
    {
        using var folder = new TemporaryFolder();
        string account;
        await using (var backend = await Backend.StartAsync(folder.Path, new JsonMap()))
        {
            var caller = new WireCaller(backend);
            account = (string)(await caller.SignInAsync("device")).At("account.id")!;
            object?[] operation = ["set", "data.ftue.step", 3];
            await caller.SendAsync("PUT", "/profiles/me?", new { operations = new[] { operation } });
        }
        await using (var backend = await Backend.StartAsync(folder.Path, new JsonMap()))
        {
            var reply = await new WireCaller(backend).SignInAsync("device");
            Assert.Equal(account, reply.At("account.id"));
            Assert.Equal(3L, reply.At("profile.data.ftue.step"));
        }
    }
}
