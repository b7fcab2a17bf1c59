using VexoGame.Base;

namespace VexoGame.Integrations.Platform;

/// <summary>Whom the settings are for.</summary>
public readonly record struct UserAttributes(string DeviceID);

/// <summary>For which build of the game they are.</summary>
public readonly record struct AppAttributes(
    string Env,
    string ConfigTag,
    string Platform,
    string? Quality,
    string VersionSuffix
);

public enum ConfigRequestStatus
{
    None,
    Failed,
    Success,
    Pending,
}

/// <summary>Where settings came from; only fresh ones are good enough to start with.</summary>
public enum ConfigOrigin
{
    Default,
    Cached,
    Remote,
}

/// <summary>The answer to a request for settings.</summary>
public sealed record RemoteConfigResponse(ConfigRequestStatus Status, ConfigOrigin Origin, JsonMap Values);

/// <summary>What the game leans on before it knows its backend: a sign-in without a name, and the settings.</summary>
public interface IOnlineServices
{
    /// <exception cref="RequestFailedException">They can't be reached.</exception>
    Task InitializeAsync();

    bool IsSignedIn { get; }

    Task SignInAnonymouslyAsync();

    Task<RemoteConfigResponse> FetchConfigAsync(string environmentId, UserAttributes user, AppAttributes app);
}

/// <summary>The online services could not be reached.</summary>
public sealed class RequestFailedException(string message, Exception? inner = null) : Exception(message, inner);
