using VexoGame.Engine;
using VexoGame.UI;

namespace VexoGame.Screens.Duels;

/// <summary>
/// Whoever has become better since the last look at a ranking climbs to the new place, past everybody overtaken.
/// </summary>
sealed class RankClimb(Scroll list, string duelId) : Node
{
    const float Pause = 0.5f;
    const float SecondsPerRow = 0.3f;
    const float Longest = 1.6f;

    bool _isDone;

    protected override void OnLateFrame()
    {
        if (_isDone || list.All().OfType<LeaderboardBannerUI>().ToList() is not [{ Box.Height: > 0 }, ..] rows)
            return;
        _isDone = true;
        if (rows.Find(row => row.IsOwn) is not { } own)
            return;
        var seen = ReferenceHolder.Instance.UIContextHolderInstance.seenRanks;
        long before = seen.GetValueOrDefault(duelId, own.Rank);
        seen[duelId] = own.Rank;
        var passed = rows.Where(row => row.Rank > own.Rank && row.Rank <= before).ToList();
        if (passed.Count > 0)
            Stage.Run(() => Climb(own, passed));
    }

    async Task Climb(LeaderboardBannerUI own, List<LeaderboardBannerUI> passed)
    {
        float step = own.Box.Height;
        float way = HeightOf(passed[^1]) - HeightOf(own);
        var places = passed.ConvertAll(row => HeightOf(row) - HeightOf(own));
        own.Layer = 1;
        list.Reveal(own);
        Stand(way);
        await WaitReal(Pause);
        await Animate(Math.Min(Longest, Pause + passed.Count * SecondsPerRow), t => Stand(way * (1 - t)), real: true);
        own.Layer = 0;

        // Whom the own row hasn't reached yet still stands one place higher.
        void Stand(float below)
        {
            own.Shift = new(0, below);
            foreach (var (row, place) in passed.Zip(places))
                row.Shift = new(0, -step * Math.Clamp((below - place) / step + 1, 0, 1));
        }
    }

    static float HeightOf(Node row) => row.OnCanvas().Y - row.Shift.Y;
}
