using VexoGame.Base;
using VexoGame.LocalBackend;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Content;

int port = 0;
if (args is not [var dataFolder, .. var rest] || rest is [var wanted, ..] && !int.TryParse(wanted, out port))
{
    Console.WriteLine("Usage: ruckus-backend DATA_FOLDER [PORT [API_KEY]]");
    return 1;
}
var options = new BackendOptions { Port = port };
if (rest is [_, var key, ..])
    options = options with { ApiKey = key };

Logger.Threshold = Logger.LogLevel.Warning;
Logger.Setup();
try
{
    await using var backend = await Backend.StartAsync(dataFolder, options);
    Console.WriteLine($"Ready at {backend.Address}");
    var stop = new TaskCompletionSource();
    Console.CancelKeyPress += (_, press) =>
    {
        press.Cancel = true;
        stop.TrySetResult();
    };
    await stop.Task;
    return 0;
}
catch (Exception fault) when (fault is SaveException or DamagedGameException)
{
    await Console.Error.WriteLineAsync(fault.Message);
    return 1;
}
finally
{
    Logger.Clean();
}
