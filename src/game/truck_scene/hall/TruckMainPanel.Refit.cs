namespace Zanth;

// This part opens the refit list and brings the UI back after a step, a story or a delivery.

partial class TruckMainPanel
{
    const int OpenedByPlayer = TruckOpenTAEvent.ByRefitButton,
        OpenedByGame = TruckOpenTAEvent.ByGame;

    const float BeforeStorySeconds = 1;

    /// <summary>The area of the buttons below the vehicle.</summary>
    public SceneObject normalAreaGo = null!;

    /// <summary>Whether a paid step is being animated. The end of its story must not bring the main UI back.</summary>
    bool isRefitting;

    /// <summary>Opens the refit list. If the vehicle's bundle is outdated, the main UI is shown instead and offers the update.</summary>
    public void OpenTruckRefitPanel(int openType)
    {
        if (IsContentMissing)
            ShowMainUI();
        else
            OpenRefitList(new() { OpenType = openType });
    }

    void OpenRefitList(TruckNewRefitPanelData data)
    {
        if (UIKit.IsOpen(UICfg.TruckNewRefitPanel))
            return;
        HideMainUI();
        data.CloseCallback = ShowMainUI;
        UIKit.OpenPanel(UICfg.TruckNewRefitPanel, UILevel.Truck, uiData: data);
    }

    void OnTruckStepCompleteEvent(TruckStepCompleteEvent e)
    {
        isRefitting = true;
        TruckRenderTexCaptureManager.DeletePicture(e.truckId);
        truckCameraController.SetCameraDoCircleState(Trucks.IsCurTruckNeedExpandViewArea(e.truckId));
        Hall.Bookmark.Story = Trucks.GetTruckStepBindStoryId(e.truckId, e.stepIndex);
        bool isDelivery = Trucks.IsTruckAllStepRefitCompletedQuery(e.truckId);
        if (isDelivery)
            Hall.Bookmark.Delivery = DeliveryStage.Drive;
        if (!Hall.IsTurntableEmpty)
            return;
        // The vehicle failed to load, so nothing else will animate the step or send its end event.
        if (isDelivery)
            Hall.ShowTruckDrive(isDebug: false);
        else
            this.SendEvent(new TruckRefitAniEffectEndEvent(e.truckId, e.stepIndex, e.selectIndex));
    }

    IEnumerator ReturnFromRefit()
    {
        isRefitting = false;
        yield return null;
        if (IsBeginner)
            ShowMainUI();
        else
            OpenTruckRefitPanel(OpenedByGame);
        this.SendEvent(new TruckStepCompleteAniEndEvent());
    }

    /// <summary>Opens the refit list for the last step and the gift box, and ends the delivery when the box is closed.</summary>
    IEnumerator ShowCompletion()
    {
        OpenRefitList(new() { OpenType = OpenedByGame, truckComplete = true });
        SaveListPicture();
        yield return Wait.For(static () => UIKit.IsOpen(UICfg.GarageGainRewardPanel) || !UIKit.IsOpen(UICfg.TruckNewRefitPanel));
        yield return Wait.For(static () => !UIKit.IsOpen(UICfg.GarageGainRewardPanel));
        Hall.Bookmark.Delivery = DeliveryStage.None;
    }

    /// <summary>Shows the story of a finished step after a moment, and then the buttons again.</summary>
    [Unused]
    public void EndRefit(int stepIndex)
    {
        int truckId = Trucks.GetCurTruckId();
        Engine.Tweens.Call(BeforeStorySeconds, ShowStory, this);

        void ShowStory()
        {
            string story = Trucks.GetTruckStepBindStoryId(truckId, stepIndex);
            if (story == "")
                SwitchBtnView(true);
            else if (UIKit.IsOpen(UICfg.StoryPanel))
                Log.Error($"Vehicle {truckId}, step {stepIndex}: the story {story} cannot start during another one");
            else
                StoryManager.Instance.StartStroy(
                    UILevel.TruckGuideOrStory,
                    new StoryPanelData
                    {
                        truckId = truckId,
                        storyId = story,
                        closeCallback = () => SwitchBtnView(true),
                    }
                );
        }
    }

    /// <summary>Shows or hides the buttons below the vehicle. The camera's orbit controls stay.</summary>
    public void SwitchBtnView(bool isShow) => normalAreaGo.SetActive(isShow);

    void OnStoryStartEvent(StoryStartEvent e)
    {
        Hall.Bookmark.Story = e.storyId;
        HideMainUI();
    }

    void OnStoryEndEvent()
    {
        if (PlayerPlace.Now != ProcedureState.RestartLoad) // That has closed it, and it is told once more.
            Hall.Bookmark.Story = "";
        if (!isRefitting)
            ShowMainUI();
    }
}
