/*
 * Offers three ways on from a journey deal whose limit is used up, and carries out the chosen one.
 * A watched advert leads to ContinueDeal, which records the continue, tells the task display and
 * sends the prize icon flying to the table before the panel closes. Retry deals again in journey
 * mode, and closing gives up and opens the result panel. Continuing and giving up set a shared
 * flag that makes later clicks do nothing.
 */
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth.Common;

/// <summary>The panel that opens when moves or time have run out. The player can continue with more, retry or give up.</summary>
public sealed class PushMapFailPropPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    const float FlyEndScale = .25f;
    static readonly Vector3 placeWithoutTable = new(0, 10, 0);

    /// <summary>The icons for extra time and for extra moves, in that order.</summary>
    public Sprite[] sprites = [];
    public Image propImg = null!;
    public LocalizationText_Zanth titleText = null!;
    public Text numText = null!,
        infoText = null!;
    public SceneObject btn_ok = null!;

    /// <summary>Whether the player has already chosen, so that further clicks are ignored.</summary>
    bool mIsBlockButton;

    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();
    bool IsTime => Journey.GetLimitType() == (int)PushMapTaskLimitType.TimeLimit;

    protected override void OnOpen(IUIData? uiData)
    {
        this.CloseWithDeal();
        // One number serves both limits: seconds under a time limit, otherwise moves.
        int more = Journey.GetVideoReward();
        propImg.Sprite = sprites[IsTime ? 0 : 1];
        propImg.SetNativeSize();
        titleText.ChangeKey_Zanth(IsTime ? "push_map_no_more_time" : "push_no_more_moves");
        numText.Value = "+" + (IsTime ? LocalTimes.Seconds(more) : LocalNumbers.Count(more));
        infoText.Value = Localization_Zanth.Format(IsTime ? "push_map_add_time" : "push_map_add_move", more);
        AudioKit.PlaySound(AudioRes.LEVEL_DEAD);
    }

    public void OnClickVideo()
    {
        // The flag stays clear until the reward callback runs, so without a reward the other
        // choices remain open.
        if (!mIsBlockButton)
            GameAdController.Instance.ShowRewardAd(ENUM_AD_LOCATION_Zanth.PushMapFailWatchVideo, ContinueDeal);
    }

    void ContinueDeal()
    {
        // Tested again, since the player may have given up between the click and the callback.
        if (mIsBlockButton)
            return;
        mIsBlockButton = true;
        if (IsTime)
            Journey.UseLoseTimePropCount++;
        else
            Journey.UseLoseStepPropCount++;
        // The task display multiplies this count by the reward to get what continues have added,
        // so it has to rise before the events below.
        Journey.NowLevelFailCount.Value++;
        Journey.IsTaskEnd.Value = false;
        Journey.SavePushMapOtherUserData();
        // The last target card may have landed after the limit ran out.
        PushMapDataTaskController.instance.CheckPushMapTaskSuccess();

        GameFunc.instance.SetImageObjGray(btn_ok);
        this.SendEvent(new RefreshTaskInfoEvent(NeedFlyTip: false));
        GameDataRecordController.Instance.StartCountingGameDuration();
        // Must follow the refresh, which already shows the new remainder. This puts back the old
        // one until the icon lands: with an allowance of 25, 20 spent and 5 added, the refresh
        // shows 5, this shows 0, and the landing counts from 0 up to 5.
        this.SendEvent(new PushMapResetTopMenuLimitNumEvent());
        FlyToTable();
        CloseSelf();
    }

    void FlyToTable()
    {
        var place = UIKit.GetPanel(UICfg.MainPanel)?.Transform.FindDeep("ctn_flyPropEndPos")?.Position ?? placeWithoutTable;
        // The copy hangs under the UI root, not under this panel, so it can fly on after
        // CloseSelf.
        var copy = propImg.Object.Instantiate(UIRoot.Instance.AnimationOn, keepWorld: true);
        propImg.Object.SetActive(false);
        this.SendEvent(
            new PropFlyEvent(
                new()
                {
                    Obj = copy.Transform,
                    doNotDealObj = true,
                    IsOn = true,
                    Start = copy.Transform.Position,
                    End = place,
                    EndScale = FlyEndScale,
                    IsPop = false,
                    IsHaveSound = false,
                    Callback = () =>
                    {
                        copy.Destroy();
                        // Starts the count-up in the task display only now, when the icon has
                        // arrived.
                        GameArchitecture.Interface.SendEvent(new PushMapAddLimitNumEvent());
                        AudioKit.PlaySound(AudioRes.PROP_FLY);
                    },
                }
            )
        );
    }

    public void OnClickRetry()
    {
        if (!mIsBlockButton)
            DealExit.Leave(DealType.Replay, GameMode.PushMap, DealEntrance.ResultPanel_Replay);
    }

    public void OnClickClose()
    {
        if (mIsBlockButton)
            return;
        mIsBlockButton = true;
        // Set before the result panel opens, so that it can already be read there.
        Journey.IsGivenUp.Value = true;
        UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = false });
        CloseSelf();
    }

    /// <summary>
    /// The back key counts as giving up, not as a mere dismissal.
    /// </summary>
    public void OnBackKey() => OnClickClose();
}
