using VexoGame.Player;
using VexoGame.UI;

namespace VexoGame.Screens.Profile;

/// <summary>The pictures that players show of themselves: wrestlers, or what else content names.</summary>
public static class Avatars
{
    /// <summary>The chosen picture; until there is one, that of the player's strongest wrestler.</summary>
    public static string Of(User user) =>
        UIHost.Current.GameData.ItemAvatarGameData.GetItemAvatarByAssetId(user.GetAvatar) is { Id: not "" } chosen
            ? chosen.AssetId
            : UIHost.Current.Wrestlers.MaxBy(wrestler => wrestler.Power)?.Data.ID ?? "";
}
