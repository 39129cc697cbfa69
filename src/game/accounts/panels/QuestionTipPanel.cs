namespace Zanth;

/// <summary>A bubble in the hall that asks a player who has reinstalled the game whether anything is missing.</summary>
public sealed class QuestionTipPanel : UIPanel, ICanGetModel
{
    const int WindowSeconds = 600;
    const float PopUpDelaySeconds = 1,
        ReadingSeconds = 5;

    public ScaleAniBtn_Zanth_Zanth btn = null!;
    public ClipPlayer _animator = null!;

    UserModel User => this.GetModel<UserModel>();

    public static void OpenIfDue()
    {
        if (GameArchitecture.Interface.GetModel<UserModel>().CheckNeedShowQuestionTip() && !UIKit.IsOpen(UICfg.QuestionTipPanel))
            UIKit.OpenPanel(UICfg.QuestionTipPanel, UILevel.TruckHallMenu);
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        if (!User.IsPlayedQuestionTipAni.Value)
            StartRoutine(PlayTipAnimation());
        long now = TimeUtils_Zanth.GetCurTimeNum();
        if (User.QuestionTipFirstShowTime.Value == 0)
            User.QuestionTipFirstShowTime.Value = now;
        StartRoutine(DelayClose(continueTime: User.QuestionTipFirstShowTime.Value - now + WindowSeconds));
    }

    protected override void OnClose()
    {
        base.OnClose();
        StopRoutines();
    }

    IEnumerator PlayTipAnimation()
    {
        yield return Wait.Seconds(PopUpDelaySeconds);
        _animator.Play("popup");
        User.IsPlayedQuestionTipAni.Value = true;
        yield return Wait.Seconds(ReadingSeconds);
        _animator.Play("putaway");
    }

    IEnumerator DelayClose(long continueTime)
    {
        if (continueTime > 0)
            yield return Wait.Seconds(continueTime);
        CloseSelf();
    }

    public void OnClickQuestionBtn()
    {
        User.IsShowQuestionTip.Value = false;
        CloseSelf();
        CommonFeedbackAndEmailPanel.OpenTab(CommonFeedbackAndEmailPanelData.FeedbackTab, FeedbackOpenType.QuestionTip);
    }
}
