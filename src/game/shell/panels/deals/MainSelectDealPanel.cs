using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;
using Zanth.Common;

namespace Zanth;

/// <summary>Lets the player replay the deal, start a new one or see the statistics. The game clock pauses meanwhile.</summary>
public sealed class MainSelectDealPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    static readonly string[] ofFreeDeals = ["btn_statistics", "btn_replay", "btn_homepage", "btn_randomGame", "btn_newDeal"];

    static readonly Dictionary<GameMode, string[]> mGameModeToShowChildNameListMap = new()
    {
        [GameMode.Normal] = ofFreeDeals,
        [GameMode.Daily] = ofFreeDeals,
        [GameMode.PushMap] = ["btn_newDeal", "btn_replay"],
        [GameMode.Strip] = ["btn_funTime", "btn_replay"],
    };

    /// <summary>The parent of the buttons, which are found by name.</summary>
    public Transform ctn_btnLayout = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        RefreshShow();
        this.PauseGameClock(startAfterwards: true);
    }

    void RefreshShow()
    {
        var shown = mGameModeToShowChildNameListMap.GetValueOrDefault(this.GetModel<GameModel>().gameMode, []);
        foreach (var button in ctn_btnLayout.Children)
            button.Object.SetActive(shown.Contains(button.Name));
        if (!WantsReplayOnTop)
            return;
        var replay = ctn_btnLayout.Find("btn_replay")!;
        var deal = ctn_btnLayout.Find("btn_newDeal")!;
        if (replay.Index < deal.Index)
            return;
        int place = deal.Index;
        deal.SetIndex(replay.Index);
        replay.SetIndex(place);
    }

    bool WantsReplayOnTop =>
        UserDataQueryController.instance.IsUserGroupMatchTargetGroup(
            this.GetModel<ConfigModel>().CommonConfig.useReplayOnTopGroupIndex,
            UserGroupFunc.Instance.GetUserGroupDataById(UserGroupConst.useReplayOnTopGroupIndex)
        );

    public void OnBtnReplayClick()
    {
        if (ActivityQuery.Instance.HasStreakToLose())
            CommonLoseStreakPanel.OpenFor(DealType.Replay);
        else
            this.SendEvent(new KlondikeAskReplayEvent());
        CloseSelf();
    }

    public void OnBtnNewDealClick()
    {
        if (ActivityQuery.Instance.HasStreakToLose())
            CommonLoseStreakPanel.OpenFor(DealType.NewDeal);
        else
            this.SendEvent(new KlondikeAskNewDealEvent(DealEntrance.GamePanel_NewDeal));
        CloseSelf();
    }

    public void OnBtnRandomGameClick()
    {
        CommonLoseStreakPanel.OpenFor(DealType.Random);
        CloseSelf();
    }

    public void OnBtnStatisticsClick() => GoTo(UICfg.MainStatisticsPanel);

    public void OnBtnHomePageClick() => GoTo(UICfg.HallPanel);

    public void OnBtnFunTimeClick() => GoTo(UICfg.HallPanel, new HallPanelData { showStrip = true });

    void GoTo(string panel, IUIData? data = null)
    {
        UIKit.OpenPanel(panel, uiData: data);
        CloseSelf();
    }

    public void OnBtnCloseClick() => CloseSelf();

    public void OnBackKey() => OnBtnCloseClick();
}
