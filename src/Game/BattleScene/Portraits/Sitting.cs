using System.Diagnostics;
using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.BattleScene.Portraits;

/// <summary>
/// A picture on its way: the body grows in the background, then the picture is drawn in steps, and stored in the
/// background again.
/// </summary>
sealed class Sitting(PortraitOrder order, Task grown, IEnumerable<SKImage?> steps, Func<SKImage, Texture> store)
    : IDisposable
{
    readonly IEnumerator<SKImage?> _steps = steps.GetEnumerator();
    Task<Texture>? _stored;

    public PortraitOrder Order => order;

    /// <summary>What came of it, once it is over. Fails with whatever went wrong on the way.</summary>
    public Texture Picture
    {
        get
        {
            grown.GetAwaiter().GetResult();
            return _stored!.GetAwaiter().GetResult();
        }
    }

    /// <summary>Draws for as long as it may, if there is something to draw.</summary>
    public bool IsOver(TimeSpan patience)
    {
        if (_stored != null)
            return _stored.IsCompleted;
        if (!grown.IsCompletedSuccessfully)
            return grown.IsCompleted;
        for (long begin = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(begin) < patience; )
        {
            _steps.MoveNext();
            if (_steps.Current is not { } picture)
                continue;
            _stored = Task.Run(() => store(picture));
            break;
        }
        return false;
    }

    public void Dispose() => _steps.Dispose();
}
