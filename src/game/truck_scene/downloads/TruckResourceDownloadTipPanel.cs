namespace Zanth.Common;

public sealed class CommonResourceDownloadTipPanelData : UIPanelData
{
    public int TruckId = 1;

    /// <summary>The callback that starts the download.</summary>
    public Action? OkAction;
    public Action? DownloadEndAction;

    /// <summary>Called when the panel closes, for any reason, after the download has started.</summary>
    public Action? DownloadingCloseAction;

    /// <summary>The text key of the question.</summary>
    public string DownloadTipDesKey = "resource_download_tip";

    /// <summary>An automatic download starts without asking.</summary>
    public TruckDownloadType DownloadType = TruckDownloadType.UserClick;
}

/// <summary>Asks whether to download a vehicle and shows the progress. Closing the panel does not cancel the download.</summary>
public sealed class TruckResourceDownloadTipPanel : UIPanel, IBackKeyHandler
{
    public LocalizationText_Zanth text_title = null!,
        text_contentOkExplain = null!;
    public Image img_truck = null!;
    public Slider bar = null!;
    public Text txt_progress = null!;
    public SceneObject ctn_contentOk = null!,
        ctn_contentDownloading = null!;

    CommonResourceDownloadTipPanelData data = new();
    bool mIsDownloading;
    float mAbSize;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        data = uiData as CommonResourceDownloadTipPanelData ?? new();
        mAbSize = TruckFunc.Instance.GetDownloadTruckAbSize(data.TruckId);
        TruckFunc.Instance.SetTruckListAvatar(data.TruckId, TruckListItemState.Completed, img_truck);
        Hear<TruckAbDownloadingEvent>(OnDownloading);
        Hear<TruckAbDownloadEndEvent>(OnDownloadEnd);
        Hear<TruckAbDownLoadErrorEvent>(OnDownloadError);

        var downloads = TruckResourceLoadController.InstanceZanth;
        ShowDownloading(downloads.IsAssetDownloading(data.TruckId));
        ShowProgress(downloads.GetProgress(data.TruckId));
        if (!mIsDownloading && data.DownloadType == TruckDownloadType.Auto)
            OnOK();
    }

    public void OnOK()
    {
        ShowDownloading(true);
        data.OkAction?.Invoke();
    }

    public void OnBackKey() => CloseSelf();

    void OnDownloading(TruckAbDownloadingEvent e)
    {
        if (e.TruckId != data.TruckId)
            return;
        if (!mIsDownloading)
            ShowDownloading(true);
        ShowProgress(e.Progress);
    }

    void OnDownloadEnd(TruckAbDownloadEndEvent e)
    {
        if (e.TruckId != data.TruckId)
            return;
        data.DownloadEndAction?.Invoke();
        CloseSelf();
    }

    void OnDownloadError(TruckAbDownLoadErrorEvent e)
    {
        if (e.TruckId != data.TruckId)
            return;
        CloseSelf();
        ShowDownloadError(e.errorCode); // Without a message, a failure would look like success.
    }

    /// <summary>Shows a download error. A full disk, a corrupt file or a server error is not blamed on the player's connection.</summary>
    public static void ShowDownloadError(string errorCode)
    {
        string? reason =
            BundleInfo.IsDiskError(errorCode) ? "download_no_room"
            : BundleInfo.IsConnectionError(errorCode) ? null
            : "download_failed";
        UIKit.OpenPanel(
            UICfg.CommonNoNetWorkPanel,
            uiData: reason == null ? null : new NoNetworkData_Zanth { TitleKey = "common_download", TipKey_Zanth = reason }
        );
    }

    void ShowDownloading(bool isDownloading)
    {
        mIsDownloading = isDownloading;
        ctn_contentOk.SetActive(!isDownloading);
        ctn_contentDownloading.SetActive(isDownloading);
        string name = TruckFunc.Instance.GetTruckTitle(data.TruckId);
        text_title.Value = isDownloading ? Localization_Zanth.Format("download_truck", name) : name;
        text_contentOkExplain.ChangeKey_Zanth(isDownloading ? "download_note" : data.DownloadTipDesKey);
    }

    void ShowProgress(float progress)
    {
        bar.Value = progress;
        txt_progress.Value = LocalNumbers.Megabytes(bar.Value * mAbSize, mAbSize);
    }

    protected override void OnClose()
    {
        base.OnClose();
        if (mIsDownloading)
            data.DownloadingCloseAction?.Invoke();
    }
}
