using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

// How the hall greets the player.

partial class TruckMainPanel
{
    const float RefitListDelay = 1;

    /// <param name="addressPopPanel">News may open by itself.</param>
    public void Enter(bool addressPopPanel) => StartRoutine(Greet(addressPopPanel));

    /// <summary>Back from a drive that was seen again.</summary>
    public void EnterFromOutSideReview() => OpenPreview(Hall.CurTruckId);

    IEnumerator Greet(bool addressPopPanel)
    {
        if (Hall.Bookmark.Delivery != DeliveryStage.None)
            yield break;
        int truckId = Trucks.GetCurTruckId();
        if (DrivesIn())
            yield return Wait.For(() => !DrivesIn());
        else if (Hall.Bookmark.Story != "")
            StoryManager.Instance.StartStroy(
                UILevel.TruckGuideOrStory,
                new StoryPanelData { truckId = truckId, storyId = Hall.Bookmark.Story }
            );
        if (UIKit.IsOpen(UICfg.StoryPanel))
            yield break; // its end shows the hall

        if (!UIKit.IsOpen(UICfg.TruckNewRefitPanel))
            ShowMainUI();
        if (IsNextVehicleReady || Hall.IsHandedOver && Hall.Bookmark.IsChoosing)
            NewVehicleButton.OnNewVehicleBtnClick();
        else if (addressPopPanel)
            AddressPopPanel();

        bool DrivesIn() => Hall.CurTruck != null && Trucks.NeedEnterTruck(truckId);
    }

    void AddressPopPanel()
    {
        var queue = PriorityPopPanelController.instance;
        Plugins<IHallGreeter>.ForEach(greeter => queue.AddHallPopPanelEntry(greeter.CreateGreeting(this)));
        queue.ForcePopPanelInHall();
    }

    public void CheckOpenRefitPanel()
    {
        if (Hall.NeedOpenRefit && !WaitsForVehicle)
            StartRoutine(OpenRefitListSoon());
        Hall.NeedOpenRefit = false;
    }

    /// <summary>After a look at the vehicle.</summary>
    IEnumerator OpenRefitListSoon()
    {
        var block = UIRoot.Instance.BlockClicks(this);
        yield return Wait.Seconds(RefitListDelay);
        block.Release();
        OpenTruckRefitPanel(OpenedByGame);
    }
}
