using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>Who is in a lobby.</summary>
public sealed class LobbyMembersService(Context context) : Service(context), INotificationListener
{
    public event EventHandler<LobbyMemberNotification>? LobbyJoin;
    public event EventHandler<LobbyMemberNotification>? LobbyLeave;

    public Task<LobbyMemberPagedResult?> LoadLobbyMembers(
        string lobbyTemplateSlug,
        string lobbyId,
        LobbyMemberListOption? options = null
    ) => Get<LobbyMemberPagedResult>($"/lobbies/{lobbyTemplateSlug}/{lobbyId}/members", options);

    public Task<LobbyMember?> LoadLobbyMember(
        string lobbyTemplateSlug,
        string lobbyId,
        string accountId,
        LobbyMemberLoadOption? options = null
    ) => Get<LobbyMember>($"/lobbies/{lobbyTemplateSlug}/{lobbyId}/members/{accountId}", options);

    public Task<LobbyMember?> UpdateLobbyMember(
        string lobbyTemplateSlug,
        string lobbyId,
        string accountId,
        ModelUpdate update,
        Options? options = null
    ) => Put<LobbyMember>($"/lobbies/{lobbyTemplateSlug}/{lobbyId}/members/{accountId}", update, options);

    public Task<LobbyMember?> UpdateLobbyMember(
        string lobbyTemplateSlug,
        string lobbyId,
        string accountId,
        Dictionary<string, object?> data,
        Options? options = null
    ) => Put<LobbyMember>($"/lobbies/{lobbyTemplateSlug}/{lobbyId}/members/{accountId}", data, options);

    public Task<LobbyMember?> JoinLobby(string lobbyTemplateSlug, string lobbyId, Options? options = null) =>
        Put<LobbyMember>($"/lobbies/{lobbyTemplateSlug}/{lobbyId}/members/me/join", null, options);

    public Task LeaveLobby(string lobbyTemplateSlug, string lobbyId, Options? options = null) =>
        Put($"/lobbies/{lobbyTemplateSlug}/{lobbyId}/members/me/leave", null, options);

    public void RegisterNotifications(NotificationService notifications)
    {
        notifications.RegisterNotification("lobby-join", (_, sent) =>
        {
            var news = new LobbyMemberNotification(sent);
            Note("OnLobbyJoin", news.Lobby.Id);
            LobbyJoin?.Invoke(this, news);
        });
        notifications.RegisterNotification("lobby-leave", (_, sent) =>
        {
            var news = new LobbyMemberNotification(sent);
            Note("OnLobbyLeave", news.Lobby.Id);
            LobbyLeave?.Invoke(this, news);
        });
    }
}

/// <summary>Somebody has come into a lobby, or left it.</summary>
public sealed class LobbyMemberNotification
{
    internal LobbyMemberNotification(Notification notification)
    {
        var payload = notification.Payload ?? [];
        Account = new Account { Id = HelperUtil.GetString(payload, "account_id") };
        Lobby = new Lobby { Id = HelperUtil.GetString(payload, "lobby_id") };
        LobbyTemplateSlug = HelperUtil.GetString(payload, "lobby_template_slug");
        Message = notification.Header;
    }

    public Account Account { get; }
    public Lobby Lobby { get; }
    public string? LobbyTemplateSlug { get; }
    public string? Message { get; }
}
