/*
 * Finds, changes, deletes and opens lobbies. Both CreateNew overloads end in Create, but a client
 * gets its cluster from the realtime connection, while a server names it.
 */
using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>Rooms in which players meet before they play.</summary>
public sealed class LobbiesService(Context context) : Service(context)
{
    public Task<Lobby?> Load(string lobbyId, FieldsOptions? options = null) =>
        Get<Lobby>($"/lobbies/{lobbyId}", options);

    public Task<LobbyPagedResult?> LoadLobbies(string lobbyTemplateSlug, LobbyListOption? options = null) =>
        Get<LobbyPagedResult>($"/lobbies/all/{lobbyTemplateSlug}", options);

    /// <summary>
    /// Chosen over the `object?` overload when the argument is declared as ModelUpdate; both send
    /// the same kind of request.
    /// </summary>
    public Task<Lobby?> Update(string lobbyId, ModelUpdate update, FieldsOptions? options = null) =>
        Put<Lobby>($"/lobbies/{lobbyId}", update, options);

    public Task<Lobby?> Update(string lobbyId, object? data, FieldsOptions? options = null) =>
        Put<Lobby>($"/lobbies/{lobbyId}", data, options);

    public Task DeleteLobby(string lobbyId, Options? options = null) => Delete($"/lobbies/{lobbyId}", options);

    /// <summary>Opens a lobby on the cluster that the player is connected to.</summary>
    public Task<Lobby?> CreateNew(string lobbyTemplateSlug, string name, LobbyCreateOption? options = null)
    {
        RequireClient("create lobby");
        // Without a current cluster the name is null, and Create then leaves it out instead of
        // failing.
        return Create(lobbyTemplateSlug, name, Context.Realtime.Cluster?.Name, options);
    }

    public Task<Lobby?> CreateNew(
        string lobbyTemplateSlug,
        string name,
        string? cluster,
        LobbyCreateOption? options = null
    )
    {
        // This overload is for servers, which is why the caller passes the cluster; null is
        // allowed.
        RequireServer("create lobby");
        return Create(lobbyTemplateSlug, name, cluster, options);
    }

    public Task<List<LobbyTemplate>?> LoadlobbyTemplates(Options? options = null) =>
        Get<List<LobbyTemplate>>($"/lobbies/templates", options);

    /// <summary>
    /// The filter is written into the path's query, apart from the options.
    /// </summary>
    public Task<List<LobbyTemplate>?> LoadlobbyTemplates(LobbyCreatorType creatorType, Options? options = null) =>
        Get<List<LobbyTemplate>>($"/lobbies/templates?creator_type={creatorType}", options);

    Task<Lobby?> Create(string lobbyTemplateSlug, string name, string? cluster, LobbyCreateOption? options)
    {
        // Null or empty clusters add no key, so nothing blank is sent: template `duo` and name
        // `Room` alone give a body of two entries, and a cluster makes it three.
        var lobby = new Dictionary<string, object?> { ["template_slug"] = lobbyTemplateSlug, ["name"] = name };
        if (!string.IsNullOrEmpty(cluster))
            lobby["cluster"] = cluster;
        return Post<Lobby>($"/lobbies", lobby, options);
    }
}
