using static Zanth.Localization.Localization_Zanth;

namespace Zanth;

/// <summary>One row of the vehicle list. Rows are reused, so a refresh must overwrite all state.</summary>
public sealed class TruckListItem : Component, ICanSendEvent
{
    /// <summary>The smallest fill that leaves room for the progress bar's rounded ends.</summary>
    const float MinBarFill = .1f;

    public SceneObject ctn_unDownload = null!,
        ctn_lock = null!,
        ctn_atDoor = null!,
        ctn_unComplete = null!,
        ctn_completed = null!,
        ctn_forward = null!;

    /// <summary>The lamp over the vehicle that stands in the hall.</summary>
    public SceneObject ctn_lightCom = null!;
    public SceneObject btn_view = null!,
        btn_download = null!;

    /// <summary>The vehicle's picture, which does the same as the button beside it.</summary>
    public SceneObject btn_picture = null!;

    /// <summary>It leads from the vehicle at the door to where the player lets it in.</summary>
    public SceneObject btn_workshop = null!;
    public Image img_car = null!;
    public Text text_title = null!,
        text_lock = null!,
        text_whereabouts = null!,
        text_progress = null!,
        text_completeTime = null!;
    public Slider bar = null!;

    int mTruckId,
        mBeforeTruckId,
        mOtherBeforeTruckId;

    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;

    protected override void OnCreate()
    {
        // Any vehicle's download refreshes the row: when the hall shows that vehicle, it unloads the bundle of this row's picture.
        this.Hear<TruckAbDownloadEndEvent>(_ => RefreshShowByState());
        this.Hear<TruckListPictureTakenEvent>(e =>
        {
            if (e.TruckId == mTruckId)
                RefreshShowByState();
        });
        this.Hear<TruckAbDownloadingEvent>(_ => ShowDownloadState());
        this.Hear<TruckAbDownLoadErrorEvent>(_ => ShowDownloadState());
    }

    /// <param name="truckId">The vehicle to show, or 0 for an empty row.</param>
    /// <param name="before">The vehicle that has to be finished before this one comes.</param>
    /// <param name="otherBefore">Another one that has to be finished, too, or 0.</param>
    public void Refresh(int truckId, int before, int otherBefore)
    {
        mTruckId = truckId;
        mBeforeTruckId = before;
        mOtherBeforeTruckId = otherBefore;
        RefreshShowByState();
    }

    void RefreshShowByState()
    {
        var state = mTruckId == 0 ? TruckListItemState.None : Trucks.GetTruckListItemState(mTruckId);
        bool isAtDoor = Trucks.GetCompleteTruckIdList().Contains(mBeforeTruckId),
            // The files of a vehicle whose turn has not come are no business of the player's. The hall fetches them in time.
            isMissing = Trucks.IsNeedTruckAssetBundleUpdateQuery(mTruckId) && (state is not TruckListItemState.Lock || isAtDoor);
        if (state == TruckListItemState.Lock && isMissing)
            state = TruckListItemState.UnDownload;
        ShowParts(state, isMissing, isAtDoor);
        ShowVehicle(state);
        ShowStatus(state);
    }

    void ShowParts(TruckListItemState state, bool isMissing, bool isAtDoor)
    {
        bool isBegun = state is TruckListItemState.UnComplete or TruckListItemState.Completed;
        ctn_unDownload.SetActive(state == TruckListItemState.UnDownload);
        ctn_lock.SetActive(state == TruckListItemState.Lock && !isAtDoor);
        ctn_atDoor.SetActive(state == TruckListItemState.Lock && isAtDoor);
        btn_workshop.SetActive(ctn_atDoor.ActiveSelf);
        ctn_unComplete.SetActive(state == TruckListItemState.UnComplete);
        ctn_completed.SetActive(state == TruckListItemState.Completed);
        ctn_forward.SetActive(state == TruckListItemState.Forward);
        ctn_lightCom.SetActive(isBegun && mTruckId == Trucks.GetCurTruckId());
        btn_download.SetActive(isMissing);
        btn_view.SetActive(isBegun && !isMissing);
        btn_picture.SetActive(btn_view.ActiveSelf || btn_workshop.ActiveSelf);
    }

    List<int> VehiclesBefore() =>
        mOtherBeforeTruckId == 0 || Trucks.GetCompleteTruckIdList().Contains(mOtherBeforeTruckId)
            ? [mBeforeTruckId]
            : [mOtherBeforeTruckId, mBeforeTruckId];

    void ShowVehicle(TruckListItemState state)
    {
        bool isKnown = TruckFunc.Instance.HaveTargetTruck(mTruckId);
        img_car.Object.SetActive(isKnown);
        TruckFunc.Instance.SetTruckListAvatar(mTruckId, state, img_car);
        text_title.Value =
            isKnown ? TruckFunc.Instance.GetTruckTitle(mTruckId)
            : state == TruckListItemState.Forward ? GetString_Zanth("vehiclelist_wait")
            : "";
        text_title.Color = Styles.Current.Colours[state is TruckListItemState.Lock or TruckListItemState.Forward ? "light2" : "light"];
    }

    /// <summary>Writes the line under the title, which each state has for itself.</summary>
    void ShowStatus(TruckListItemState state)
    {
        switch (state)
        {
            case TruckListItemState.UnDownload:
                ShowDownloadState();
                break;
            case TruckListItemState.Lock:
                text_lock.Value = TruckFunc.Instance.HaveTargetTruck(mBeforeTruckId)
                    ? Format("vehicles_after", string.Join(" + ", VehiclesBefore().Select(TruckFunc.Instance.GetTruckTitle)))
                    : GetString_Zanth("coming_soon");
                break;
            case TruckListItemState.UnComplete:
                int percent = Trucks.GetTruckCompleteStepPercent(mTruckId);
                text_progress.Value = LocalNumbers.Percent(percent);
                bar.Value = percent == 0 ? 0 : Math.Max(MinBarFill, percent / 100f);
                break;
            case TruckListItemState.Completed:
                text_completeTime.Value = Trucks.GetTruckRefitDoneTime(mTruckId) is { Length: > 0 } day
                    ? Format("vehicles_finished", LocalTimes.Day(day))
                    : GetString_Zanth("finished");
                break;
        }
    }

    void ShowDownloadState() =>
        text_whereabouts.Value = TruckResourceLoadController.InstanceZanth.IsAssetDownloading(mTruckId)
            ? Format("download_truck", text_title.Value)
            : GetString_Zanth("vehicles_not_here");

    public void OnPictureClick()
    {
        if (btn_workshop.ActiveSelf)
            OnBtnWorkshopClick();
        else
            OnBtnViewClick();
    }

    public void OnBtnViewClick()
    {
        if (!Trucks.IsNeedTruckAssetBundleUpdateQuery(mTruckId))
        {
            TruckManager.InstanceZanth.RecordAudioTime();
            this.SendEvent(new TruckPreviewEvent(mTruckId));
        }
        else if (!PopDownloadTruckTipPanel())
            UIKit.OpenPanel(
                UICfg.CommonDownloadTruckNoNetWorkPanel,
                uiData: new CommonDownloadTruckNoNetWorkPanelData(retry: PopDownloadTruckTipPanel)
            );
    }

    public void OnBtnWorkshopClick()
    {
        this.SendEvent(new TruckMenuRefreshEvent(TruckHallMenuItemType.WorkShop));
        TruckMainPanel.Current?.LetNextVehicleIn(mTruckId);
    }

    /// <summary>Opens the download dialog. Returns false when there is no network.</summary>
    public bool PopDownloadTruckTipPanel()
    {
        var downloads = TruckResourceLoadController.InstanceZanth;
        if (downloads.GetTruckDownloadNetState() == TruckDownloadNetState.NoNet)
            return false;
        int truckId = mTruckId;
        UIKit.OpenPanel(
            UICfg.TruckResourceDownloadTipPanel,
            uiData: new CommonResourceDownloadTipPanelData
            {
                TruckId = truckId,
                DownloadTipDesKey = "truck_list_update",
                OkAction = () =>
                    downloads.DownloadTruckAssetBundleByTruckId(truckId, TruckDownloadType.UserClick, TruckDownloadBeginSource.TruckList),
            }
        );
        return true;
    }
}
