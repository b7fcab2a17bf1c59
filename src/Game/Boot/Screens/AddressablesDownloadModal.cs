using static VexoGame.UI.Kit;

namespace VexoGame.Boot.Screens;

/// <summary>A large download is about to begin.</summary>
public sealed class AddressablesDownloadModal : IndependentScreenBase
{
    /// <summary>Until the player has agreed.</summary>
    public bool IsVisible { get; private set; }

    public void Setup(long downloadSizeMB)
    {
        IsVisible = true;
        Show(
            Loc("addressables/DownloadPrompt_title"),
            Loc("addressables/DownloadPrompt_msg").Replace("{0}", $"{downloadSizeMB}MB"),
            Loc("addressables/DownloadPrompt_ok")
        );
    }

    protected override void OnConfirm() => IsVisible = false;
}
