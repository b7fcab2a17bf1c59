/*
 * Answers the rules' questions about a player from values set at creation, with Coins as the
 * balance of whatever currency is asked for and no items in stock.
 */
using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Rules.Sheets;

/// <summary>A player who has what a test says.</summary>
sealed class Player : IPlayerView
{
    public int Level { get; init; }
    public int Coins { get; init; }
    public string[] Chapters { get; init; } = [];
    public IEnumerable<WrestlerData> OwnedWrestlers { get; init; } = [];

    public bool IsCompletedChapter(string campaignChapterId) => Chapters.Contains(campaignChapterId);

    public int GetCurrencyBalance(string currencyId) => Coins;

    public int GetItemCount(string itemId) => 0;
}
