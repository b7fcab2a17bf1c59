namespace PellamGames.Orvix;

/// <summary>Who may enter a match.</summary>
public enum MatchAccess
{
    [StrValue("unknown")]
    None = 0,

    [StrValue("public")]
    Public = 1,

    [StrValue("private")]
    Private = 2,
}

/// <summary>How far a match has come.</summary>
public enum MatchState
{
    [StrValue("open")]
    Open = 0,

    [StrValue("abandoned")]
    Abandoned = 1,

    [StrValue("complete")]
    Complete = 2,

    [StrValue("arbitration")]
    Arbitration = 3,

    [StrValue("error")]
    Error = 4,
}

/// <summary>How a player stands to a match.</summary>
public enum MatchPlayerState
{
    [StrValue("join")]
    Join = 0,

    [StrValue("invite")]
    Invite = 1,

    [StrValue("left")]
    Left = 2,

    [StrValue("kicked")]
    Kick = 3,

    [StrValue("banned")]
    Banned = 4,

    [StrValue("challenge")]
    Challenge = 5,
}

/// <summary>Whether players meet in a match at the same time.</summary>
public enum MatchTemplateType
{
    [StrValue("unknown")]
    None = 0,

    [StrValue("async")]
    Async = 1,

    [StrValue("realtime")]
    Realtime = 2,
}

/// <summary>What has brought a match about.</summary>
public enum MatchOrigin
{
    [StrValue("client")]
    ClientOrigin = 0,

    [StrValue("matchmaking_database")]
    MatchmakingDatabaseOrigin = 1,

    [StrValue("matchmaking_service")]
    MatchmakingServiceOrigin = 2,

    [StrValue("none")]
    NoOrigin = 3,
}

/// <summary>Like its base, but a text or a member without a counterpart is an error.</summary>
public abstract class StrictEnumConverter<T>(params T[] unwritten) : StringToEnumConverter<T>
    where T : struct, Enum
{
    public override object ConvertToDestinationType(Type destinationType, object? source, Context? context) =>
        source is string text && GetEnum(text) is var value && GetString(value) == text && !unwritten.Contains(value)
            ? value
            : throw new InvalidOperationException($"Can not convert {source} to {typeof(T).Name} enum");

    public override object? ConvertToSourceType(Type destinationType, object? destination) =>
        destination is not T value ? null
        : !unwritten.Contains(value) && GetString(value) is { } text ? text
        : throw new InvalidOperationException($"Can not convert {destination} to string value");
}

/// <summary>Like its base, but whatever is not known counts as the member "unknown".</summary>
public abstract class LenientEnumConverter<T> : StringToEnumConverter<T>
    where T : struct, Enum
{
    public override object ConvertToDestinationType(Type destinationType, object? source, Context? context) =>
        GetEnum(source as string);

    public override object? ConvertToSourceType(Type destinationType, object? destination) =>
        destination is not T value ? null : GetString(value) ?? "unknown";
}

public sealed class AccessConverter : StrictEnumConverter<MatchAccess>;

public sealed class MatchStateConverter() : StrictEnumConverter<MatchState>(MatchState.Arbitration, MatchState.Error);

public sealed class MatchPlayerStateConverter : StrictEnumConverter<MatchPlayerState>;

public sealed class OriginConverter : StrictEnumConverter<MatchOrigin>;

public sealed class MatchTemplateTypeConveter : LenientEnumConverter<MatchTemplateType>;

public sealed class NotificationTypeConverter : LenientEnumConverter<NotificationState>;
