using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>What the player sees while the game starts: the step it is at, and the download if there is one.</summary>
public sealed class LoadingUI : Node
{
    string _status = "";
    float _progress;
    bool _downloads;
    (float Progress, int CurrentMb, int TotalMb, int Speed) _download;

    public LoadingUI() =>
        Add(Column(DownloadPanel(), StatusPanel()).Gap(60).Wide(900).Align(Side.Middle, Side.End).Pad(0, 0, 0, 90));

    Node StatusPanel() =>
        Column(
            Row(
                Text(() => _status, Theme.Strong).Named("Status"),
                Space(),
                Text(() => $"{(int)(_progress * 100)}", Theme.Heading).Named("Progress")
            ),
            Bar(() => _progress, Theme.Gold, 22)
        );

    Node DownloadPanel() =>
        Column(
                Row(
                    Text(() => $"{(int)(_download.Progress * 100)}%", Theme.Heading).Named("DownloadPercentage"),
                    Space(),
                    Text(() => $"{_download.CurrentMb}MB/{_download.TotalMb}MB", Theme.Strong).Named("DownloadValue"),
                    Text(() => $"{_download.Speed}mbps", Theme.Small).Named("DownloadSpeed")
                ),
                Bar(() => _download.Progress, Theme.Cyan, 22)
            )
            .ShownIf(() => _downloads);

    /// <summary>The name of the step, and how far the start has come from 0 to 1.</summary>
    public void UpdateLoadingStatusUI(string status, float progress) => (_status, _progress) = (status, progress);

    public void OnStartRemoteDownloading() => _downloads = true;

    public void OnUpdateRemoteDownloadProgress(float progress, int currentMb, int totalMb, int speedMBps) =>
        _download = (progress, currentMb, totalMb, speedMBps);

    public void SetCompletedRemoteDownloading() => _downloads = false;
}
