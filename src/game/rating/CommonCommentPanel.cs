/*
 * Asks once per opening how the player likes the game and routes the answer. Opening stores the
 * refit step count at which the question was shown, counts today's popup and hides the hall's main
 * UI. Each button reports its own click id, and only the two real answers mark the rating as
 * completed. Closing brings the hall's UI back and then runs the opener's callback. After a
 * dissatisfied answer the panel stays open behind the feedback form, so both wait until that form
 * closes.
 */
namespace Zanth.Common;

public sealed class CommentPanelUserData : UIPanelData
{
    public Action? closeCallBack;
}

/// <summary>Asks how the player likes the game. A satisfied player is sent to the store page, any other to the feedback form.</summary>
public sealed class CommonCommentPanel : UIPanel, ICanGetModel, IBackKeyHandler
{
    const int Later = 0,
        NotSatisfied = 1,
        Satisfied = 2;

    /// <summary>The question with its buttons, which is hidden while the feedback form is open.</summary>
    public SceneObject question = null!;
    public LocalizationText_Zanth text_reason = null!;

    CommentPanelUserData? openData;

    static GameDataRecordController Records => GameDataRecordController.Instance;
    static bool HasStore => ServerDef_Zanth.StoreUrl != "";
    /// <summary>
    /// Null when the hall panel is not there, in which case hiding and showing its UI are skipped.
    /// </summary>
    static TruckMainPanel? Hall => UIKit.GetPanel(UICfg.TruckMainPanel) as TruckMainPanel;

    protected override void OnOpen(IUIData? uiData)
    {
        openData = uiData as CommentPanelUserData;
        question.SetActive(true);
        text_reason.ChangeKey_Zanth(HasStore ? "rate_text" : "rate_text_without_store");
        Records.SaveShowCommentPanelRefitStep(TruckDataQuery.InstanceZanth.GetAllTruckCompleteStepCount());
        this.GetModel<StatisticModel>().AddTodayCommentPanelPopCount();
        Hall?.HideMainUI();
    }

    protected override void OnClose()
    {
        base.OnClose();
        Hall?.ShowMainUI();
        openData?.closeCallBack?.Invoke();
    }

    /// <param name="type">0: later; 1: not satisfied; 2: satisfied.</param>
    public void OnClickBtn(int type)
    {
        switch (type)
        {
            // Leaves the completed mark unset, since the player has given no answer.
            case Later:
                new EvaluateTAEvent { clickId = 3 }.Track();
                CloseSelf();
                break;
            case NotSatisfied:
                Records.SaveHasUserCompleteRate(true);
                new EvaluateTAEvent { clickId = 2 }.Track();
                OpenFeedback();
                break;
            case Satisfied:
                Records.SaveHasUserCompleteRate(true);
                new EvaluateTAEvent { clickId = 1 }.Track();
                CloseSelf();
                OpenStorePage();
                break;
        }
    }

    /// <summary>
    /// The back key counts as "later", including its analytics event.
    /// </summary>
    public void OnBackKey() => OnClickBtn(Later);

    void OpenFeedback()
    {
        // The fade runs on unscaled time, so a changed game speed does not affect it. The question
        // is deactivated only once it has faded out.
        question.GetOrAdd<CanvasGroup>().FadeTo(0, PanelOpenFade.FadeSeconds).Unscaled().OnComplete(() => question.SetActive(false));
        UIKit.OpenPanel(
            UICfg.CommonFeedbackAndEmailPanel,
            uiData: new CommonFeedbackAndEmailPanelData { openType = FeedbackOpenType.Rating, closeCallBack = CloseSelf }
        );
    }

    static void OpenStorePage()
    {
        if (HasStore)
            Platform.Instance.OpenAppStore(AppConfig_Zanth.AppId);
        else
            CommonTipPanel.ShowTip("rate_thanks");
    }
}
