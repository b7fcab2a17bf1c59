using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix.Services;

/// <summary>Accounts, their identity and log-ins, and the current session.</summary>
public sealed class AccountService(Context context) : Service(context)
{
    const string endpoint = "/accounts";

    public Task<CreateAccountResponse?> CreateAccount(
        string username,
        string password,
        Options? options = null,
        string? email = null
    ) =>
        Context.DoRequest<CreateAccountResponse>(
            endpoint,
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

    public Task<Account?> DeleteAccount(string accountId, Options? options = null) =>
        RequireServer("delete account")
            .DoRequest<Account>($"{endpoint}/{accountId}", RequestMethod.Delete, null, options);

    public Task<Account?> Load(FieldsOptions? options = null, string accountId = "me") =>
        Get<Account>($"{endpoint}/{accountId}", options);

    public Task<Account?> Update(ModelUpdate update, FieldsOptions? options = null, string accountId = "me") =>
        Put<Account>($"{endpoint}/{accountId}", update.ConvertToRequest(), options);

    public Task<Account?> UpdateIdentity(IdentityUpdate identity, Options? options = null, string accountId = "me") =>
        Put<Account>($"{endpoint}/{accountId}/identity", identity, options);

    public Task<Account?> AccountLink(ExternalAuth auth, Options? options = null, string accountId = "me") =>
        Link<Account>(RequestMethod.Post, $"{endpoint}/{accountId}/account_link", auth, options);

    public Task<Account?> AccountUnlink(
        AuthType type,
        string externalId,
        Options? options = null,
        string accountId = "me"
    ) => Delete<Account>($"{endpoint}/{accountId}/account_link/{Text(type)}/{externalId}", options);

    public async Task<AuthToken?> AuthLink(Auth auth, Options? options = null, string accountId = "me")
    {
        var answer = await Link<Dictionary<string, object?>>(
                RequestMethod.Put,
                $"{endpoint}/{accountId}/link",
                auth,
                options
            )
            .ConfigureAwait(false);
        return Model.ToType<AuthToken>(answer!["auth_token"]);
    }

    public Task AuthUnlink(AuthType type, string authId, Options? options = null, string accountId = "me") =>
        Delete($"{endpoint}/{accountId}/link/{Text(type)}/{authId}", options);

    public Task<UsernameCheckResponse?> CheckUsername(string username, Options? options = null) =>
        Get<UsernameCheckResponse>($"{endpoint}/identity/check?username={Uri.EscapeDataString(username)}", options);

    public Task<bool> UpdatePassword(string password, Options? options = null) =>
        Succeeds($"{endpoint}/me/password", RequestMethod.Put, new { password }, options);

    public Task<bool> RecoverAccount(string email, Options? options = null) =>
        Succeeds($"{endpoint}/recover", RequestMethod.Post, new { email }, options);

    public Task<bool> ResendVerifyEmail(Options? options = null) =>
        Succeeds($"{endpoint}/me/resend_verify_email", RequestMethod.Put, null, options);

    public Task<Account?> UpdatePrivacyLevels(PrivacyLevels levels, Options? options = null) =>
        Put<Account>($"{endpoint}/me/privacy", levels, options);

    public Task<Account?> UpdateKxPlayIdentity(KxIdentityUpdate identity, Options? options = null) =>
        Put<Account>($"{endpoint}/me/kxplay_identity", identity, options);

    public Task<Session?> UpdateStatus(object? status, UpdateStatusOptions? options = null) =>
        Put<Session>("/sessions/me/status", new { status }, options);

    public Task<Session?> GetSession(SessionOptions options) => Get<Session>("/sessions/session", options);

    public Task<Account?> SetOptIn(string key, bool optIn, Options? options = null, string accountId = "me") =>
        Put<Account>($"{endpoint}/{accountId}/optin", new Dictionary<string, object?> { [key] = optIn }, options);

    public Task<ShortcodeResponse?> CreateShortcode(Options? options = null, string accountId = "me") =>
        Post<ShortcodeResponse>($"{endpoint}/{accountId}/shortcode", null, options);

    public Task<List<Account>?> BulkLoadByAccountId(IEnumerable<string> ids, FieldsOptions? options = null) =>
        Get<List<Account>>($"{endpoint}/bulk/{Join(ids)}", options);

    public Task<List<Account>?> BulkLoadByAuthId(
        AuthType type,
        IEnumerable<string> authIds,
        FieldsOptions? options = null
    ) => Get<List<Account>>($"{endpoint}/{Text(type)}/bulk/{Join(authIds)}", options);

    public Task<RestrictionType?> LoadRestrictionType(string slug, Options? options = null) =>
        Get<RestrictionType>($"/restrictions/types/{slug}", options);

    public Task<List<RestrictionType>?> LoadRestrictionTypes(Options? options = null) =>
        Get<List<RestrictionType>>("/restrictions/types", options);

    /// <summary>Some credentials travel in part as headers.</summary>
    Task<T?> Link<T>(RequestMethod method, string path, Auth auth, Options? options)
    {
        var request = new OrvixRequest(path, method, auth.GetRequestData(), options);
        auth.GetAuthHeaders(request.Headers);
        return Context.DoRequest<T>(request);
    }
}
