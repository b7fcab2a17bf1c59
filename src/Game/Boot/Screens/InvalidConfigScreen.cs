using VexoGame.Core.Config;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Boot.Screens;

/// <summary>There is a newer version: offered, or demanded. A demand stays until the game is closed.</summary>
public sealed class InvalidConfigScreen : IndependentScreenBase
{
    UpgradeConfig _upgradeConfig = null!;

    /// <summary>The start may go on.</summary>
    public bool CanContinue { get; private set; }

    protected override bool HideOnContinue => false;

    public void Setup(UpgradeConfig config)
    {
        _upgradeConfig = config;
        CanContinue = !config.ShowUpgradePrompt;
        switch (config.UpgradePrompt)
        {
            case UpgradeConfig.EUpgradePrompt.Soft:
                string later = Loc(config.SoftPromptButton);
                Show(Loc(config.SoftPromptTitle), Loc(config.SoftPromptMsg), Loc(config.HardPromptButton), later);
                break;
            case UpgradeConfig.EUpgradePrompt.Hard:
                Show(Loc(config.HardPromptTitle), Loc(config.HardPromptMsg), Loc(config.HardPromptButton));
                break;
        }
    }

    protected override void OnConfirm() => WebView.Show(_upgradeConfig.AndroidURL);

    protected override void OnCancel() => CanContinue = true;
}
