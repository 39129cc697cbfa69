using GameFramework.Runtime.Kits.UIKit;
using Sdk.ThinkingAnalytics;

namespace Zanth;

// The way to the list of refits, and back from a step, a story and a delivery.

partial class TruckMainPanel
{
    const int OpenedByPlayer = TruckOpenTAEvent.ByRefitButton,
        OpenedByGame = TruckOpenTAEvent.ByGame;

    /// <summary>A paid step is being shown. Its story is not its end.</summary>
    bool isRefitting;

    /// <summary>A vehicle that has gone out of date meanwhile is not worked on: the main interface offers its update.</summary>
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
        truckCameraController.mNeedCameraDoCircleMove = Trucks.IsCurTruckNeedExpandViewArea(e.truckId);
        Hall.Bookmark.Story = Trucks.GetTruckStepBindStoryId(e.truckId, e.stepIndex);
        bool isDelivery = Trucks.IsTruckAllStepRefitCompletedQuery(e.truckId);
        if (isDelivery)
            Hall.Bookmark.Delivery = DeliveryStage.Drive;
        if (!Hall.IsTurntableEmpty)
            return;
        // Its content is broken, so nobody will show the step and tell of its end.
        if (isDelivery)
            Hall.ShowTruckDrive();
        else
            this.SendEvent(new TruckRefitAniEffectEndEvent(e.truckId, e.stepIndex, e.selectIndex));
    }

    IEnumerator ReturnFromRefit()
    {
        isRefitting = false;
        SaveListPicture();
        yield return null;
        if (IsBeginner)
            ShowMainUI();
        else
            OpenTruckRefitPanel(OpenedByGame);
        this.SendEvent(new TruckStepCompleteAniEndEvent());
    }

    /// <summary>The list ticks the last step off and brings the gift box.</summary>
    IEnumerator ShowCompletion()
    {
        OpenRefitList(new() { OpenType = OpenedByGame, truckComplete = true });
        SaveListPicture();
        yield return Wait.For(static () => UIKit.IsOpen(UICfg.GarageGainRewardPanel) || !UIKit.IsOpen(UICfg.TruckNewRefitPanel));
        yield return Wait.For(static () => !UIKit.IsOpen(UICfg.GarageGainRewardPanel));
        Hall.Bookmark.Delivery = DeliveryStage.None;
    }

    void OnStoryStartEvent(StoryStartEvent e)
    {
        Hall.Bookmark.Story = e.storyId;
        HideMainUI();
    }

    void OnStoryEndEvent()
    {
        Hall.Bookmark.Story = "";
        if (!isRefitting)
            ShowMainUI();
    }
}
