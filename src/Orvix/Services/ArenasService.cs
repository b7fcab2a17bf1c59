using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;

namespace PellamGames.Orvix.Services;

/// <summary>Competitions that come again and again, with tiers to rise through.</summary>
public sealed class ArenasService(Context context) : Service(context), INotificationListener
{
    public event EventHandler<ArenaGroupNotificationArgs>? ArenaJoined;
    public event EventHandler<ArenaGroupNotificationArgs>? ArenaParticipantScoreUpdated;
    public event EventHandler<ArenaGroupNotificationArgs>? ArenaGroupUpdated;
    public event EventHandler<ArenaInstanceNotificationArgs>? ArenaInstanceReady;
    public event EventHandler<ArenaInstanceNotificationArgs>? ArenaInstanceComplete;

    public Task<List<ArenaType>?> LoadArenaTypes(Options? options = null) =>
        Get<List<ArenaType>>($"/arenas/types", options);

    public Task<ArenaType?> LoadArenaType(string arenaTypeSlug, FieldsOptions? options = null) =>
        Get<ArenaType>($"/arenas/types/{arenaTypeSlug}", options);

    public Task<ArenasPageResult?> LoadArenaInstances(string arenaTypeSlug, PagedListOptions? options = null) =>
        Get<ArenasPageResult>($"/arenas/{arenaTypeSlug}/instances", options);

    public Task<ArenaInstance?> LoadArenaInstance(
        string arenaTypeSlug,
        string instanceId,
        FieldsOptions? options = null
    ) => Get<ArenaInstance>($"/arenas/{arenaTypeSlug}/instances/{instanceId}", options);

    public Task<ArenaInstance?> CreateArenaInstance(
        string arenaTypeSlug,
        ArenaInstanceModel data,
        Options? options = null
    )
    {
        RequireServer("create arena instance");
        return Post<ArenaInstance>($"/arenas/{arenaTypeSlug}/instances", data, options);
    }

    public Task<ArenaInstance?> UpdateArenaInstance(
        string arenaTypeSlug,
        string arenaInstanceId,
        ArenaInstanceModel data,
        Options? options = null
    )
    {
        RequireServer("update arena instance");
        return Put<ArenaInstance>($"/arenas/{arenaTypeSlug}/instances/{arenaInstanceId}", data, options);
    }

    public Task DeleteArenaInstance(string arenaTypeSlug, string arenaInstanceId, Options? options = null)
    {
        RequireServer("delete arena instance");
        return Delete($"/arenas/{arenaTypeSlug}/instances/{arenaInstanceId}", options);
    }

    public Task<RankedArenaParticipant?> LoadArenaInstanceRankedParticipant(
        string arenaTypeSlug,
        string arenaInstanceId,
        string ownerId,
        ArenasParticipantLoadOptions? options = null
    ) =>
        Get<RankedArenaParticipant>(
            $"/arenas/{arenaTypeSlug}/instances/{arenaInstanceId}/participants/{ownerId}",
            options
        );

    public Task<List<RankedArenaParticipant>?> LoadGroupRankedParticipants(
        string arenaTypeSlug,
        string groupId,
        ArenasGroupParticipantLoadOptions? options = null
    ) => Get<List<RankedArenaParticipant>>($"/arenas/{arenaTypeSlug}/groups/{groupId}/participants", options);

    public Task<ArenaParticipant?> JoinArena(
        string arenaTypeSlug,
        string ownerId,
        ArenasParticipantLoadOptions? options = null
    ) => Post<ArenaParticipant>($"/arenas/{arenaTypeSlug}/participants/{ownerId}/join", null, options);

    public Task DeleteArenaParticipant(string arenaTypeSlug, string ownerId, Options? options = null) =>
        Delete($"/arenas/{arenaTypeSlug}/participants/{ownerId}", options);

    public Task<ArenaParticipant?> UpdateParticipant(
        string arenaTypeSlug,
        string arenaInstanceId,
        string ownerId,
        Dictionary<string, object?> data,
        ArenasParticipantLoadOptions? options = null
    ) =>
        Put<ArenaParticipant>(
            $"/arenas/{arenaTypeSlug}/instances/{arenaInstanceId}/participants/{ownerId}",
            data,
            options
        );

    public Task<ArenaParticipant?> UpdateParticipant(
        string arenaTypeSlug,
        string arenaInstanceId,
        string ownerId,
        ModelUpdate update,
        ArenasParticipantLoadOptions? options = null
    ) =>
        Put<ArenaParticipant>(
            $"/arenas/{arenaTypeSlug}/instances/{arenaInstanceId}/participants/{ownerId}",
            update,
            options
        );

    public Task<ArenaParticipantPageResult?> ListArenaParticipantHistory(
        string arenaTypeSlug,
        string ownerId,
        ArenasParticipantPageListOptions? options = null
    ) => Get<ArenaParticipantPageResult>($"/arenas/{arenaTypeSlug}/accounts/{ownerId}/participants", options);

    public Task<ArenaGroupPageResult?> ListArenaGroups(
        string arenaTypeSlug,
        string arenaInstanceId,
        PagedListOptions? options = null
    ) => Get<ArenaGroupPageResult>($"/arenas/{arenaTypeSlug}/instances/{arenaInstanceId}/groups", options);

    public Task<ArenaGroup?> LoadArenaGroup(
        string arenaTypeSlug,
        string arenaInstanceId,
        string groupId,
        Options? options = null
    ) => Keep(Get<ArenaGroup>($"/arenas/{arenaTypeSlug}/instances/{arenaInstanceId}/groups/{groupId}", options));

    public Task<ArenaGroup?> UpdateArenaGroup(
        string arenaTypeSlug,
        string arenaInstanceId,
        string groupId,
        object? data,
        Options? options = null
    ) => Keep(Put<ArenaGroup>($"/arenas/{arenaTypeSlug}/instances/{arenaInstanceId}/groups/{groupId}", data, options));

    public Task<ArenaGroup?> UpdateArenaGroup(
        string arenaTypeSlug,
        string arenaInstanceId,
        string groupId,
        ModelUpdate update,
        Options? options = null
    ) =>
        Keep(Put<ArenaGroup>($"/arenas/{arenaTypeSlug}/instances/{arenaInstanceId}/groups/{groupId}", update, options));

    public void RegisterNotifications(NotificationService notifications)
    {
        notifications.RegisterNotification<ArenaGroupNotificationArgs>("msg_arena_join", (_, args) =>
            ArenaJoined?.Invoke(this, args)
        );
        notifications.RegisterNotification<ArenaGroupNotificationArgs>(
            "msg_arena_participant_score_update",
            (_, args) => ArenaParticipantScoreUpdated?.Invoke(this, args)
        );
        notifications.RegisterNotification<ArenaGroupNotificationArgs>("msg_arena_group_update", (_, args) =>
            ArenaGroupUpdated?.Invoke(this, args)
        );
        notifications.RegisterNotification<ArenaInstanceNotificationArgs>("msg_arena_instance_ready", (_, args) =>
            ArenaInstanceReady?.Invoke(this, args)
        );
        notifications.RegisterNotification<ArenaInstanceNotificationArgs>("msg_arena_instance_complete", (_, args) =>
            ArenaInstanceComplete?.Invoke(this, args)
        );
    }
}

/// <summary>News of a run of an arena.</summary>
public sealed class ArenaInstanceNotificationArgs : ContentNotification
{
    [Key("arena_instance")]
    public ArenaInstance? ArenaInstance { get; set; }
}

/// <summary>News of a group, or of somebody in it.</summary>
public sealed class ArenaGroupNotificationArgs : ContentNotification
{
    [Key("arena_group_id")]
    public string? GroupId { get; set; }

    [Key("account_id")]
    public string? AccountId { get; set; }

    [Key("owner_id")]
    public string? OwnerId { get; set; }

    [Key("ownership_type")]
    public ArenaOwnershipModel? OwnershipModel { get; set; }

    public Account? Account { get; private set; }
    public Clan? Clan { get; private set; }

    /// <summary>The group as it was last loaded here, if it was.</summary>
    public ArenaGroup? Group { get; private set; }

    /// <summary>Finds the records that the notification names; only an account is asked for when it isn't known.</summary>
    public async Task<(Account? Account, ArenaGroup? Group, Clan? Clan)> Load(FieldsOptions? options = null)
    {
        if (AccountId == null && OwnerId != null && OwnershipModel == ArenaOwnershipModel.Clan)
            Clan = new Clan { Id = OwnerId, Context = Context };
        else if ((AccountId ?? (OwnershipModel == null ? null : OwnerId)) is { } account)
            Account = await Context!.Accounts.Find(account, options).ConfigureAwait(false);
        if (GroupId != null)
            Group = Context!.ObjectCache.Get<ArenaGroup>(GroupId);
        return (Account, Group, Clan);
    }
}
