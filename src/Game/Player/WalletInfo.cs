using VexoGame.Base;
using VexoGame.Core.PersistentData;

namespace VexoGame.Player;

/// <summary>The wallet that is linked to the account. Its key is a credential, and its address stays on the device.</summary>
public sealed class WalletInfo(JsonMap data)
{
    public string WalletKey { get; } = data.Text("key");
    public DateTime LinkedDate { get; } = data.Moment("linkedDate");
    public string Address { get; init; } = PlayerPrefsUtils.GetWalletAddress();
    public bool HasWalletKey => WalletKey != "";
    public bool HasAddress => Address != "";
}
