namespace Zanth;

// This part puts another vehicle on the turntable: the next one, one from the list, or one that has just been downloaded.

partial class TruckMainPanel
{
    const float CutFadeSeconds = .2f;

    WidgetNewVehicleButton NewVehicleButton => btn_newVehicleContainer.Get<WidgetNewVehicleButton>()!;

    /// <summary>Whether the next vehicle is picked and downloaded, and only waits for the player to accept it.</summary>
    public static bool IsNextVehicleReady =>
        Trucks.CheckIsTruckTransitingQuery()
        && Trucks.GetCurTruckSelectId() is > 0 and var next
        && !Trucks.IsNeedTruckAssetBundleUpdateQuery(next);

    /// <summary>Lets in a vehicle that waits at the door, also in place of one that was chosen before and has not come yet.</summary>
    public void LetNextVehicleIn(int truckId)
    {
        if (!Trucks.CheckIsTruckTransitingQuery())
            return;
        if (Trucks.GetNextTruckIds().Contains(truckId))
            Progress.SetCurTruckSelectId(truckId);
        NewVehicleButton.OnNewVehicleBtnClick();
    }

    void OnTruckConvertOldToNewEvent() =>
        StartRoutine(
            BehindDoor(
                () =>
                {
                    Hall.ClearTruckWorkShop();
                    Hall.InitCameraArea();
                    ShowMainUI();
                },
                then: () => this.SendEvent(new TruckMainPanelDoorOpenEvent())
            )
        );

    void OnTruckSelectCompleteEvent(TruckSelectCompleteEvent e)
    {
        bool isFirst = Trucks.GetUnlockTruckCount() == 0;
        Progress.SetCurTruckSelectId(e.truckId);
        if (isFirst)
        {
            // The first vehicle starts at once. The other is on the waiting list now, and a restart in between would offer only that one.
            Progress.SetCurTruckSelectId(-1);
            Progress.SetTruckIndexCommand(e.truckId);
        }
        StartRoutine(BringChosenVehicle(e.delayTime, isFirst));
    }

    IEnumerator BringChosenVehicle(float delay, bool isFirst)
    {
        var block = UIRoot.Instance.BlockClicks(this);
        yield return Wait.Seconds(delay);
        yield return LowerDoor();
        UIKit.ClosePanel(UICfg.TruckSelectPanel, closeAction: false);
        block.Release();
        if (isFirst)
        {
            HideMainUI();
            Hall.Init(static () => UIRoot.Instance.RollerDoor.Open(), addressPopPanel: true);
        }
        else
        {
            NewVehicleButton.OnNewVehicleBtnClick();
            yield return null; // A vehicle's first frame is slow to render.
            UIRoot.Instance.RollerDoor.Open();
        }
    }

    void OnTruckNewVehicleDisplayEvent()
    {
        int next = Trucks.GetCurTruckSelectId();
        if (next <= 0)
            return;
        HideMainUI();
        truckCameraController.Object.SetActive(false);
        // The fade hides the camera's cut, unless the door does.
        if (UIRoot.Instance.RollerDoor.IsDown)
            DriveIn();
        else
            ScreenDark(CutFadeSeconds, delay: 0, DriveIn, endCallback: null, firstDelay: 0);

        void DriveIn()
        {
            Hall.LoadOneVehicleByTruckId(next);
            if (Hall.CurTruck is { } truck)
                truck.OnlyTruckEnter(AskToBegin);
            else
                AskToBegin();
        }

        void AskToBegin() =>
            UIKit.OpenPanel(
                UICfg.TruckNewVehicleLetsDoItPanel,
                UILevel.Truck,
                uiData: new TruckNewVehicleLetsDoItPanelData { newVehicleName = TruckFunc.Instance.GetTruckNameByTruckId(next) }
            );
    }

    void OnTruckNewVehicleDoItEvent()
    {
        UIKit.ClosePanel(UICfg.TruckNewVehicleLetsDoItPanel);
        truckCameraController.Object.SetActive(true);
        Progress.SetIsTruckTransitingCommand(false);
        Progress.AddTruckIndexCommand();
        Progress.ClearTruckNeedEnterCommand(Trucks.GetCurTruckId());
        Hall.InitCameraController();
        Hall.CurTruck?.OnlyShowStory();
        if (!UIKit.IsOpen(UICfg.StoryPanel))
            ShowMainUI();
        Hall.CheckDownloadNextCar();
    }

    void OnTruckPreviewEvent(TruckPreviewEvent e) =>
        StartRoutine(
            BehindDoor(() =>
            {
                HideMainUI();
                Hall.LoadOneVehicleByTruckId(e.truckId);
                OpenPreview(e.truckId);
            })
        );

    /// <summary>Shows the current vehicle behind the roller door, after a debug tool has changed the progress.</summary>
    public void ReloadHall() =>
        StartRoutine(
            BehindDoor(() =>
            {
                UIKit.ClosePanel(UICfg.TruckNewRefitPanel);
                if (IsContentMissing)
                    Hall.CheckTruckResourceUpdate(Trucks.GetCurTruckId(), refreshMainPanel: false);
                else
                    Hall.LoadOneVehicleByTruckId(Trucks.GetCurTruckId());
                ShowMainUI();
                SaveListPicture();
            })
        );

    static void OpenPreview(int truckId) =>
        UIKit.OpenPanel(
            UICfg.TruckPreviewPanel,
            uiData: new TruckPreviewPanelData { truckName = TruckFunc.Instance.GetTruckNameByTruckId(truckId), truckId = truckId }
        );

    /// <summary>
    /// An outdated vehicle is removed only while the main UI or the refit list is shown. Otherwise the main UI offers the update later.
    /// </summary>
    void OnTruckRegionRefreshEvent()
    {
        if (IsShowMainUI || UIKit.IsOpen(UICfg.TruckNewRefitPanel))
            Hall.CheckTruckResourceUpdate(Trucks.GetCurTruckId(), refreshMainPanel: true);
        RefreshShow();
    }

    void OnTruckAbDownloadEndEvent(TruckAbDownloadEndEvent e)
    {
        if (e.TruckId != Trucks.GetCurTruckId())
            return;
        RefreshShow();
        // While the roller door is down, the code that lowered it decides which vehicle is shown.
        if (Hall.IsTurntableEmpty && !Hall.IsHandedOver && !UIRoot.Instance.RollerDoor.IsDown)
        {
            Hall.LoadOneVehicleByTruckId(e.TruckId);
            if (Trucks.NeedEnterTruck(e.TruckId) || Hall.Bookmark.Delivery != DeliveryStage.None)
                HideMainUI();
            Enter(addressPopPanel: false);
            Hall.ResumeDelivery();
        }
        Hall.CheckDownloadNextCar();
    }

    // ---- the roller door ----

    IEnumerator BehindDoor(Action change, Action? then = null)
    {
        var block = UIRoot.Instance.BlockClicks(this);
        yield return LowerDoor();
        Guard.Run(Name, change);
        yield return null; // A vehicle's first frame is slow to render.
        UIRoot.Instance.RollerDoor.Open(() =>
        {
            block.Release();
            then?.Invoke();
        });
    }

    static IWait LowerDoor()
    {
        bool isDown = false;
        UIRoot.Instance.RollerDoor.Close(() => isDown = true);
        return Wait.For(() => isDown);
    }
}
