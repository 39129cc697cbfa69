/*
 * Fills its texts once on opening, so an open panel keeps the numbers it started with. Whether the
 * result panel is open decides between the play and the OK button, and decides again at the click
 * whether a replay is asked for.
 */
namespace Zanth.Common;

/// <summary>Says how many games are left until bonus time. Over a deal's result it offers to play again.</summary>
public sealed class MainBonusTimeComingTipPanel : UIPanel, ICanGetModel, IBackKeyHandler
{
    const int CloseButton = 0,
        PlayButton = 1;

    public Text text_des = null!,
        text_progress = null!;
    public SceneObject btn_play = null!,
        btn_ok = null!;

    static bool IsOverResult => UIKit.IsOpen(UICfg.GameNewResultPanel);

    protected override void OnInit(IUIData? uiData)
    {
        var query = BonusTimeQuery.instance;
        text_des.Value = Localization_Zanth.Format("bonus_coming_tip_des", query.GetCurEnterBonusTimeNeedPlayGameCountQuery(), query.Hours);
        // This comes after the query above, which first clears an earlier day's progress. With 3
        // of 10 games finished, the description gets 7 and this shows "3/10".
        text_progress.Value = query.ProgressText;
        btn_play.SetActive(IsOverResult);
        btn_ok.SetActive(!IsOverResult);
    }

    public void OnClickBtn(int type)
    {
        // The result panel may have closed since the buttons were set; a click on play then only
        // closes this panel.
        if (type == PlayButton && IsOverResult)
            Replay();
        if (type is CloseButton or PlayButton)
            CloseSelf();
    }

    void Replay()
    {
        UIKit.ClosePanel(UICfg.GameNewResultPanel);
        GameDataDealController.instance.AskDeal(DealType.Replay, GameMode.PushMap, DealEntrance.BonusTimeTipPanel_Replay);
        if (PushMapDataQuery.instance.CheckHasTaskLevel())
            PushMapDataController.instance.ReportPushMapEvent((int)ENUM_JOURNEY_EVENT_TYPE.result, 2, 0, 0);
    }

    public void OnBackKey() => CloseSelf();
}
