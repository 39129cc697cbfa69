/*
 * A click leads to one of three results: a panel to choose from, a download, or an event that
 * brings the vehicle in. Everything turns on AwaitedTruckId, which is worked out anew at each read
 * from the current vehicle and the saved pick. Download events and enabling the object lead to
 * Refresh, which asks the download controller for the state instead of keeping a copy.
 */
namespace Zanth.Game;

/// <summary>
/// Replaces the refit button while the hall is empty. It chooses the next vehicle, downloads it if needed and drives it in.
/// </summary>
public sealed class WidgetNewVehicleButton : Component, ICanSendEvent
{
    const int NoTruck = -1;

    public SceneObject ctn_newVehicle = null!,
        ctn_download = null!;
    public LocalizationText_Zanth text_newVehicle = null!;
    public Text text_download = null!,
        text_progress = null!;
    public Slider bar = null!;

    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;
    static TruckResourceLoadController Downloads => TruckResourceLoadController.InstanceZanth;
    static bool IsCurTruckMissing => Trucks.IsNeedTruckAssetBundleUpdateQuery(Trucks.GetCurTruckId());

    /// <summary>The vehicle that the hall waits for: the current one while its bundle is missing, otherwise the picked one.</summary>
    static int AwaitedTruckId => IsCurTruckMissing ? Trucks.GetCurTruckId() : Trucks.GetCurTruckSelectId();

    protected override void OnCreate()
    {
        // The events' contents are ignored because Refresh looks up the awaited vehicle itself, so
        // news of another vehicle's download does no harm.
        this.Hear<TruckAbDownloadingEvent>(_ => Refresh());
        this.Hear<TruckAbDownloadEndEvent>(_ => Refresh());
        this.Hear<TruckAbDownLoadErrorEvent>(OnDownloadError);
    }

    protected override void OnEnable() => Refresh();

    public void OnNewVehicleBtnClick()
    {
        // New vehicles are offered only when none is awaited. If vehicle 7 is already picked, the
        // list stays empty and the click goes straight on with 7.
        var offered = AwaitedTruckId == NoTruck ? Trucks.GetNextTruckIds() : [];
        TruckManager.InstanceZanth.Bookmark.IsChoosing = offered.Count > 1;
        if (offered.Count > 1)
        {
            UIKit.OpenPanel(UICfg.TruckSelectPanel, uiData: new TruckSelectPanelData { truckSelectGroup = offered });
            return;
        }
        // Saving the single offer changes what AwaitedTruckId returns, so this must come before
        // the call below.
        if (offered is [int only])
            TruckDataController.InstanceZanth.SetCurTruckSelectId(only);
        NewVehicleExec(AwaitedTruckId);
    }

    public void NewVehicleExec(int truckId)
    {
        new TruckOpenTAEvent
        {
            Truckopentype = TruckOpenTAEvent.ByNewVehicleButton,
            truckID = Trucks.GetCurTruckId(),
            truckIndex = Trucks.GetTruckIndexByTruckId(truckId),
        }.Track();
        // The order matters: a missing bundle can be downloaded, and only a vehicle with both
        // bundle and template may drive in.
        if (Trucks.IsNeedTruckAssetBundleUpdateQuery(truckId))
            StartDownload(truckId);
        else if (!TruckFunc.HasTruckTemplate(truckId))
            UIKit.OpenPanel(UICfg.CommonNoNetWorkPanel);
        else
        {
            TruckManager.InstanceZanth.AudioTime = 0;
            this.SendEvent(new TruckNewVehicleDisplayEvent());
        }
    }

    void StartDownload(int truckId)
    {
        switch (Downloads.GetTruckDownloadNetState())
        {
            case TruckDownloadNetState.NoNet:
                UIKit.OpenPanel(UICfg.CommonNoNetWorkPanel);
                break;
            case TruckDownloadNetState.Wifi:
                Begin();
                break;
            case TruckDownloadNetState.Data:
                // On mobile data nothing is downloaded until the player agrees, as Begin runs only
                // as the panel's OkAction.
                UIKit.OpenPanel(
                    UICfg.TruckResourceDownloadTipPanel,
                    uiData: new CommonResourceDownloadTipPanelData { TruckId = truckId, OkAction = Begin }
                );
                break;
        }

        void Begin()
        {
            Downloads.DownloadTruckAssetBundleByTruckId(truckId, TruckDownloadType.UserClick, TruckDownloadBeginSource.TruckHall);
            // Shows the progress at once, without waiting for the first download event.
            Refresh();
        }
    }

    void OnDownloadError(TruckAbDownLoadErrorEvent e)
    {
        // Must be checked before Refresh, which hides ctn_download once the download has stopped.
        // An error is shown only to a player who was watching this vehicle's progress.
        if (ctn_download.ActiveInHierarchy && e.TruckId == AwaitedTruckId)
            TruckResourceDownloadTipPanel.ShowDownloadError(e.errorCode);
        Refresh();
    }

    public void SwitchDownloadState(bool isDownload)
    {
        ctn_newVehicle.SetActive(!isDownload);
        ctn_download.SetActive(isDownload);
    }

    /// <summary>Shows the button, or the awaited vehicle's download progress, no matter who started the download.</summary>
    void Refresh()
    {
        // Events also arrive while the button is hidden. They can be skipped, because OnEnable
        // refreshes again.
        if (!Object.ActiveInHierarchy)
            return;
        int truckId = AwaitedTruckId;
        bool isDownload = Downloads.IsAssetDownloading(truckId);
        SwitchDownloadState(isDownload);
        text_newVehicle.ChangeKey_Zanth(IsCurTruckMissing ? "update_btn" : "home_newcar");
        if (!isDownload)
            return;
        text_download.Value = Localization_Zanth.Format("download_truck", TruckFunc.Instance.GetTruckTitle(truckId));
        bar.Value = Downloads.GetProgress(truckId);
        // The bar holds a fraction, so .42 becomes 42 percent.
        text_progress.Value = LocalNumbers.Percent(bar.Value * 100);
    }
}
