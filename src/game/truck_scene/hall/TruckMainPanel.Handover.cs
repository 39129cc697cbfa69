using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;
using Zanth.Game;

namespace Zanth;

// Another vehicle comes on the plate: the next one, one from the list, or one that has just been fetched.

partial class TruckMainPanel
{
    const float CutFade = .2f;

    WidgetNewVehicleButton NewVehicleButton => btn_newVehicleContainer.Get<WidgetNewVehicleButton>()!;

    /// <summary>It has been chosen and its content is there; only the player's yes is missing.</summary>
    static bool IsNextVehicleReady =>
        Trucks.CheckIsTruckTransitingQuery()
        && Trucks.GetCurTruckSelectId() is > 0 and var next
        && !Trucks.IsNeedTruckAssetBundleUpdateQuery(next);

    void OnTruckConvertOldToNewEvent() =>
        StartRoutine(
            BehindDoor(
                () =>
                {
                    Hall.ClearTruckWorkShop();
                    Hall.SetDefaultViewImmediately();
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
            // At once: the other one is on the waiting list now, and a start in between would take it for the only one.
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
        block.Release();
        if (isFirst)
            Hall.Init(static () => UIRoot.Instance.RollerDoor.Open(), addressPopPanel: true);
        else
        {
            UIRoot.Instance.RollerDoor.Open();
            NewVehicleButton.OnNewVehicleBtnClick();
        }
    }

    void OnTruckNewVehicleDisplayEvent()
    {
        int next = Trucks.GetCurTruckSelectId();
        if (next <= 0)
            return;
        HideMainUI();
        truckCameraController.Object.SetActive(false);
        ScreenDark(CutFade, 0, DriveIn, null, 0); // the camera jumps to where it awaits the vehicle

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

    static void OpenPreview(int truckId) =>
        UIKit.OpenPanel(
            UICfg.TruckPreviewPanel,
            uiData: new TruckPreviewPanelData { truckName = TruckFunc.Instance.GetTruckNameByTruckId(truckId), truckId = truckId }
        );

    /// <summary>A vehicle is not taken away in the middle of something: the button for its update comes with the main UI.</summary>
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
        // Whoever has lowered the door decides what stands behind it.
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
        yield return null; // the first picture of a vehicle takes long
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
