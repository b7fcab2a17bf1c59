using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;
using VexoGame.Base;
using VexoGame.LocalBackend;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Content;

const string usage = $"""
    Usage: ruckus-backend FOLDER [PORT [KEY]]
      FOLDER  where the players are kept; made if it isn't there
      PORT    where it listens, on this machine only; if left out or 0, any that is free
      KEY     32 hex digits that every game has to show; if left out, those in {BackendOptions.KeyVariable}
    """;

if (args.Any(word => word is "help" or "--help" or "-h"))
{
    Console.WriteLine(usage);
    return 0;
}
ushort port = 0;
if (args is not [var folder, .. { Length: <= 2 } rest] || folder is "" or ['-', ..])
    return Refuse(usage);
if (rest is [var wanted, ..] && !ushort.TryParse(wanted, out port))
    return Refuse(usage);

string? key = rest is [_, var given] ? given : Environment.GetEnvironmentVariable(BackendOptions.KeyVariable);
if (string.IsNullOrEmpty(key))
    return Refuse($"No game could sign in without a key: give one after the port, or in {BackendOptions.KeyVariable}.");
if (key.Length != 32 || !key.All(char.IsAsciiHexDigit))
    return Refuse("The key has to be 32 hex digits; 'openssl rand -hex 16' makes one.");

Logger.Threshold = Logger.LogLevel.Warning;
Logger.Setup();
try
{
    await using var backend = await Backend.StartAsync(folder, new BackendOptions { Port = port, ApiKey = key });
    Logger.Print($"Ready at {backend.Address}");
    var stop = new TaskCompletionSource();
    Console.CancelKeyPress += (_, press) =>
    {
        press.Cancel = true;
        stop.TrySetResult();
    };
    await stop.Task;
    return 0;
}
catch (Exception fault) when (fault is SocketException or IOException { InnerException: AddressInUseException })
{
    return Refuse($"Port {port} is taken or reserved; choose another.");
}
catch (Exception fault) when (fault is SaveException or DamagedGameException)
{
    return Refuse(fault.Message);
}
finally
{
    Logger.Clean();
}

static int Refuse(string why)
{
    Console.Error.WriteLine(why);
    return 1;
}
