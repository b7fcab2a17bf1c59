using VexoGame.Base;

namespace VexoGame.Core.AssetManagement;

/// <summary>Tells of a running download: 0 to 1, megabytes done, megabytes in all, megabytes per second.</summary>
public delegate void UpdateDownloadProgressCallback(
    float progressNormalized,
    int currentMb,
    int totalMb,
    int currentSpeedMBps
);

/// <summary>
/// Fetches what is missing of a content label. Less than a megabyte is not worth a download at start.
/// </summary>
sealed class AddressableDownloader(IContentBundles bundles)
{
    const float Megabyte = 1 << 20;
    const float PollSeconds = 0.1f;

    public async Task CheckAndShowPromptDownload(string label, Func<long, Task> askForDownload)
    {
        long megabytes = await MissingMegabytes(label, nameof(CheckAndShowPromptDownload));
        if (megabytes > 0)
            await askForDownload(megabytes);
    }

    public async Task CheckContentUpdateAsync(
        string label,
        Action onStarted,
        UpdateDownloadProgressCallback reportProgress
    )
    {
        if (await MissingMegabytes(label, nameof(CheckContentUpdateAsync)) < 1)
            return;
        var clock = CoroutineExecuter.Instance;
        DownloadStatus status = default;
        var download = bundles.DownloadAsync(label, now => status = now);
        onStarted();
        double lastTime = clock.Stage!.RealNow;
        float lastMegabytes = 0;
        int tenth = -1;
        while (!download.IsCompleted)
        {
            await clock.WaitReal(PollSeconds);
            double time = clock.Stage!.RealNow;
            float megabytes = status.DownloadedBytes / Megabyte;
            float speed = (megabytes - lastMegabytes) / (float)(time - lastTime);
            reportProgress(status.Percent, (int)megabytes, (int)(status.TotalBytes / Megabyte), (int)speed);
            (lastTime, lastMegabytes) = (time, megabytes);
            if (tenth == (int)(status.Percent * 10))
                continue;
            tenth = (int)(status.Percent * 10);
            Log(nameof(CheckContentUpdateAsync), $"Downloading assets percent: {status.Percent}");
        }
        await download;
    }

    async Task<long> MissingMegabytes(string label, string step)
    {
        if (string.IsNullOrEmpty(label))
            throw new InvalidOperationException(
                $"[AddressableDownloader.{step}] Failed bundlesLabel is null or empty definition"
            );
        long bytes = await bundles.GetDownloadSizeAsync(label);
        long megabytes = (long)(bytes / Megabyte);
        Log(step, $"{label} Download size: {bytes} -- {megabytes}MB");
        return megabytes;
    }

    static void Log(string step, string message) => Logger.Log($"[AddressableDownloader.{step}] {message}");
}
