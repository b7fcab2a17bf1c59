using PellamGames.Orvix.Models;
using VexoGame.Base;
using Client = PellamGames.Orvix.Client;

namespace VexoGame.Services;

/// <summary>Follows the player through the queue to the game.</summary>
public sealed class LoginQueueHandler
{
    readonly Client _client;

    public LoginQueueHandler(Client client)
    {
        _client = client;
        client.LoginQueueService.LoginQueueUpdate += OnQueueUpdate;
        client.LoginQueueService.LoginQueueComplete += OnQueueComplete;
    }

    /// <summary>The player's new place.</summary>
    public event Action<int>? QueueUpdated;

    public event Action? QueueCompleted;

    /// <summary>Ends when it is the player's turn.</summary>
    public async Task Wait()
    {
        var done = new TaskCompletionSource();
        QueueCompleted += done.SetResult;
        if (_client.InQueue)
            await done.Task;
        QueueCompleted -= done.SetResult;
    }

    public void Clean()
    {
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
