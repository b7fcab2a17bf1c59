using PellamGames.Orvix.Models;
using VexoGame.Base;
using VexoGame.Core;
using Client = PellamGames.Orvix.Client;

namespace VexoGame.Services;

/// <summary>Follows the player through the queue to the game.</summary>
public sealed class LoginQueueHandler
{
    readonly Client _client;
    readonly CancellationTokenSource _left = new();

    public LoginQueueHandler(Client client)
    {
        _client = client;
        client.LoginQueueService.LoginQueueUpdate += OnQueueUpdate;
        client.LoginQueueService.LoginQueueComplete += OnQueueComplete;
    }

    /// <summary>The player's new place.</summary>
    public event Action<int>? QueueUpdated;

    /// <summary>For whoever wants to hear it; the game itself sees the client's flag.</summary>
    public event Action? QueueCompleted;

    /// <summary>
    /// Ends when it is the player's turn. The queue may not say so: whoever has to log in anew can be let in at once.
    /// </summary>
    public async Task Wait()
    {
        await CoroutineExecuter.Instance.Until(() => _left.IsCancellationRequested || !_client.InQueue);
        _left.Token.ThrowIfCancellationRequested();
    }

    public void Clean()
    {
        _left.Cancel();
        _client.LoginQueueService.LoginQueueUpdate -= OnQueueUpdate;
        _client.LoginQueueService.LoginQueueComplete -= OnQueueComplete;
    }

    void OnQueueUpdate(object? sender, LoginQueueNotificationArgs args)
    {
        Logger.Log("[LoginQueueService] Queue updated!");
        QueueUpdated?.Invoke(args.QueuePosition);
    }

    void OnQueueComplete(object? sender, LoginQueueNotificationArgs args)
    {
        Logger.Log("[LoginQueueService] Queue completed!");
        QueueCompleted?.Invoke();
    }
}
