/*
 * Starts a level in two stages. OnStartBlockGame prepares and saves the model in one go, then
 * DelayEnterGame runs on the panel and shows the target, the board and the pieces. That routine
 * takes one of four ways in: guide, recover, replay or new deal. IsGameInitOver tells the curtain
 * that it may open, and isReady tells the routines that it has opened. The state stays Start until
 * BeginPlay, which hands the board to the player, ends a won level or offers the wand.
 */
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth.Block;

// This part starts a level and brings it onto the screen.
partial class BlockController
{
    const float FirstOpenSeconds = .2f,
        StartDialogSeconds = 2;

    bool isNewOpenGame = true;

    /// <summary>Gives up a running level and starts the level of the current index.</summary>
    public void OnNewPlayBlockGame() => StartAgain(isReplay: false);

    /// <summary>Gives up a running level and starts it again behind the cover animation.</summary>
    public void OnReplayBlockGame() => StartAgain(isReplay: true);

    /// <summary>
    /// The replay flag is set between ending the old level and OnStartBlockGame, so it is in place
    /// before the new level is prepared.
    /// </summary>
    void StartAgain(bool isReplay)
    {
        SetGameOver(isWin: false);
        blockModel.IsGameReplay.Value = isReplay;
        OnStartBlockGame();
    }

    /// <summary>Starts the present level for the player who has won the untouched one on the board on another computer.</summary>
    public void ReplaceWonLevel()
    {
        // One counted operation is enough to keep the board, and so is a level whose id already
        // matches curIndex.
        if (!CheckCanOperation() || IsGuide || blockModel.OperationSteps.Value > 0 || currentLevelData.id == curIndex)
            return;
        SetEnterType(EnterBlockLevelType.Hall);
        OnStartBlockGame();
    }

    void OnStartBlockGame()
    {
        this.SendEvent(new WebGetClientConfigEvent());
        Game.CheckWrenchBonus();
        InitLevelConfig();
        player.Model.LoadBlockParamConfig();
        // An entry or loss routine of the previous level may still be running here. Left alone, it
        // would go on to open its dialogs or call BeginPlay on the new level.
        panel.StopRoutines();
        CloseDialogs();
        PrepareGameData();
        blockModel.GameState = GameState.Start;
        // Saving comes before the first animation, so a player who leaves during the opening finds
        // this level stored.
        SaveData();
        panel.StartRoutine(DelayEnterGame());
        GameAdController.Instance.CheckLoadInterstitialAD();
        ReportStart();
    }

    void ReportStart()
    {
        int entryType = (int)blockModel.enterLevelType;
        // Plays are reported from 1: a playCount of 0 gives play 1.
        int play = levelInfo.playCount + 1;
        var level = currentLevelData;
        new BlockEnterLevel
        {
            entryType = entryType,
            playTime = play,
            onlyPassId = level.levelConfig,
            blockLevelType = level.levelType,
        }.Track();
        this.SendEvent(
            new BlockGameEnterEventArgs(entryType, play, level.levelConfig, player.Model.TotalLevelIndex.Value, level.levelType)
        );
    }

    IEnumerator DelayEnterGame()
    {
        // The flag is cleared only after the wait, so a start that is stopped during it makes the
        // next one wait again.
        if (isNewOpenGame)
            yield return Wait.Seconds(FirstOpenSeconds);
        isNewOpenGame = false;
        panel.OnEnterGame(Game.GetLevelProgress() + 1);
        ShowTarget();

        // A guide level is set up at once, without waiting for the curtain. The other ways are
        // routines that must end before the start events are sent and play begins.
        if (IsGuide)
            EnterGuideLevel();
        else
            yield return enterGameState switch
            {
                EnterGameState.Recover => OnRecoverBlockGame(),
                EnterGameState.Replay => ReplayEnterGame(),
                _ => NewDealEnterGame(),
            };

        this.SendEvent(new BlockGameStartEventArgs(currentLevelData));
        this.SendEvent(new BlockStrategyChangeEventArgs(0, blockModel.strategyCountList, blockModel.curLevelStrategyRates));
        BeginPlay();
    }

    /// <summary>Lets the player act, unless the level is won already. One that was left without room offers the wand again.</summary>
    void BeginPlay()
    {
        // A stored level can be won already, because the model is saved before the winning move is
        // animated. Victory is checked before failure, and guide levels skip both checks.
        if (!IsGuide && Tasks.CheckBlockTaskVictory())
        {
            SetGameOver(isWin: true);
            OnGameVictory();
        }
        else
        {
            blockModel.GameState = GameState.Game;
            // A playback without room gets no wand offer here, since its record decides what
            // follows.
            if (blockModel.IsPlayBack)
                panel.StartRoutine(PlayBackBlockGame());
            else if (!IsGuide && Tasks.CheckBlockTaskFailed())
                OnNoSpaceLeft();
        }
    }

    /// <summary>
    /// Gem levels get the gem bar, guide levels neither bar. The score bar starts from the model's
    /// score, so a resumed level does not begin at 0.
    /// </summary>
    void ShowTarget()
    {
        gameTargetPanel.OnBlockGameTargetPanelInit();
        if (blockModel.CurLevelType == BlockLevelType.Collect)
            gameTargetPanel.OnBlockCollectBarInit(RemainingGems());
        else if (!IsGuide)
            gameTargetPanel.OnBlockGameScoreBarInit(currentLevelData.targetScore, blockModel.TotalScore.Value);
    }

    Dictionary<int, int> RemainingGems() => blockModel.GetUIShowCollectProgress(currentLevelData.targetCollect);

    /// <summary>
    /// Clearing first lets this run over a drawn board, as it does when the replay animation calls
    /// it back.
    /// </summary>
    void RecoverGamePlace()
    {
        panel.ClearGamePlace();
        panel.RecoverGamePlace(blockModel.BlockInfos);
    }

    /// <summary>Draws the board at once and lets the curtain open.</summary>
    void ShowBoard()
    {
        RecoverGamePlace();
        IsGameInitOver = true;
    }

    void EnterGuideLevel()
    {
        ShowBoard();
        // Stored pieces are kept; the guide's own set is dealt only when there are none.
        if (blockModel.blockBoards.Count == 0)
            DealSet(currentLevelData.GuidePieces);
        ShowPieces(isCustom: false);
        if (blockModel.IsPlayBack)
            return;
        panel.SetGuideTargetPos(currentLevelData);
        panel.InitGuidePanel();
        panel.PlayHandGuideAni();
    }

    IEnumerator NewDealEnterGame()
    {
        ShowBoard();
        // The target number stays hidden until the start dialog delivers it; ShowEnterGamePanel
        // turns it on again in any case.
        gameTargetPanel.ScoreBar.TargetScoreTrans.Object.SetActive(false);
        if (blockModel.enterLevelType == EnterBlockLevelType.Result_NewDeal)
            GameAdController.Instance.ShowInterstitialAd(ENUM_AD_LOCATION_Zanth.NewDealInterstitial);
        yield return WaitUntilReady();
        yield return ShowEnterGamePanel();
        RefreshBlockBoard();
    }

    IEnumerator ReplayEnterGame()
    {
        gameTargetPanel.ScoreBar.TargetScoreTrans.Object.SetActive(false);
        // Set before the board is drawn, because the next line waits for the curtain, which may
        // open only after this. The board itself appears through the RecoverGamePlace callback.
        IsGameInitOver = true;
        yield return WaitUntilReady();
        panel.PlayBoardAniSync(blockModel.BlockInfos, RecoverGamePlace);
        yield return ShowEnterGamePanel();
        GameAdController.Instance.ShowInterstitialAd(ENUM_AD_LOCATION_Zanth.RestartInterstitial);
        RefreshBlockBoard();
    }

    IEnumerator OnRecoverBlockGame()
    {
        ShowBoard();
        // Pieces are restored before the wait, so the curtain opens on a complete screen.
        RecoverBlockBoard();
        yield return WaitUntilReady();
    }

    /// <summary>Shows the stored pieces again, or deals a set when the level was left before its first one.</summary>
    void RecoverBlockBoard()
    {
        if (blockModel.blockBoards.Count == 0)
            RefreshBlockBoard();
        else
            ShowPieces(isCustom: false);
    }

    /// <summary>
    /// Looks once per frame. isReady is reset only on entering the puzzle, so a later level of the
    /// same visit passes without waiting.
    /// </summary>
    IEnumerator WaitUntilReady()
    {
        while (!isReady)
            yield return null;
    }

    IEnumerator ShowEnterGamePanel()
    {
        var marker = gameTargetPanel.ScoreBar.TargetScoreTrans;
        if (blockModel.CurLevelType == BlockLevelType.Collect)
            UIKit.OpenPanel(
                PrefabRes_Zanth.BLOCK_GAME_COLLECT_START,
                uiData: new BlockGameStartCollectPanelData(gameTargetPanel.BlockCollectBar.BlockCollectItems, RemainingGems())
            );
        else
            UIKit.OpenPanel(PrefabRes_Zanth.BLOCK_GAME_START, uiData: new BlockGameStartPanelData(currentLevelData.targetScore, marker));
        // The wait is a fixed time and does not watch the dialog. The score dialog needs 1.3 + 0.3
        // = 1.6 seconds, which fits into these 2; if its times grow, this one must grow too.
        yield return Wait.Seconds(StartDialogSeconds);
        marker.Object.SetActive(true);
    }
}
