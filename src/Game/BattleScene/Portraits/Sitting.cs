using System.Diagnostics;
using SkiaSharp;

namespace VexoGame.BattleScene.Portraits;

/// <summary>
/// A picture on its way: the body grows in the background, then the picture is drawn in steps, and stored in the
/// background again.
/// </summary>
sealed class Sitting(PortraitOrder order, Task grown, IEnumerable<SKImage?> steps, Action<SKImage> store) : IDisposable
{
    readonly IEnumerator<SKImage?> _steps = steps.GetEnumerator();
    bool _isTaken;

    public PortraitOrder Order => order;

    /// <summary>Fails with whatever went wrong on the way.</summary>
    public Task Stored { get; private set; } = grown;

    /// <summary>Draws for as long as it may, if there is something to draw.</summary>
    public bool IsOver(TimeSpan patience)
    {
        if (!Stored.IsCompleted || Stored.IsFaulted)
            return Stored.IsFaulted;
        if (_isTaken)
            return true;
        for (long begin = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(begin) < patience; )
        {
            _steps.MoveNext();
            if (_steps.Current is not { } picture)
                continue;
            (_isTaken, Stored) = (true, Task.Run(() => store(picture)));
            break;
        }
        return false;
    }

    public void Dispose() => _steps.Dispose();
}
