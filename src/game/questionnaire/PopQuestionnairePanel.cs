namespace Zanth.Common;

/// <summary>Invites the player to the questionnaire, and pays for the first visit.</summary>
public sealed class PopQuestionnairePanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    const int RewardWrenches = 10;
    const float FlightDelaySeconds = .5f;

    public Transform btn_ok = null!;
    public Text text_reward = null!;

    bool isAccepted;

    protected override void OnOpen(IUIData? uiData) => text_reward.Value = $"+{RewardWrenches}";

    /// <summary>The wrenches are granted together with the mark that they have been, so quitting before their flight loses nothing.</summary>
    public void OnClickOk()
    {
        if (!UserDataQueryController.instance.IsQuestionnairePanelIsNeedPop() || !WidgetQuestionnaireEntry.OpenForm())
            return;
        isAccepted = true;
        UserDataController.instance.SetQuestionnairePanelIsNotNeedPop();
        GamePropController.instance.IncreasePropCountCommand(
            GamePropId.WrenchToken,
            PropSource.fromQuestionnaire,
            RewardWrenches,
            isWithEvent: false
        );
        this.SendEvent(new QuestionnaireEntryRefreshEvent());
        var block = UIRoot.Instance.BlockClicks(this);
        Engine.Tweens.Call(FlightDelaySeconds, FlyReward, this, unscaled: true);

        void FlyReward()
        {
            FlyPropItemController.InstanceZanth.FlyGranted(new(GamePropId.WrenchToken, RewardWrenches), btn_ok.Position);
            block.Release();
            CloseSelf();
        }
    }

    public void OnClickClose()
    {
        if (!isAccepted)
            CloseSelf();
    }

    public void OnBackKey() => OnClickClose();
}
