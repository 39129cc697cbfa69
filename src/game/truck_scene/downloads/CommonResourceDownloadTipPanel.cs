/*
 * Asks the player to confirm a download, or starts it at once, and follows it by events until it
 * is complete. The opener passes sizes, bundle keys and callbacks in the data object, and the
 * panel starts the download only through okAction. Handlers set up in OnOpen pick out the events
 * of the awaited bundles or vehicle, and update byte counts and two completion flags. Once both
 * flags are set, the panel closes and calls downloadEndAction; an error closes it and shows the
 * error code instead.
 */
namespace Zanth.Common;

/// <summary>Describes the asset bundles, and optionally a vehicle, that a feature needs to download. Sizes are in bytes.</summary>
public sealed class ResourceDownloadTipPanelData : UIPanelData
{
    public Dictionary<string, AbConfigData> abData = [];

    /// <summary>Whether the download starts without asking the player.</summary>
    public bool autoDownload;

    /// <summary>The callback that starts the download.</summary>
    public Action? okAction;

    /// <summary>Whether the download is already running.</summary>
    public bool isDownloading;
    /// <summary>
    /// Counts the bundles only; truckByteSize is added to it for the total.
    /// </summary>
    public float byteSize;

    /// <summary>Called when all downloads have finished.</summary>
    public Action? downloadEndAction;

    /// <summary>Whether the bundles are complete, so that only the vehicle is missing.</summary>
    public bool abComplete;
    public bool hasTruck;
    public int truckId;
    public float truckByteSize;
    public bool isTruckDownloading;
}

/// <summary>Asks whether to download the missing content, and shows the download's progress.</summary>
public sealed class CommonResourceDownloadTipPanel : UIPanel, IBackKeyHandler
{
    const float Megabyte = 1024 * 1024;

    public Text text_des = null!,
        text_progress = null!;
    public Slider bar = null!;
    public SceneObject ctn_prompt = null!,
        ctn_downloading = null!,
        ctn_keepPlaying = null!;

    ResourceDownloadTipPanelData data = new();
    float mDownloadedByteSize,
        mTruckDownloadedByteSize;
    bool mDownloadComplete,
        mTruckDownloadComplete;

    float Total => data.byteSize + (data.hasTruck ? data.truckByteSize : 0);

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        if (uiData is not ResourceDownloadTipPanelData asked)
            return;
        data = asked;
        // abComplete counts only together with a vehicle; without one, the panel waits for the
        // bundles' complete event. With 30 MB of complete bundles and a 10 MB vehicle, the bar
        // starts at 30 / 40 = .75.
        mDownloadComplete = data.hasTruck && data.abComplete;
        mTruckDownloadComplete = !data.hasTruck;
        mDownloadedByteSize = mDownloadComplete ? data.byteSize : 0;
        mTruckDownloadedByteSize = 0;
        Listen();
        Draw();
        // Bundles that are already downloading skip okAction, even with autoDownload. With a
        // vehicle, isDownloading is ignored, so the prompt stays until OK, autoDownload or the
        // vehicle's first progress event.
        bool runs = !data.hasTruck && data.isDownloading;
        ShowDownloading(runs);
        if (!runs && data.autoDownload)
            OnClickOK();
    }

    void Listen()
    {
        Hear<ResourceDownloadingEvent>(e =>
        {
            if (!IsAwaited(e.bundles))
                return;
            mDownloadedByteSize = e.downloadMultiCurrSize;
            Draw();
        });
        Hear<ResourceDownloadCompleteEvent>(e =>
        {
            if (!IsAwaited(e.bundles))
                return;
            mDownloadComplete = true;
            EndWhenComplete();
        });
        Hear<ResourceDownloadErrorEvent>(e =>
        {
            if (!IsAwaited(e.bundles))
                return;
            CloseSelf();
            TruckResourceDownloadTipPanel.ShowDownloadError(e.errorCode);
        });
        Hear<TruckAbDownloadingEvent>(e =>
        {
            if (!IsAwaited(e.TruckId))
                return;
            // Progress is used as a fraction of the vehicle's size, whereas the bundles' event
            // brings bytes.
            mTruckDownloadedByteSize = e.Progress * data.truckByteSize;
            ShowDownloading(true);
            Draw();
        });
        Hear<TruckAbDownloadEndEvent>(e =>
        {
            if (!IsAwaited(e.TruckId))
                return;
            mTruckDownloadComplete = true;
            EndWhenComplete();
        });
        Hear<TruckAbDownLoadErrorEvent>(e =>
        {
            if (!IsAwaited(e.TruckId))
                return;
            CloseSelf();
            TruckResourceDownloadTipPanel.ShowDownloadError(e.errorCode);
        });
    }

    /// <summary>
    /// One shared bundle is enough, so a batch that also holds other bundles matches.
    /// </summary>
    bool IsAwaited(IEnumerable<string> bundles) => bundles.Any(data.abData.ContainsKey);

    bool IsAwaited(int truckId) => data.hasTruck && truckId == data.truckId;

    void ShowDownloading(bool downloading)
    {
        ctn_prompt.SetActive(!downloading);
        ctn_downloading.SetActive(downloading);
        ctn_keepPlaying.SetActive(downloading);
        // The prompt rounds up to whole megabytes: 1.5 MB is shown as 2.
        text_des.Value = downloading
            ? Localization_Zanth.GetString_Zanth("download_note")
            : Localization_Zanth.Format("download_tip", (int)MathF.Ceiling(Total / Megabyte));
    }

    void Draw()
    {
        // The check avoids dividing by a total of 0. The text is computed from the clamped bar, so
        // both agree.
        bar.Value = Total > 0 ? Math.Clamp((mDownloadedByteSize + mTruckDownloadedByteSize) / Total, 0, 1) : 0;
        text_progress.Value = LocalNumbers.Megabytes(Total * bar.Value / Megabyte, Total / Megabyte);
    }

    /// <summary>
    /// Called after either completion event, since bundles and vehicle may finish in any order;
    /// only the later one gets past the check.
    /// </summary>
    void EndWhenComplete()
    {
        if (!mDownloadComplete || !mTruckDownloadComplete)
            return;
        CloseSelf();
        data.downloadEndAction?.Invoke();
    }

    public void OnClickOK()
    {
        ShowDownloading(true);
        data.okAction?.Invoke();
    }

    public void OnBackKey() => CloseSelf();
}
