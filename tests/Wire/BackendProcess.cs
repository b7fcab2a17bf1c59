/*
 * Runs the local backend under the dotnet host as a separate process, so that a test can end it
 * abruptly and look at what remains. StartAsync is the only way to get an instance and returns
 * once the process has printed its address. The calls to it then use that address and the shared
 * key.
 */
using System.Diagnostics;
using VexoGame.LocalBackend;

namespace VexoGame.Tests.Wire;

/// <summary>The backend as a process of its own, which can be killed.</summary>
sealed class BackendProcess : IDisposable
{
    /// <summary>
    /// This must match the start of the line the backend prints. With another text, StartAsync
    /// would read on until the process closes its output.
    /// </summary>
    const string Greeting = "Ready at ";
    const string ApiKey = "00112233445566778899aabbccddeeff";

    readonly Process _process;

    BackendProcess(Process process) => _process = process;

    public string Address { get; private set; } = "";

    public static async Task<BackendProcess> StartAsync(string folder)
    {
        string[] arguments = [typeof(Backend).Assembly.Location, folder, "0", ApiKey];
        var process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        // The rest of the greeting line is the address. A null line means the output has ended, so
        // the loop stops and the exception follows.
        while (await process.StandardOutput.ReadLineAsync() is { } line)
            if (line.StartsWith(Greeting, StringComparison.Ordinal))
                return new BackendProcess(process) { Address = line[Greeting.Length..] };
        throw new InvalidOperationException("The backend ended before it was ready.");
    }

    public void Dispose()
    {
        _process.Kill();
        _process.WaitForExit();
        _process.Dispose();
    }

    /// <summary>What it answers to somebody who shows the key and has not signed in.</summary>
    public async Task<string> GetAsync(string path)
    {
        using var http = new HttpClient { DefaultRequestHeaders = { { "X-Orvix-API-Key", ApiKey } } };
        return await http.GetStringAsync(Address + path);
    }

    public async Task<WireCaller> SignInAsync(string device)
    {
        var caller = new WireCaller(Address, ApiKey);
        await caller.SignInAsync(device);
        return caller;
    }

    public async Task KillInAsync(int milliseconds)
    {
        await Task.Delay(milliseconds);
        _process.Kill();
        // Waiting here means the process is gone when the caller goes on, for example to start
        // another on the same folder.
        await _process.WaitForExitAsync();
    }
}
