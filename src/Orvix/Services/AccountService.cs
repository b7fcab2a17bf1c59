using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix.Services;

/// <summary>Accounts, their identity and log-ins, and the current session.</summary>
public sealed class AccountService(Context context) : Service(context)
{
    public Task<CreateAccountResponse?> CreateAccount(
        string username,
        string password,
        Options? options = null,
        string? email = null
    ) =>
        Context.DoRequest<CreateAccountResponse>(
            "/accounts",
            RequestMethod.Post,
            new
            {
                username,
                password,
                email,
            },
            options,
            AuthType.ANONYMOUS
        );

    public Task<Account?> DeleteAccount(string accountId, Options? options = null)
    {
        RequireServer("delete account");
        return Delete<Account>($"/accounts/{accountId}", options);
    }

    public Task<Account?> Load(FieldsOptions? options = null, string accountId = "me") =>
        Get<Account>($"/accounts/{accountId}", options);

    /// <summary>The account as it is known here, or else as the backend knows it; nothing without an id.</summary>
    internal async Task<Account?> Find(string? accountId, FieldsOptions? options = null) =>
        accountId == null
            ? null
            : Context.ObjectCache.Get<Account>(accountId)
                ?? await Keep(Load(options, accountId), options).ConfigureAwait(false);

    public Task<Account?> Update(ModelUpdate update, FieldsOptions? options = null, string accountId = "me") =>
        Put<Account>($"/accounts/{accountId}", update, options);

    public Task<Account?> UpdateIdentity(IdentityUpdate identity, Options? options = null, string accountId = "me") =>
        Put<Account>($"/accounts/{accountId}/identity", identity, options);

    public Task<Account?> AccountLink(ExternalAuth auth, Options? options = null, string accountId = "me") =>
        SendCredentials<Account>(RequestMethod.Post, $"/accounts/{accountId}/account_link", auth, options);

    public Task<Account?> AccountUnlink(
        AuthType type,
        string externalId,
        Options? options = null,
        string accountId = "me"
    ) => Delete<Account>($"/accounts/{accountId}/account_link/{type}/{externalId}", options);

    public async Task<AuthToken?> AuthLink(Auth auth, Options? options = null, string accountId = "me")
    {
        var answer = await SendCredentials<Dictionary<string, object?>>(
                RequestMethod.Put,
                $"/accounts/{accountId}/link",
                auth,
                options
            )
            .ConfigureAwait(false);
        return Model.ToType<AuthToken>(answer!["auth_token"]);
    }

    public Task AuthUnlink(AuthType type, string authId, Options? options = null, string accountId = "me") =>
        Delete($"/accounts/{accountId}/link/{type}/{authId}", options);

    public Task<UsernameCheckResponse?> CheckUsername(string username, Options? options = null) =>
        Get<UsernameCheckResponse>($"/accounts/identity/check?username={username}", options);

    public Task<bool> UpdatePassword(string password, Options? options = null) =>
        Succeeds($"/accounts/me/password", RequestMethod.Put, new { password }, options);

    public Task<bool> RecoverAccount(string email, Options? options = null) =>
        Succeeds($"/accounts/recover", RequestMethod.Post, new { email }, options);

    public Task<bool> ResendVerifyEmail(Options? options = null) =>
        Succeeds($"/accounts/me/resend_verify_email", RequestMethod.Put, null, options);

    public Task<Account?> UpdatePrivacyLevels(PrivacyLevels levels, Options? options = null) =>
        Put<Account>($"/accounts/me/privacy", levels, options);

    public Task<Account?> UpdateKxPlayIdentity(KxIdentityUpdate identity, Options? options = null) =>
        Put<Account>($"/accounts/me/kxplay_identity", identity, options);

    public Task<Session?> UpdateStatus(object? status, UpdateStatusOptions? options = null) =>
        Put<Session>($"/sessions/me/status", new { status }, options);

    public Task<Session?> GetSession(SessionOptions? options = null) =>
        Get<Session>($"/sessions/session", options ?? new());

    public Task<Account?> SetOptIn(string key, bool optIn, Options? options = null, string accountId = "me") =>
        Put<Account>($"/accounts/{accountId}/optin", new Dictionary<string, object?> { [key] = optIn }, options);

    public Task<ShortcodeResponse?> CreateShortcode(Options? options = null, string accountId = "me") =>
        Post<ShortcodeResponse>($"/accounts/{accountId}/shortcode", null, options);

    public Task<List<Account>?> BulkLoadByAccountId(IEnumerable<string> ids, FieldsOptions? options = null) =>
        Get<List<Account>>($"/accounts/bulk/{ids:%2C}", options);

    public Task<List<Account>?> BulkLoadByAuthId(
        AuthType type,
        IEnumerable<string> authIds,
        FieldsOptions? options = null
    ) => Get<List<Account>>($"/accounts/{type}/bulk/{authIds:%2C}", options);

    public Task<RestrictionType?> LoadRestrictionType(string slug, Options? options = null) =>
        Get<RestrictionType>($"/restrictions/types/{slug}", options);

    public Task<List<RestrictionType>?> LoadRestrictionTypes(Options? options = null) =>
        Get<List<RestrictionType>>($"/restrictions/types", options);
}
