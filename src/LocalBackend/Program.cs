using VexoGame.LocalBackend;
using VexoGame.Rules.Content;

if (args is not [var dataFolder, .. var rest])
{
    Console.WriteLine("Usage: ruckus-backend DATA_FOLDER [PORT [API_KEY]]");
    return 1;
}
var options = new BackendOptions();
if (rest is [var port, ..])
    options = options with { Port = int.Parse(port) };
if (rest is [_, var key, ..])
    options = options with { ApiKey = key };

var document = ContentCompiler.Compile(ContentFolder.Path, DateTime.UtcNow).Document;
await using var backend = await Backend.StartAsync(dataFolder, document, options);
Console.WriteLine($"Ready at {backend.Address}");
var stop = new TaskCompletionSource();
Console.CancelKeyPress += (_, press) =>
{
    press.Cancel = true;
    stop.TrySetResult();
};
await stop.Task;
return 0;
