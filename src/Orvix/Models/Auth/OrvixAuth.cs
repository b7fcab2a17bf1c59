namespace PellamGames.Orvix.Models;

/// <summary>A device, known by an id that it keeps.</summary>
public class OrvixUUIDAuth(string uuid) : Auth(AuthType.UUID)
{
    public string AuthOrvixUUID { get; } = uuid;

    public override object GetAuthData() => AuthOrvixUUID;
}

/// <summary>No credential at all.</summary>
public class AuthAnonymous() : Auth(AuthType.ANONYMOUS)
{
    public override object GetAuthData() => true;
}

/// <summary>Any kind of log-in whose credential the caller has at hand.</summary>
public class GenericAuth(AuthType authType, object? authData) : Auth(authType)
{
    public object? AuthData { get; } = authData;

    public override object? GetAuthData() => AuthData;
}

/// <summary>What a password belongs to.</summary>
public enum OrvixIdentifierType
{
    Username = 0,
    Email = 1,
}

/// <summary>A name or an e-mail address, and a password.</summary>
public class AuthOrvixUser(
    string? identifier,
    string? password,
    OrvixIdentifierType identifierType = OrvixIdentifierType.Username
) : Auth(AuthType.ORVIX)
{
    public string? OrvixIdentifier { get; } = identifier;
    public string? OrvixPassword { get; } = password;
    public OrvixIdentifierType OrvixIdentifierType { get; } = identifierType;

    public override object GetAuthData()
    {
        string key = OrvixIdentifierType switch
        {
            OrvixIdentifierType.Username => "username",
            OrvixIdentifierType.Email => "email",
            _ => throw new InvalidOperationException($"An unsupported enum {OrvixIdentifierType} was provided."),
        };
        return new Dictionary<string, object?> { [key] = OrvixIdentifier, ["password"] = OrvixPassword };
    }
}

/// <summary>The code that a forgotten password is replaced with.</summary>
public class RecoveryAuth(string email, string recoveryToken) : Auth(AuthType.RECOVERY)
{
    public override object GetAuthData() =>
        new Dictionary<string, object?> { ["email"] = email, ["code"] = recoveryToken };
}
