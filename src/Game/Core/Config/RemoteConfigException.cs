namespace VexoGame.Core.Config;

/// <summary>Why the game got no settings from its backend.</summary>
public sealed class RemoteConfigException(RemoteConfigException.ErrorCode code, string? response = null)
    : Exception(response == null ? $"{code}\nCode: {(int)code}" : $"RemoteConfigException: {code}\nCode: {(int)code}")
{
    public enum ErrorCode
    {
        TimeOut = 1,
        MaxTries = 2,
        ConnectionError = 3,
        Failed = 4,
        InvalidConfiguration = 5,
        Unknown = 999,
    }

    public ErrorCode Code => code;

    /// <summary>What the service said, if it said anything.</summary>
    public string? Response => response;
}
