namespace Zanth;

// This part decides what the player sees on entering the hall.

partial class TruckMainPanel
{
    const float RefitListDelaySeconds = 1;

    /// <summary>What was pressed during a block is clicked in the frames after it.</summary>
    const int FramesForEarlyClick = 3;

    static TruckHallMenuPanel? TabBar => UIKit.GetPanel(UICfg.TruckHallMenuPanel) as TruckHallMenuPanel;

    GuideModel Guide => this.GetModel<GuideModel>();

    /// <summary>Whether a panel that has waited for the server may still open.</summary>
    /// <param name="isGreeting">Whether the player has not asked for the panel.</param>
    public bool MayOpenLate(bool isGreeting) =>
        IsShowMainUI
        && !Guide.IsGuiding
        && TabBar?.GetMenuItem(TruckHallMenuItemType.Garage) is not { IsSelected: true } // The hall is still seen until the garage is ready.
        && (isGreeting ? PlayerPlace.IsQuiet : PlayerPlace.IsFree);

    bool MayGreet => !RaceHallManager.Instance.Entered && !Guide.IsGuiding;

    /// <param name="addressPopPanel">Whether a queued popup may open.</param>
    public void Enter(bool addressPopPanel) => StartRoutine(EnterRoutine(addressPopPanel));

    /// <summary>Shows the main UI to a new player, who is about to choose the first vehicle.</summary>
    public void TruckSelectEnter() => ShowMainUI();

    /// <summary>Reopens the preview after a replayed drive.</summary>
    public void EnterFromOutSideReview() => OpenPreview(Hall.CurTruckId);

    IEnumerator EnterRoutine(bool addressPopPanel)
    {
        if (Hall.Bookmark.Delivery != DeliveryStage.None)
        {
            Hall.NeedOpenRefit = false;
            yield break;
        }
        int truckId = Trucks.GetCurTruckId();
        if (DrivesIn())
            yield return Wait.For(() => !DrivesIn());
        else if (Hall.Bookmark.Story != "" && StoryFunc.instance.GetStoryData(Hall.Bookmark.Story, truckId) != null)
            StoryManager.Instance.StartStroy(
                UILevel.TruckGuideOrStory,
                new StoryPanelData
                {
                    truckId = truckId,
                    storyId = Hall.Bookmark.Story,
                    FirstLine = Hall.Bookmark.StoryLine,
                }
            );
        if (UIKit.IsOpen(UICfg.StoryPanel))
        {
            Hall.NeedOpenRefit = false;
            yield break; // The end of the story shows the main UI.
        }

        if (!UIKit.IsOpen(UICfg.TruckNewRefitPanel))
            ShowMainUI();
        if (IsNextVehicleReady || Hall.IsHandedOver && Hall.Bookmark.IsChoosing)
            NewVehicleButton.OnNewVehicleBtnClick();
        else if (addressPopPanel && MayGreet)
            AddressPopPanel();
        else
            QuestionTipPanel.OpenIfDue();
        Hall.NeedOpenRefit = false;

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

    /// <summary>
    /// Opens the refit list after a delay, so that the player sees the vehicle first. It stays away when he has pressed something else meanwhile.
    /// </summary>
    IEnumerator OpenRefitListSoon()
    {
        var block = UIRoot.Instance.BlockClicks(this, keepsClick: true);
        yield return Wait.Seconds(RefitListDelaySeconds);
        block.Release();
        // The list must not open between a press and its release.
        for (int idle = 0; idle < FramesForEarlyClick; idle = Engine.Input.TouchCount > 0 ? 0 : idle + 1)
            yield return null;
        if (MayOpenLate(isGreeting: true))
            OpenTruckRefitPanel(OpenedByGame);
    }
}
