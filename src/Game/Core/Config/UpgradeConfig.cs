/*
 * Decides whether to prompt for an upgrade, and holds the wording and the store links. The kind of
 * prompt comes from a key at the root and the texts from the separate "upgradeConfig" block, so
 * either can be present without the other. Built-in texts remain when that block is missing.
 */
using VexoGame.Base;

namespace VexoGame.Core.Config;

/// <summary>Whether a newer version is offered or demanded, and in which words: plain ones, or ids of texts.</summary>
public sealed class UpgradeConfig
{
    public enum EUpgradePrompt
    {
        None,
        Soft,
        Hard,
    }

    public UpgradeConfig(ConfigBlock root)
    {
        string prompt = root.Text("showUpgradePrompt", "none") ?? "";
        // TryParse also accepts numbers and lists, so IsDefined has to check the result: "2"
        // becomes Hard, while "7" and "Soft,Hard" (1 | 2 = 3) parse but match no member. These,
        // like an empty text, are logged and leave None, the enum's zero value.
        if (Enum.TryParse(prompt, ignoreCase: true, out EUpgradePrompt parsed) && Enum.IsDefined(parsed))
            UpgradePrompt = parsed;
        else
            Logger.LogWarning(
                $"[UpgradeConfig] Invalid prompt value '{prompt}'. Ignoring parse and setting it as 'None'."
            );
        if (root.Inner("upgradeConfig") is not { } block)
            return;
        // Property initializers have run before this body, so each property still holds its
        // built-in text here and can serve as its own fallback.
        HardPromptTitle = block.Text("hardPromptTitle", HardPromptTitle)!;
        HardPromptMsg = block.Text("hardPromptMsg", HardPromptMsg)!;
        HardPromptButton = block.Text("hardPromptButton", HardPromptButton)!;
        SoftPromptTitle = block.Text("softPromptTitle", SoftPromptTitle)!;
        SoftPromptMsg = block.Text("softPromptMsg", SoftPromptMsg)!;
        SoftPromptButton = block.Text("softPromptButton", SoftPromptButton)!;
        AndroidURL = block.Text("androidURL", AndroidURL)!;
        IosURL = block.Text("iOSURL", IosURL)!;
    }

    public EUpgradePrompt UpgradePrompt { get; }
    public bool ShowUpgradePrompt => UpgradePrompt != EUpgradePrompt.None;

    public string HardPromptTitle { get; } = "Update Required!";
    public string HardPromptMsg { get; } =
        "A new version is available on the store. Please update and restart to continue";
    public string HardPromptButton { get; } = "Update";
    public string SoftPromptTitle { get; } = "Update Available!";
    public string SoftPromptMsg { get; } =
        "A new version is available on the store. You can 'Continue' and download it later.";
    public string SoftPromptButton { get; } = "Continue";
    public string AndroidURL { get; } = "https://ruckus.example/download";
    public string IosURL { get; } = "";
}
