using GameFramework.Runtime.Kits.UIKit;
using Sdk.ThinkingAnalytics;
using Zanth;
using Zanth.Localization;

/// <summary>Tells a story or passes it by, and asks a player who keeps skipping whether they want any more.</summary>
public sealed class StoryManager : Singleton<StoryManager>
{
    StoryManager() { }

    static TruckModel Model => GameArchitecture.Interface.GetModel<TruckModel>();

    public bool CanShowStory() => !Model.skipStory.Value;

    /// <summary>Told or not, the story starts, ends, and its callback runs once: a refit waits for it.</summary>
    public void StartStroy(UILevel storyLayer, StoryPanelData storyPanelData)
    {
        UIKit.ClosePanel(UIKit.GetPanel(UICfg.StoryPanel), closeAction: false);
        if (
            CanShowStory()
            && storyPanelData.storyId != ""
            && StoryFunc.instance.GetStoryViewData(storyPanelData.storyId, storyPanelData.truckId) is { Count: > 0 } lines
        )
        {
            storyPanelData.Lines = lines;
            UIKit.OpenPanel(UICfg.StoryPanel, storyLayer, uiData: storyPanelData);
            return;
        }
        GameArchitecture.Interface.SendEvent(new StoryStartEvent(storyPanelData.storyId));
        GameArchitecture.Interface.SendEvent(new StoryEndEvent(storyPanelData.storyId));
        storyPanelData.closeCallback?.Invoke();
    }

    /// <summary>A story was read to its end.</summary>
    public void EndStory() => Model.skipStoryTime.Value = 0;

    /// <summary>The question comes once, from the second skip in a row on, and not at a vehicle's last story.</summary>
    /// <returns>True when it is asked: the callback then waits for the answer.</returns>
    public bool SkipStory(StoryPanelData storyPanelData, Action? closeCallback)
    {
        if (Model.showedSkipStoryTips.Value)
            return false;
        if (++Model.skipStoryTime.Value <= 1 || TruckFunc.Instance.IsLastStory(storyPanelData.truckId, storyPanelData.storyId))
            return false;
        UIKit.OpenPanel(
            UICfg.CommonQuestionTipPanel,
            uiData: new CommonQuestionTipPanelData(
                () => Answer(true),
                () => Answer(false),
                Localization_Zanth.GetString_Zanth("skip_story_tip")
            )
        );
        Model.showedSkipStoryTips.Value = true;
        new SkipStoryPanelShowTAEvent().Track();
        return true;

        void Answer(bool skipsAll)
        {
            Model.skipStory.Value = skipsAll;
            closeCallback?.Invoke();
            new SkipStoryPanelClickTAEvent { clickType = skipsAll ? 1 : 2 }.Track();
        }
    }
}
