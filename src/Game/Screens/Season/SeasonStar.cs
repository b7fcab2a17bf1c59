using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Screens.Season;

/// <summary>The wrestler whom a season is about, and whose shards lie along it.</summary>
static class SeasonStar
{
    const string Picture = "_FullBody";

    public static WrestlerData? Of(BattlePassDefinition? season) =>
        season is { HasFeatureAssetsId: true }
            ? UIHost.Current.GameData.Characters.GetWrestler(season.FeatureAssetsId.Replace(Picture, ""))
            : null;
}
