using VexoGame.Core;
using VexoGame.UI;

namespace VexoGame.Tests.Play.Boot;

public sealed class ClockTests
{
    [Fact]
    public async Task A_day_ends_once_whenever_somebody_looks_next()
    {
        int ticks = int.MaxValue - 500; // wraps around within the first second
        int days = 0;
        long warp = 0;
        var start = new DateTime(2026, 3, 14, 23, 59, 59, DateTimeKind.Utc);
        var clock = new Clock(() => Task.FromResult(start), () => warp, () => ticks)
        {
            OnHasDayEndedEvent = () => days++,
        };
        await clock.SynchronizeClockAsync();
        Assert.Equal((start, 0), (clock.Time, days));

        ticks = unchecked(ticks + 1000);
        Assert.Equal((start.AddSeconds(1), 1), (clock.Time, days));
        _ = clock.Time;
        Assert.Equal(1, days);

        warp = TimeSpan.MillisecondsPerDay;
        Assert.Equal((start.AddSeconds(1).AddDays(1), 2), (clock.Time, days));
    }

    [Theory]
    [InlineData("2.03:00:00", "2d")]
    [InlineData("1.02:00:05", "1d 2h 5s")]
    [InlineData("03:20:00", " 3h 20m")]
    [InlineData("-01:00:00", "")]
    public void Countdowns_name_what_matters(string span, string expected) =>
        Assert.Equal(expected, TimeSpan.Parse(span).ToDateString());
}
