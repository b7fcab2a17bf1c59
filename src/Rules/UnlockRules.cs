using VexoGame.Rules.Sheets;

namespace VexoGame.Rules;

/// <summary>Decides whether locked content is open for a player.</summary>
public static class UnlockRules
{
    /// <summary>Whether all conditions are met; none at all leaves everything open.</summary>
    public static bool IsUnlocked(
        this GameData game,
        IEnumerable<UnlockRequirementDetailDefinition> requirements,
        IPlayerView player
    ) => requirements.All(condition => game.IsMet(condition, player));

    public static bool IsMet(this GameData game, UnlockRequirementDetailDefinition condition, IPlayerView player) =>
        game.Count(condition, player) >= condition.Value;

    static int Count(this GameData game, UnlockRequirementDetailDefinition condition, IPlayerView player)
    {
        switch (condition.RequirementType)
        {
            case ERequirementType.CHAPTERCOMPLETEDREQUIREMENT:
                return game.LastCompletedChapter(condition.CampaignId, player);
            case ERequirementType.CHARACTERSOWNEDAFFINITYREQUIREMENT:
                return player.OwnedWrestlers.Count(wrestler => wrestler.AffinityID == condition.CharacterTagData?.Id);
            case ERequirementType.CHARACTERSOWNEDTAGREQUIREMENT:
                return player
                    .OwnedWrestlers.SelectMany(wrestler => wrestler.CharacterTagIds)
                    .Count(tag => tag == condition.CharacterTagData?.Id);
            case ERequirementType.PLAYERLEVELREQUIREMENT:
                return player.Level;
            case ERequirementType.CompletePreviousLevel:
                // Whoever makes this condition has put its state into the value: 0 when met, 1 when not.
                return 0;
            default:
                game.LogError($"Undefined RequirementType: {condition.RequirementType}");
                return 0;
        }
    }

    /// <summary>The number of the last chapter that the player has completed, whatever was skipped before it.</summary>
    static int LastCompletedChapter(this GameData game, string campaignId, IPlayerView player) =>
        game.CampaignGameData.GetByIdCampaignDefinition(campaignId) is { } campaign
            ? campaign.Chapters.LastOrDefault(chapter => player.IsCompletedChapter(chapter.Chapter))?.ChapterNumber ?? 0
            : 0;
}
