using VexoGame.Base;
using VexoGame.Core.Config;
using VexoGame.Integrations.Platform;

namespace VexoGame.Boot;

/// <summary>Fetches the settings once for a start of the game.</summary>
/// <param name="failed">Told of a failure; without an exception when it was none of the expected ones.</param>
public sealed class RemoteConfigLoader(IOnlineServices services, Action<RemoteConfigException?> failed)
{
    static string EnvironmentFile => Path.Combine(AppContext.BaseDirectory, "assets", "config", "rc");

    /// <summary>None until a load has succeeded.</summary>
    public JsonMap? Config { get; private set; }

    /// <summary>Throws only when the services can't be reached; otherwise see whether there is a <see cref="Config"/>.</summary>
    public async Task InitializeAndLoadRemoteConfig(UserAttributes userAttributes, AppAttributes appAttributes)
    {
        try
        {
            var response = await services.FetchConfigAsync(ReadEnvironment(), userAttributes, appAttributes);
            Config = Check(response);
        }
        catch (Exception fault) when (fault is not RequestFailedException)
        {
            Logger.LogException(fault, "Error while Initialize And Load Remote Config");
            failed(fault as RemoteConfigException);
        }
    }

    static string ReadEnvironment()
    {
        if (File.Exists(EnvironmentFile))
            return File.ReadAllText(EnvironmentFile);
        Logger.LogError("[RemoteConfigLoader:SetEnvironment] Couldn't find config file.");
        return "";
    }

    static JsonMap Check(RemoteConfigResponse response) =>
        response switch
        {
            { Status: ConfigRequestStatus.Failed } => throw new RemoteConfigException(
                RemoteConfigException.ErrorCode.Failed
            ),
            { Status: ConfigRequestStatus.None } => throw new RemoteConfigException(
                RemoteConfigException.ErrorCode.Unknown
            ),
            { Status: ConfigRequestStatus.Pending } or { Origin: not ConfigOrigin.Remote } =>
                throw new RemoteConfigException(RemoteConfigException.ErrorCode.TimeOut),
            _ when response.Values.GetValueOrDefault("envName") is not string { Length: > 0 } =>
                throw new RemoteConfigException(RemoteConfigException.ErrorCode.InvalidConfiguration),
            _ => response.Values,
        };
}
