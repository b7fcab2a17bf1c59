using VexoGame.Rules.Sheets;

namespace VexoGame.UI;

/// <summary>Whom content means when it names a wrestler's picture.</summary>
static class Featured
{
    /// <summary>The wrestler may stand alone, or in one of the sizes that pages know.</summary>
    public static readonly string[] Endings = ["_FullBody", "_Portrait", "_Pose", ""];

    public static WrestlerData? Find(string assetId) =>
        Endings
            .Where(assetId.EndsWith)
            .Select(ending =>
                UIHost.Current.GameData.Characters.Characters.GetValueOrDefault(assetId[..^ending.Length])
            )
            .FirstOrDefault(wrestler => wrestler != null);
}
