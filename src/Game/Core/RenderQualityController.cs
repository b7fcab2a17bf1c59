namespace VexoGame.Core;

/// <summary>Watches how smoothly the game runs, and says how much decoration it can afford.</summary>
public sealed class RenderQualityController
{
    public const int HighestLevel = 3;
    const int kFilterNumberOfFrames = 3;
    const int kFPSToDecreaseQuality = 30;
    const int kFPSToIncreaseQuality = 45;

    readonly Queue<int> _frameSample = [];
    float _timePassed;
    int _framesCount;

    /// <summary>From 0 to <see cref="HighestLevel"/>.</summary>
    public int QualityLevel { get; private set; }

    /// <summary>The mean of the last three seconds.</summary>
    public int CurrentFps { get; private set; }

    /// <summary>Whether the rate is written on the screen.</summary>
    public bool ShowsFps { get; private set; }

    public void ShowFPS(bool show) => ShowsFps = show;

    /// <summary>Once for every frame, with the seconds that it really took.</summary>
    public void Update(float delta)
    {
        _framesCount++;
        _timePassed += delta;
        if (_timePassed >= 1)
        {
            UpdateFPSFilter();
            _timePassed = 0;
        }
        if (CurrentFps < kFPSToDecreaseQuality)
            QualityLevel = Math.Max(0, QualityLevel - 1);
        else if (CurrentFps > kFPSToIncreaseQuality)
            QualityLevel = Math.Min(HighestLevel, QualityLevel + 1);
    }

    void UpdateFPSFilter()
    {
        _frameSample.Enqueue(_framesCount);
        if (_frameSample.Count > kFilterNumberOfFrames)
            _frameSample.Dequeue();
        CurrentFps = _frameSample.Sum() / kFilterNumberOfFrames;
        _framesCount = 0;
    }
}
