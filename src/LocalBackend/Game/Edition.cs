using VexoGame.Base;
using VexoGame.LocalBackend.Services;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>
/// The game data of a time: the document that clients download, and the tables that the rules go by. They change only
/// together.
/// </summary>
/// <param name="end">From when on its dates are no longer the calendar's.</param>
sealed class Edition(JsonMap document, IServerClock clock, DateTime end)
{
    readonly Lazy<(GameData Game, BackendSheets Sheets)> _tables = new(() =>
    {
        var game = GameData.Build(document, clock, new English());
        return (game, new BackendSheets(game));
    });

    public PublishedDocument Document { get; set; } = new(document);

    public GameData Game => _tables.Value.Game;

    public BackendSheets Sheets => _tables.Value.Sheets;

    public bool IsOutdated => end <= clock.UtcNow;
}
