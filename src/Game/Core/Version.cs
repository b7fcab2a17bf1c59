using System.Globalization;
using VexoGame.Base;

namespace VexoGame.Core;

/// <summary>Which build of the game this is.</summary>
public sealed record Version(string BuildVersion, int BuildNumber, string ConfigTag, string VersionSuffix, string Env)
{
    public string GetVersion() => VersionSuffix == "" ? BuildVersion : $"{BuildVersion}-{VersionSuffix}";

    public override string ToString() =>
        $"Version Info:\nBuildVersion: {BuildVersion}\nBuildNumber: {BuildNumber}\nConfigTag: {ConfigTag}"
        + $"\nVersionSuffix: {VersionSuffix}\nEnv: {Env}";
}

/// <summary>Reads the version from the file beside the program.</summary>
public static class VersionBuilder
{
    public static string VersionJSONFilePath => Path.Combine(AppContext.BaseDirectory, "assets", "version.json");

    public static async Task<Version> LoadVersion()
    {
        try
        {
            var values = Json.DecodeMap(await File.ReadAllTextAsync(VersionJSONFilePath));
            string Text(string key) =>
                Convert.ToString(values.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";
            JsonHelpers.TryGetValueFromJson(values, nameof(Version.BuildNumber), out int number);
            return new(
                Text(nameof(Version.BuildVersion)),
                number,
                Text(nameof(Version.ConfigTag)),
                Text(nameof(Version.VersionSuffix)),
                Text(nameof(Version.Env))
            );
        }
        catch (Exception fault)
        {
            Logger.LogError($"[GameCore:LoadVersion] Error loading version file: {fault.Message}");
            throw;
        }
    }
}
