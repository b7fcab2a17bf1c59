using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>How strong a wrestler is, by the very rule that players see.</summary>
static class Strength
{
    public static int PowerOf(this GameData game, Wrestler wrestler)
    {
        if (game.Characters.GetWrestler(wrestler.Slug) is not { } definition)
            return 0;
        var template = new WrestlerTemplate(game, definition, wrestler.Level, wrestler.Rank, wrestler.IsAscended);
        template.MovesController.UpdateMovesLevels(wrestler.Moves);
        template.SetGearProgress(wrestler.GearTier, wrestler.Gear);
        return template.Power;
    }
}
