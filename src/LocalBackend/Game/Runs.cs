namespace VexoGame.LocalBackend.Game;

/// <summary>What comes again and again, such as a season, has runs; a record belongs to one of them.</summary>
static class Runs
{
    /// <summary>A run is known by its start, also when a later edition has moved that by some days.</summary>
    public static bool IsRun(this DateTime season, DateTime start, DateTime end) =>
        season == start || (season - start).Duration() < (end - start) / 2;
}
