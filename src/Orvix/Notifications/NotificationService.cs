using System.Collections.Immutable;
using System.Reflection;
using System.Threading.Channels;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>Hands each notification to those who registered for its command.</summary>
public sealed class NotificationService : Service
{
    const string LOG_TAG = "NotificationService";
    const int DeletedAtOnce = 10;

    readonly ILogger? _logger;
    readonly bool _deletesDispatched;
    Channel<string> _dispatched = Channel.CreateUnbounded<string>();
    Task _deletion;

    /// <summary>Handlers by command, each with the delegate by which it is known.</summary>
    ImmutableDictionary<string, ImmutableList<Registration>> _handlers = ImmutableDictionary<
        string,
        ImmutableList<Registration>
    >.Empty;

    public NotificationService(Context context, RealtimeService realtime, ILogger? logger)
        : base(context)
    {
        _logger = logger;
        _deletesDispatched = context.BaseConfig.NotificationsConfig?.AutoManageNotifications ?? true;
        realtime.Subscribe<NotificationMessage>(IncomingMessage.Notification, push =>
            _ = OnPushNotification(push.Data)
        );
        _deletion = DeleteDispatched(_dispatched.Reader);
    }

    /// <summary>Raised for every notification, whatever its command.</summary>
    public event EventHandler<Notification>? NotificationReceived;

    public Task<List<Notification>?> LoadNotifications(Options? options = null) =>
        Get<List<Notification>>($"/accounts/me/notifications", options);

    public Task<List<Notification>?> LoadUnreadNotifications(Options? options = null) =>
        Get<List<Notification>>($"/accounts/me/notifications/unread", options);

    public Task<Notification?> LoadNotification(string id, Options? options = null) =>
        Get<Notification>($"/accounts/me/notifications/{id}", options);

    public Task<Notification?> ReadNotification(string id, Options? options = null) =>
        Put<Notification>($"/accounts/me/notifications/{id}/read", null, options);

    public Task<Notification?> ConsumeNotification(string id, Options? options = null) =>
        Put<Notification>($"/accounts/me/notifications/{id}/consume", null, options);

    public Task DeleteNotification(string id, Options? options = null) =>
        Delete($"/accounts/me/notifications/{id}", options);

    public Task BulkDeleteNotification(IEnumerable<string> ids, Options? options = null) =>
        Delete($"/accounts/me/notifications/bulk/{ids}", options);

    /// <summary>Handlers hear what was loaded on the caller's thread, like all that is pushed.</summary>
    public async Task FetchNotificationsAndDispatch(Options? options = null) =>
        OnNewNotifications(await LoadNotifications(options) ?? []);

    public void RegisterNotification(string cmd, NotificationHandler handler) =>
        Register(cmd, handler, notification => handler(cmd, notification));

    public void RegisterNotification(IEnumerable<string> commands, NotificationHandler handler)
    {
        foreach (string cmd in commands)
            RegisterNotification(cmd, handler);
    }

    /// <summary>Registers for the command that the payload's class declares.</summary>
    public void RegisterNotification<T>(NotificationHandler<T> handler)
        where T : class => RegisterNotification(CommandOf<T>(), handler);

    public void RegisterNotification<T>(string cmd, NotificationHandler<T> handler)
        where T : class
    {
        ArgumentNullException.ThrowIfNull(cmd);
        Register(cmd, handler, notification => handler(cmd, notification.GetPayloadAs<T>()!));
    }

    public void UnRegisterNotification(string cmd, NotificationHandler handler) => UnRegister(cmd, handler);

    public void UnRegisterNotification(IEnumerable<string> commands, NotificationHandler handler)
    {
        foreach (string cmd in commands)
            UnRegister(cmd, handler);
    }

    public void UnRegisterNotification<T>(NotificationHandler<T> handler) => UnRegister(CommandOf<T>(), handler);

    public void UnRegisterNotification<T>(string cmd, NotificationHandler<T> handler) => UnRegister(cmd, handler);

    /// <summary>Drops every handler that is a method of this listener.</summary>
    public void UnRegister(INotificationListener listener)
    {
        foreach (string cmd in _handlers.Keys)
            Change(cmd, handlers => handlers.RemoveAll(known => known.Handler.Target == listener));
    }

    /// <summary>A failing handler is logged; the others still hear the notification.</summary>
    public void DispatchNotification(Notification notification)
    {
        if (Context.IsDisposed)
            return;
        Try(() => NotificationReceived?.Invoke(this, notification));
        foreach (var (_, call) in _handlers.GetValueOrDefault(notification.Cmd ?? "", []))
            Try(() => call(notification));
        if (_deletesDispatched && !string.IsNullOrEmpty(notification.Id))
            _dispatched.Writer.TryWrite(notification.Id);
    }

    public void OnNewNotifications(IEnumerable<Notification> notifications)
    {
        foreach (var notification in notifications)
            DispatchNotification(notification);
    }

    /// <summary>A pushed notification may be no more than the id of a stored one.</summary>
    public async Task OnPushNotification(System.Collections.IDictionary data)
    {
        try
        {
            var notification = Model.ToType<Notification>(data, Context);
            if (string.IsNullOrEmpty(notification?.Cmd) && !string.IsNullOrEmpty(notification?.Id))
                notification = await LoadNotification(notification.Id, new Options("OnPushNotification"));
            if (!string.IsNullOrEmpty(notification?.Cmd))
                DispatchNotification(notification);
        }
        catch (Exception e)
        {
            _logger?.Error(LOG_TAG, e);
        }
    }

    /// <summary>
    /// Ends when all that was dispatched is deleted, or could not be. More may come: not every shutdown succeeds.
    /// </summary>
    public Task Complete()
    {
        var (dispatched, deletion) = (_dispatched, _deletion);
        _dispatched = Channel.CreateUnbounded<string>();
        _deletion = DeleteDispatched(_dispatched.Reader);
        dispatched.Writer.TryComplete();
        return deletion;
    }

    async Task DeleteDispatched(ChannelReader<string> dispatched)
    {
        var ids = new List<string>();
        while (await dispatched.WaitToReadAsync().ConfigureAwait(false))
        while (dispatched.TryRead(out string? id))
        {
            ids.Add(id);
            if (ids.Count == DeletedAtOnce)
                await DeleteAll(ids).ConfigureAwait(false);
        }
        if (ids.Count > 0)
            await DeleteAll(ids).ConfigureAwait(false);
    }

    async Task DeleteAll(List<string> ids)
    {
        try
        {
            await BulkDeleteNotification(ids, new Options("DeleteDispatchedNotifications")).ConfigureAwait(false);
        }
        catch (Exception e)
        {
            _logger?.Error(LOG_TAG, e);
        }
        ids.Clear();
    }

    void Register(string cmd, Delegate handler, Action<Notification> call) =>
        Change(cmd, handlers => handlers.Add(new Registration(handler, call)));

    void UnRegister(string cmd, Delegate handler) =>
        Change(cmd, handlers =>
            handlers.FindIndex(known => known.Handler == handler) is >= 0 and var index
                ? handlers.RemoveAt(index)
                : handlers
        );

    void Change(string cmd, Func<ImmutableList<Registration>, ImmutableList<Registration>> change) =>
        ImmutableInterlocked.Update(ref _handlers, all => all.SetItem(cmd, change(all.GetValueOrDefault(cmd, []))));

    void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            _logger?.Error(LOG_TAG, e);
        }
    }

    sealed record Registration(Delegate Handler, Action<Notification> Call);

    static string CommandOf<T>() =>
        typeof(T).GetCustomAttribute<NotificationCmdAttribute>()?.Cmd
        ?? throw new ArgumentException(
            $"Unable to find the command, {typeof(T).Name} does not have a NotificationCmdAttribute"
        );
}
