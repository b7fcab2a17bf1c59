using VexoGame.Rules.Sheets;

namespace VexoGame.Rules;

/// <summary>
/// What the rules may ask of a player; the game answers from the signed-in user, the backend from its store.
/// </summary>
public interface IPlayerView
{
    int Level { get; }

    /// <summary>The definition of every wrestler owned, once for each that the player has of it.</summary>
    IEnumerable<WrestlerData> OwnedWrestlers { get; }

    bool IsCompletedChapter(string campaignChapterId);

    int GetCurrencyBalance(string currencyId);

    int GetItemCount(string itemId);
}
