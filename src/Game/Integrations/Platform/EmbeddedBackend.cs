using VexoGame.Base;
using VexoGame.LocalBackend;

namespace VexoGame.Integrations.Platform;

/// <summary>The backend in the game's own process. It starts while the window still opens.</summary>
public sealed class EmbeddedBackend : IAsyncDisposable
{
    readonly string _folder;
    readonly Func<BackendOptions> _options;
    Task<Backend> _running;

    public EmbeddedBackend(string folder, Func<BackendOptions>? options = null)
    {
        (_folder, _options) = (folder, options ?? (() => new BackendOptions()));
        Device = new DesktopIdentity(folder);
        _running = Task.Run(StartAsync);
    }

    /// <summary>Where it is. One that failed to start gets another chance.</summary>
    public async Task<BackendAddress> FindAsync()
    {
        if (_running.IsFaulted)
            _running = Task.Run(StartAsync);
        var backend = await _running;
        return new(backend.Address, backend.ApiKey);
    }

    /// <summary>Whom the backend takes for the one who plays here; the game has to sign in as the same.</summary>
    public IDeviceIdentity Device { get; }

    /// <summary>The backend itself, for whoever wants to trouble it.</summary>
    public Task<Backend> Running => _running;

    Task<Backend> StartAsync() => Backend.StartAsync(_folder, _options() with { OwnDevice = Device.UniqueId });

    public async ValueTask DisposeAsync()
    {
        try
        {
            await (await _running).DisposeAsync();
        }
        catch when (_running.IsFaulted) { } // it never began, and whoever asked for it has heard why
        catch (Exception fault)
        {
            Logger.LogException(fault, "[EmbeddedBackend] It did not end well");
        }
    }
}
