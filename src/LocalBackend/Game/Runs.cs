namespace VexoGame.LocalBackend.Game;

/// <summary>What comes again and again, such as a season, has runs; a record belongs to one of them.</summary>
static class Runs
{
    /// <summary>A run is known by its start, also when a later edition has moved that by some days.</summary>
    /// <param name="over">When the player's run ended, if that is known: what begins then is another.</param>
    public static bool IsRun(this DateTime season, DateTime start, DateTime end, DateTime? over = null) =>
        season == start || ((season - start).Duration() < (end - start) / 2 && !(over <= start));
}
