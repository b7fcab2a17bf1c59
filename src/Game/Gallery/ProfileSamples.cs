using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Screens.Profile;
using static VexoGame.UI.Kit;

namespace VexoGame.Gallery;

public static class ProfileSamples
{
    /// <summary>Not linked yet, and linked.</summary>
    [Sample]
    public static Node Wallets()
    {
        var linked = new WalletInfo(new() { ["key"] = "sample" }) { Address = "0x7e57" + new string('0', 32) + "c0de" };
        return Column(new WalletUIController(() => null), new WalletUIController(() => linked)).Wide(600);
    }
}
