namespace Zanth;

partial class MainPanel
{
    public void OnHintBtnClick() => this.SendEvent(new KlondikeAskHintEvent());

    public void OnUndoBtnClick() => this.SendEvent(new KlondikeAskUndoEvent());

    public void OnSettingBtnClick() => UIKit.OpenPanel(UICfg.MainSettingPanel);

    public void OnAutoCollectionBtnClick()
    {
        this.SendEvent(new KlondikeStartAutoCollectionEvent());
        ctn_autoCollect.Object.SetActive(false);
    }

    bool OffersOtherDeal =>
        Game.gameMode == GameMode.Strip
        || !PushMapDataQuery.instance.HasOnlyThisDeal()
            && (
                this.GetModel<LevelModel>().serverLevelData is { } served
                    ? served.isfixlevel == 0
                    : GameLevelController.instance.CanActiveDynamicLevel()
            );

    /// <summary>
    /// Opens the deal menu for a picture and for dynamically chosen deals. A fixed sequence of deals and a level with a task only offer a replay.
    /// </summary>
    public void OnPlayBtnClick()
    {
        if (OffersOtherDeal)
        {
            UIKit.OpenPanel(UICfg.MainSelectDealPanel);
            return;
        }
        void Replay() => this.SendEvent(new KlondikeAskReplayEvent());
        if (ActivityQuery.Instance.HasStreakToLose())
            DealExit.Leave(DealType.Replay, GameMode.PushMap, DealEntrance.GamePanel_Replay);
        else if (!GameDataController.instance.FindWayOn().found)
            Replay();
        else
            Ask("replay_tip", Replay, BtnStyle.small_blue);
    }

    /// <summary>A hidden picture lies over any table that the player could choose.</summary>
    public void OnThemeBtnClick()
    {
        if (Game.gameMode == GameMode.Strip)
            ShowQuestion(new(static () => { }, des: Localization_Zanth.GetString_Zanth("strip_block_theme"), textYesKey: "common_ok"));
        else
            widgetThemeEntry.OnClickThemeEntry();
    }

    public void OnClickSolution()
    {
        if (!IsFreeDeal || Game.mGameCardsData.curLevelStr is not { } deal)
            return;
        KlondikeLogicalController.OnScreen?.Ask(() => this.SendEvent(new WebGetSolutionEvent_Zanth(Game.isDraw3 ? 3 : 1, deal)));
    }

    public void OnBackBtnClick() => StartRoutine(ReturnToHall(), nameof(ReturnToHall));

    /// <summary>Returns to the hall as soon as the last move has ended, unless that move wins the deal.</summary>
    IEnumerator ReturnToHall()
    {
        yield return Wait.For(static () => KlondikeLogicalController.OnScreen is not { OperationCoolDown: false });
        if (KlondikeLogicalController.OnScreen is not { } table || table.IsBringingIn || Game.mGameCardsData.isVictory)
            yield break;
        CloseSelf();
        PlayerPlace.GoTo(ProcedureState.TruckEnter);
        new ReturnHallTAEvent().Track();
    }

    /// <summary>Asks whether to leave the journey or the picture game for a deal without a task.</summary>
    public void OnExitBtnClick()
    {
        if (Game.gameMode == GameMode.PushMap)
            Ask("quit_journey", PushMapEntrance.Leave);
        else if (Game.gameMode == GameMode.Strip)
            Ask(
                "quit_strip",
                static () => GameDataDealController.instance.GiveUpDeal(DealType.NewDeal, GameMode.Normal, DealEntrance.Unknown)
            );
    }

    static void Ask(string key, Action yes, BtnStyle no = BtnStyle.blue) =>
        ShowQuestion(new(yes, static () => { }, Localization_Zanth.GetString_Zanth(key), btnNo_style: no));

    /// <summary>The question ends with the deal.</summary>
    static void ShowQuestion(CommonQuestionTipPanelData question) =>
        UIKit.OpenPanel(UICfg.CommonQuestionTipPanel, uiData: question).CloseWithDeal();
}
