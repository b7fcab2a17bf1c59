using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.UI;

/// <summary>The player's last choices. A page writes them before it opens the next one, which reads them.</summary>
public sealed class UIContextHolder
{
    public BaseEventData? selectedEventData { get; set; }
    public CampaignDefinition? selectedCampaignDefinition { get; set; }

    /// <summary>The old battle that is fought once more: afterwards the campaign's map is still about it.</summary>
    public EventBattleDetailDefinition? repeatedBattle { get; set; }

    /// <summary>Whose big moment is shown. Who fights next is another matter.</summary>
    public WrestlerTemplate? celebratedWrestler { get; set; }

    /// <summary>The rank at which the player last saw themselves in each duel.</summary>
    public Dictionary<string, long> seenRanks { get; } = [];

    /// <summary>The shelf of the store that its next visit begins at.</summary>
    public string? selectedStoreTab { get; set; }
}
