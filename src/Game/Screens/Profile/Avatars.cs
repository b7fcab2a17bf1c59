using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Screens.Profile;

/// <summary>The pictures that players show of themselves: each is a wrestler's.</summary>
public static class Avatars
{
    /// <summary>The chosen picture; until there is one, that of the player's strongest wrestler.</summary>
    public static Texture? Of(User user)
    {
        var chosen = UIHost.Current.GameData.ItemAvatarGameData.GetItemAvatarByAssetId(user.GetAvatar);
        return chosen.Id != "" ? Picture(chosen)
            : UIHost.Current.Wrestlers.MaxBy(wrestler => wrestler.Power) is { } strongest
                ? WrestlerParts.BustOf(strongest.Data)
            : null;
    }

    public static Texture? Picture(ItemAvatarDefinition avatar) =>
        WrestlerParts.BustOf(UIHost.Current.GameData.Characters.Characters.GetValueOrDefault(avatar.Id));
}
