using VexoGame.Rules.Sheets;

namespace VexoGame.UI;

/// <summary>Whom content means when it names a wrestler's picture.</summary>
static class Featured
{
    const string Picture = "_FullBody";

    public static WrestlerData? Find(string assetId) =>
        assetId.EndsWith(Picture, StringComparison.Ordinal)
            ? UIHost.Current.GameData.Characters.GetWrestler(assetId[..^Picture.Length])
            : null;
}
