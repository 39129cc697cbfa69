/*
 * Fetches the asset bundle of the cell's picture and shows either a progress bar or a download
 * mark. InitDownload runs whenever the cell is filled and joins a download that is already
 * running. A failed download leads from OnDownloadError through a pause back to StartDownload, as
 * long as the device is online. Cells change their picture, so progress and errors count only
 * while the id is still the same.
 */
namespace Zanth.Common;

// A download outlives its cell. A cell that shows the same picture later attaches itself to it.

partial class StripItem
{
    public SceneObject img_download = null!;
    public Slider downloadProgress = null!;

    int failures;
    Tween? retry;

    string Url => ContentHost.Fix(config.abUrl);
    bool NeedsDownload => stripId != "" && Query.IsStripNeedDownloadQuery(stripId);
    bool IsDownloading => AssetBundleDownload_Zanth.InstanceZanth.IsAssetDownloading_Zanth(Url);

    void InitDownload()
    {
        failures = 0;
        // A retry left from the previous picture would otherwise start a download for the new one,
        // because StartDownload reads the current fields.
        retry?.Kill();
        if (IsDownloading)
            StartDownload();
        else
            RefreshDownload();
    }

    void StartDownload()
    {
        string id = stripId;
        retry?.Kill();
        downloadProgress.Value = 0;
        AssetBundleDownload_Zanth.InstanceZanth.RequestAssetBundleAsync_Zanth(
            config.Bundle,
            Url,
            Object,
            RefreshDownload,
            downloadErrorCallback: _ =>
            {
                if (id == stripId)
                    OnDownloadError();
            },
            downloadingCallback: progress =>
            {
                if (id == stripId)
                    downloadProgress.Value = progress;
            }
        );
        // Comes after the request, because the bar is shown only once IsDownloading is true.
        RefreshDownload();
    }

    /// <summary>Tries again after a pause. Without a network the cell waits for the player's next tap.</summary>
    void OnDownloadError()
    {
        RefreshDownload();
        // The first failure waits SecondsAfter(1), the second SecondsAfter(2); InitDownload starts
        // the count again.
        if (Engine.Device.IsOnline)
            retry = Engine.Tweens.Call(DownloadBackoff.SecondsAfter(++failures), StartDownload, this, unscaled: true);
    }

    void RefreshDownload()
    {
        downloadProgress.Object.SetActive(IsDownloading);
        img_download.SetActive(!IsDownloading && NeedsDownload && IsReached);
    }
}
