/*
 * Starts, looks up and ends game server instances by requests under `/game_servers`, and turns
 * four kinds of notification into C# events. Creating, killing, deallocating and loading by
 * Multiplay uuid call RequireServer before the request; the other requests are sent without it.
 * The events are raised only by the handlers that RegisterNotifications sets up, so none fires
 * before that has been called. Launch settings, regions, profiles, fleets and queues are read
 * below `/game_servers/types/{slug}`, instances below `/game_servers/{slug}/instances`.
 */
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;

namespace PellamGames.Orvix.Services;

/// <summary>The game servers that the backend starts, and the places in which they can run.</summary>
public sealed class GameServersService(Context context) : Service(context), INotificationListener
{
    /// <summary>
    /// Raised by an incoming notification with this service as sender. ReadyInstance only sends its
    /// request and doesn't raise it.
    /// </summary>
    public event EventHandler<GameServerNotification>? GameServerReady;
    /// <summary>
    /// Stopping and stopped are separate notifications with an event each. The end of
    /// StopInstance's task doesn't mean that either has been raised.
    /// </summary>
    public event EventHandler<GameServerNotification>? GameServerStopping;
    public event EventHandler<GameServerNotification>? GameServerStopped;
    public event EventHandler<GameServerNotification>? GameServerError;

    /// <summary>
    /// `gameServer` is the body of the request, while the launch options are passed apart from it.
    /// </summary>
    public Task<GameServerInstance?> CreateInstance(
        string gameServerTypeSlug,
        GameServerOptions gameServer,
        GameServerLaunchOptions? options = null
    )
    {
        // Stands before the request so that nothing is sent if it throws. As the method isn't
        // async, such an exception leaves the call itself and not the returned task.
        RequireServer("create game server instance");
        return Post<GameServerInstance>($"/game_servers/{gameServerTypeSlug}/instances", gameServer, options);
    }

    public Task<GameServerInstance?> KillInstance(
        string gameServerTypeSlug,
        string instanceId,
        FieldsOptions? options = null
    )
    {
        RequireServer("kill game server instance");
        // The body is null: the last segment of the path alone says what is to happen to the
        // instance. Deallocate, stop and ready work the same way.
        return Put<GameServerInstance>(
            $"/game_servers/{gameServerTypeSlug}/instances/{instanceId}/kill",
            null,
            options
        );
    }

    public Task<GameServerInstance?> DeallocateInstance(
        string gameServerTypeSlug,
        string instanceId,
        FieldsOptions? options = null
    )
    {
        RequireServer("deallocate game server instance");
        return Put<GameServerInstance>(
            $"/game_servers/{gameServerTypeSlug}/instances/{instanceId}/deallocate",
            null,
            options
        );
    }

    /// <summary>
    /// Looks up by the Multiplay uuid, not by the instance id that LoadInstance takes; the
    /// `multiplay` segment keeps the two apart.
    /// </summary>
    public Task<GameServerInstance?> LoadInstanceByMultiplayUuid(
        string gameServerTypeSlug,
        string uuid,
        GameServerInstanceMultiplayLoadOptions? options = null
    )
    {
        RequireServer("load multiplay game server instance");
        return Get<GameServerInstance>($"/game_servers/{gameServerTypeSlug}/instances/multiplay/{uuid}", options);
    }

    public Task<GameServerInstance?> LoadInstance(
        string gameServerTypeSlug,
        string instanceId,
        FieldsOptions? options = null
    ) => Get<GameServerInstance>($"/game_servers/{gameServerTypeSlug}/instances/{instanceId}", options);

    /// <summary>
    /// Asks for a stop without a RequireServer call, unlike KillInstance. Use the returned
    /// instance, which may be null, for the state after the request.
    /// </summary>
    public Task<GameServerInstance?> StopInstance(
        string gameServerTypeSlug,
        string instanceId,
        FieldsOptions? options = null
    ) => Put<GameServerInstance>($"/game_servers/{gameServerTypeSlug}/instances/{instanceId}/stop", null, options);

    /// <summary>
    /// The options are of a type of their own, not the FieldsOptions that the other instance
    /// actions take.
    /// </summary>
    public Task<GameServerInstance?> ReadyInstance(
        string gameServerTypeSlug,
        string instanceId,
        GameServerInstanceReadyOptions? options = null
    ) => Put<GameServerInstance>($"/game_servers/{gameServerTypeSlug}/instances/{instanceId}/ready", null, options);

    /// <summary>
    /// Needs the `unique` segment, since a key put straight after `instances/` would be asked for
    /// as an instance id.
    /// </summary>
    public Task<GameServerInstance?> LoadInstanceByUniqueKey(
        string gameServerTypeSlug,
        string uniqueKey,
        FieldsOptions? options = null
    ) => Get<GameServerInstance>($"/game_servers/{gameServerTypeSlug}/instances/unique/{uniqueKey}", options);

    public Task<PagedResults<GameServerInstance>?> LoadInstances(
        string gameServerTypeSlug,
        PagedListOptions? options = null
    ) => Get<PagedResults<GameServerInstance>>($"/game_servers/{gameServerTypeSlug}/instances", options);

    public Task<GameServerType?> LoadGameServerType(string gameServerTypeSlug, Options? options = null) =>
        Get<GameServerType>($"/game_servers/types/{gameServerTypeSlug}", options);

    public Task<List<GameServerType>?> LoadGameServerTypes(Options? options = null) =>
        Get<List<GameServerType>>($"/game_servers/types", options);

    /// <summary>
    /// Reads a configuration, yet uses PUT, because the launch parameters go along as the body and
    /// the answer depends on them. It starts no instance; that is CreateInstance's part.
    /// </summary>
    public Task<GameServerLaunchConfigResponse?> LoadGameServerLaunchConfig(
        string gameServerTypeSlug,
        GameServerLaunchParams launchParams,
        GameServerLaunchConfigResponseOptions? options = null
    ) =>
        Put<GameServerLaunchConfigResponse>(
            $"/game_servers/types/{gameServerTypeSlug}/get_launch_config",
            launchParams,
            options
        );

    /// <summary>
    /// Regions and profiles belong to one game server type, so both slugs are needed to name one;
    /// the list methods take only the type's.
    /// </summary>
    public Task<MultiplayGameServerRegion?> LoadMultiplayRegion(
        string gameServerTypeSlug,
        string regionSlug,
        FieldsOptions? options = null
    ) =>
        Get<MultiplayGameServerRegion>(
            $"/game_servers/types/{gameServerTypeSlug}/multiplay/regions/{regionSlug}",
            options
        );

    public Task<List<MultiplayGameServerRegion>?> LoadMultiplayRegions(
        string gameServerTypeSlug,
        FieldsOptions? options = null
    ) => Get<List<MultiplayGameServerRegion>>($"/game_servers/types/{gameServerTypeSlug}/multiplay/regions", options);

    public Task<MultiplayGameServerProfile?> LoadMultiplayProfile(
        string gameServerTypeSlug,
        string profileSlug,
        FieldsOptions? options = null
    ) =>
        Get<MultiplayGameServerProfile>(
            $"/game_servers/types/{gameServerTypeSlug}/multiplay/profiles/{profileSlug}",
            options
        );

    public Task<List<MultiplayGameServerProfile>?> LoadMultiplayProfiles(
        string gameServerTypeSlug,
        FieldsOptions? options = null
    ) => Get<List<MultiplayGameServerProfile>>($"/game_servers/types/{gameServerTypeSlug}/multiplay/profiles", options);

    /// <summary>
    /// Fleets and queues follow the same pattern as the Multiplay reads, below `gamelift` in place
    /// of `multiplay`.
    /// </summary>
    public Task<GameliftGameServerFleet?> LoadGameliftFleet(
        string gameServerTypeSlug,
        string fleetSlug,
        FieldsOptions? options = null
    ) => Get<GameliftGameServerFleet>($"/game_servers/types/{gameServerTypeSlug}/gamelift/fleets/{fleetSlug}", options);

    public Task<List<GameliftGameServerFleet>?> LoadGameliftFleets(
        string gameServerTypeSlug,
        FieldsOptions? options = null
    ) => Get<List<GameliftGameServerFleet>>($"/game_servers/types/{gameServerTypeSlug}/gamelift/fleets", options);

    public Task<GameliftGameServerQueue?> LoadGameliftQueue(
        string gameServerTypeSlug,
        string queueSlug,
        FieldsOptions? options = null
    ) => Get<GameliftGameServerQueue>($"/game_servers/types/{gameServerTypeSlug}/gamelift/queues/{queueSlug}", options);

    public Task<List<GameliftGameServerQueue>?> LoadGameliftQueues(
        string gameServerTypeSlug,
        FieldsOptions? options = null
    ) => Get<List<GameliftGameServerQueue>>($"/game_servers/types/{gameServerTypeSlug}/gamelift/queues", options);

    /// <summary>
    /// Ties each notification name to one event. The names have to match what the backend sends,
    /// letter for letter, or the event stays silent.
    /// </summary>
    public void RegisterNotifications(NotificationService notifications)
    {
        // The event is read when the notification arrives, not now, so listeners may subscribe
        // after registration; with none, `?.` makes it do nothing. The sender that comes in is
        // dropped, and listeners get this service instead.
        notifications.RegisterNotification<GameServerNotification>("game-server-instance-ready", (_, args) =>
            GameServerReady?.Invoke(this, args)
        );
        notifications.RegisterNotification<GameServerNotification>("game-server-instance-stopping", (_, args) =>
            GameServerStopping?.Invoke(this, args)
        );
        notifications.RegisterNotification<GameServerNotification>("game-server-instance-stopped", (_, args) =>
            GameServerStopped?.Invoke(this, args)
        );
        notifications.RegisterNotification<GameServerNotification>("game-server-instance-error", (_, args) =>
            GameServerError?.Invoke(this, args)
        );
    }
}

/// <summary>News of a game server, and what it was told to pass along.</summary>
public sealed class GameServerNotification : ContentNotification
{
    /// <summary>
    /// The key is the name in the message, so the property can be renamed but the key can't. It may
    /// be null, which event handlers have to check.
    /// </summary>
    [Key("game_server_instance")]
    public GameServerInstance? GameServer { get; set; }

    /// <summary>
    /// A new object starts with an empty dictionary, but the property can be set to null, so check
    /// before reading. Values are untyped and may be null too.
    /// </summary>
    [Key("proxied_data")]
    public Dictionary<string, object?>? ProxiedData { get; set; } = [];
}
