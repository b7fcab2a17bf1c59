using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.Player.Pvp;

/// <summary>The duels whose cards the player has seen, and where each of them stands.</summary>
public sealed class PvpEventState(IPlayerView player)
{
    readonly Dictionary<string, PvpEventData> _duels = [];

    public void UpdateState(string eventId, PvpEventData duel) => _duels[eventId] = duel;

    /// <summary>What no card has shown yet hasn't been announced.</summary>
    public EventState GetEventState(string eventId) =>
        _duels.GetValueOrDefault(eventId)?.GetEventState(player) ?? EventState.BeforePreview;
}
