using VexoGame.Base;

namespace VexoGame.Rules.Battle;

/// <summary>The stars of a finished battle: one for winning, one for health kept, one for the finisher.</summary>
public readonly record struct BattleRating(bool Won, bool Health, bool Finisher)
{
    public static BattleRating Of(GameplayDataStore data, DebugAttributes tuning)
    {
        if (data.Winner is not { IsAI: false } winner)
            return default;
        var wrestler = winner.WrestlerTemplate;
        return new(
            true,
            tuning.RatingConditionHealthPercent / 100 * wrestler.MaxHealth <= wrestler.Health,
            winner.IsFinisherMoveActivated
        );
    }

    public int GetStarCount() => !Won ? 0 : 1 + (Health ? 1 : 0) + (Finisher ? 1 : 0);

    /// <summary>The rating as the backend takes it.</summary>
    public JsonMap GetRatingDictionary() =>
        new()
        {
            ["value"] = (long)GetStarCount(),
            ["won"] = Won,
            ["health"] = Health,
            ["finisher"] = Finisher,
        };
}
