/// <summary>Shows or suppresses stories, and asks a player who keeps skipping whether to skip the rest.</summary>
public sealed class StoryManager : Singleton<StoryManager>
{
    StoryManager() { }

    static TruckModel Model => GameArchitecture.Interface.GetModel<TruckModel>();

    public bool CanShowStory() => !Model.skipStory.Value;

    /// <summary>
    /// Starts a story. Even when it is not shown, both events are sent and the callback runs once, because a refit waits for it.
    /// </summary>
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

    /// <summary>Resets the count of consecutive skips after a story was read to its end.</summary>
    public void EndStory() => Model.skipStoryTime.Value = 0;

    /// <summary>
    /// Counts a skip. From the second in a row on, the player is asked once whether to skip all, except at a vehicle's last story.
    /// </summary>
    /// <returns>Whether the question was opened. The callback then runs after the answer.</returns>
    public bool SkipStory(StoryPanelData storyPanelData, Action? closeCallback)
    {
        if (Model.showedSkipStoryTips.Value)
            return false;
        if (++Model.skipStoryTime.Value <= 1 || TruckFunc.Instance.IsLastStory(storyPanelData.truckId, storyPanelData.storyId))
            return false;
        UIKit.OpenPanel(
            UICfg.CommonQuestionTipPanel,
            uiData: new CommonQuestionTipPanelData(
                () => Answer(skipsAll: true),
                () => Answer(skipsAll: false),
                Localization_Zanth.GetString_Zanth("skip_story_tip"),
                btnYes_style: BtnStyle.blue,
                btnNo_style: BtnStyle.yellow,
                textYesKey: "skip_story_yes",
                textNoKey: "skip_story_no"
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
