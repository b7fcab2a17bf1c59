using VexoGame.Base;

namespace VexoGame.Core;

/// <summary>From which sources, and by which job, this build was made. All empty in a build made by hand.</summary>
public static class BuildInfo
{
    static string ManifestFile => Path.Combine(AppContext.BaseDirectory, "assets", "build.json");

    public static string? ScmCommitId { get; private set; } = "";
    public static string? ScmBranch { get; private set; } = "";
    public static string? BuildNumber { get; private set; } = "";
    public static string? BuildStartTime { get; private set; } = "";
    public static string? BundleId { get; private set; } = "";
    public static string? EngineVersion { get; private set; } = "";
    public static string? XCodeVersion { get; private set; } = "";
    public static string? TargetName { get; private set; } = "";

    public static void Initialize()
    {
        if (!File.Exists(ManifestFile))
            return;
        try
        {
            LoadInfo(Json.DecodeMap(File.ReadAllBytes(ManifestFile)));
        }
        catch (Exception fault) when (fault is IOException or FormatException or System.Text.Json.JsonException)
        {
            Logger.LogException(fault, "Failed to initialize build info");
        }
    }

    public static void LoadInfo(JsonMap manifest)
    {
        string? Text(string key) => manifest.GetValueOrDefault(key)?.ToString();
        ScmCommitId = Text("scmCommitId");
        ScmBranch = Text("scmBranch");
        BuildNumber = Text("buildNumber");
        BuildStartTime = Text("buildStartTime");
        BundleId = Text("bundleId");
        EngineVersion = Text("nuvraVersion");
        XCodeVersion = Text("xcodeVersion");
        TargetName = Text("cloudBuildTargetName");
    }
}
