using VexoGame.Rules.Sheets;

namespace VexoGame.UI;

/// <summary>The player's last choices. A page writes them before it opens the next one, which reads them.</summary>
public sealed class UIContextHolder
{
    public BaseEventData? selectedEventData { get; set; }
    public CampaignDefinition? selectedCampaignDefinition { get; set; }
}
