/*
 * Ends a level in two halves, the bookkeeping at once and the celebration later. SetGameOver stops
 * the timer, stores the result, sends the reports and lets CountWin raise the progress and pay.
 * OnGameVictory follows once the clear animations are over; outside the guides it leads through
 * the well-done panel to ShowResult. That routine sweeps the remaining cells while it waits to
 * open the result panel. A play-back goes through the same methods but leaves them before anything
 * is counted or stored.
 */
using Google.Protobuf;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth.Block;

// This part ends a level: it counts, pays and reports the result, and shows a victory.
partial class BlockController
{
    const int WonResult = 1,
        LostResult = 2;
    const float SweepDelaySeconds = .1f,
        ResultDelaySeconds = .6f;

    /// <summary>Ends the running level, if there is one. A win is counted and paid in the same frame, and so in one transaction.</summary>
    public void SetGameOver(bool isWin)
    {
        // The state is set before anything is counted, so a second call for the same level returns
        // here and neither pays nor reports again.
        if (blockModel.GameState == GameState.GameOver)
            return;
        StopGameTimer();
        blockModel.GameState = GameState.GameOver;
        // A play-back only needs the ended state, which NoteClear reads as a win. Streak, storage
        // and reports stay untouched.
        if (blockModel.IsPlayBack)
            return;
        // Must come before TrackEnd and ReportEnd, which both send the combo list.
        blockModel.AddComboCountToList();
        if (!IsGuide)
        {
            GameDataController.instance.CountStreak(isWin);
            GameController.EnterLevelAdjustReport();
        }
        levelInfo.result = isWin ? WonResult : LostResult;
        levelInfo.passTime = blockModel.PassTime.Value;
        // Counts finished rounds, won or lost, and comes before the reports because they send it
        // as playTime.
        levelInfo.playCount++;
        blockModel.SaveBlockLevelInfo();
        SaveServerBlockData();
        TrackEnd();
        ReportEnd();
        // ReportEnd packs the recorded moves into its report, so they may be cleared only after
        // it.
        blockReportModel.ClearBlockReportLevelModel();
        if (isWin)
            CountWin();
        // Comes last, so that the progress raised by CountWin is saved as well.
        SaveData();
    }

    void CountWin()
    {
        // With the flag cleared, PrepareFreshLevel treats the next level as a new deal and not as
        // a replay.
        blockModel.IsGameReplay.Value = false;
        if (IsGuide)
        {
            // Progress from another computer may have ended the guides meanwhile.
            if (currentLevelData.id == curIndex)
                blockModel.GuideLevelIndex.Value++;
            // A won guide pays no wrenches and sends no win event.
            return;
        }
        // Raised before the events go out, so listeners already find the new progress.
        blockModel.TotalLevelIndex.Value++;
        this.SendEvent(new PlayerActionEvent(PlayerAction.WonLevel));
        int wrenches = Game.LevelWrenchForUI = TruckDataQuery.InstanceZanth.GetCurCompleteLevelGetWrenchCount();
        GamePropController.instance.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.outputWin, wrenches, isWithEvent: false);
        this.SendEvent(new BlockGameWinEventArgs());
        this.SendEvent(new WebTryReportShareReachEvent(GetBlockNewDealCount() + PushMapDataQuery.instance.CurPushMapCompleteLevelCount()));
    }

    /// <summary>
    /// Sends result 1 or 2 as quitType. An empty revive list goes out as a single -1.
    /// </summary>
    void TrackEnd() =>
        new BlockExitLevel
        {
            onlyPassId = currentLevelData.levelConfig,
            playTime = levelInfo.playCount,
            entryType = (int)blockModel.enterLevelType,
            cardGameDuration = blockModel.PassTime.Value,
            finalScore = blockModel.TotalScore.Value,
            targetscore = currentLevelData.targetScore,
            comboList = [.. blockModel.comboList],
            remainingSteps = blockModel.OperationSteps.Value,
            quitType = levelInfo.result,
            blockGroup = [blockModel.CanNotMergeBlockGroupCnt.Value, blockModel.TotalBlockGroupCnt.Value],
            reviveOperation = [.. blockModel.reviveOperationList.DefaultIfEmpty(-1)],
            blockLevelType = currentLevelData.levelType,
        }.Track();

    void ReportEnd() =>
        this.SendEvent(
            new BlockGameEndEventArgs
            {
                playTime = levelInfo.playCount,
                enterType = (int)blockModel.enterLevelType,
                levelId = currentLevelData.levelConfig,
                targetScore = currentLevelData.targetScore,
                finalScore = blockModel.TotalScore.Value,
                duration = blockModel.PassTime.Value,
                combolist = JsonUtils_Zanth.ToJson_Zanth(blockModel.comboList),
                remainingSetps = blockModel.OperationSteps.Value,
                result = levelInfo.result,
                quitType = levelInfo.result,
                blockProgress = blockModel.TotalLevelIndex.Value,
                levelType = currentLevelData.levelType,
                extrajson = JsonUtils_Zanth.ToJson_Zanth(GetReportOperationData()),
            }
        );

    /// <summary>
    /// The record is binary, so it is turned into Base64 text before ReportEnd writes it as JSON.
    /// </summary>
    BlockReportData GetReportOperationData() => new(blockReportModel.ToRecord(currentLevelData).ToByteString().ToBase64());

    // ---- the victory ----

    /// <summary>Celebrates a level that <see cref="SetGameOver"/> has ended as won.</summary>
    public void OnGameVictory()
    {
        gameTargetPanel.ResetTargetPanel();
        // A guide has no result to show and goes straight on to the next level.
        if (IsGuide)
            OnStartBlockGame();
        else
            UIKit.OpenPanel(
                PrefabRes_Zanth.BLOCK_GAME_WELL_DOWN,
                uiData: new BlockGameWellDonePanelData(() => panel.StartRoutine(ShowResult()))
            );
    }

    IEnumerator ShowResult()
    {
        if (!blockModel.IsPlayBack)
            GameAdController.Instance.ShowInterstitialAd(ENUM_AD_LOCATION_Zanth.WinInterstitial);
        // Started beside this routine and not waited for. Its pause of .1 s lies within the .6 s
        // before the result opens.
        panel.StartRoutine(MergeResidueBlock());
        panel.PlayBlockBoardRecycleAni();
        yield return Wait.Seconds(ResultDelaySeconds);
        // A play-back ends without a result panel, and one that is already open is not opened
        // again.
        if (!blockModel.IsPlayBack && !UIKit.IsOpen(UICfg.GameNewResultPanel))
            UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = true });
    }

    /// <summary>Sweeps the board: it completes lines through all remaining cells and clears them.</summary>
    IEnumerator MergeResidueBlock()
    {
        // The first placed cell serves as the pattern for the fill and gives the sweep its colour.
        // An empty board has nothing to sweep.
        if (blockModel.BlockInfos.Values.FirstOrDefault(static cell => cell.isPlaced)?.Clone() is not { } template)
            yield break;
        template.blockType = (int)BlockType.normal;
        // Taken before the fill, because the same rows and columns are needed again for the merge
        // below.
        var (columns, rows) = blockModel.GetResidueCol();
        blockModel.ReplenishResidueBlock(rows, columns, template);
        panel.PlaceBlockBoardToTarget(blockModel.BlockInfos, needAni: true, needEffect: true);
        blockModel.RemovePlacedBockAdded();
        // Leaves the filled lines visible for a moment before they are cleared.
        yield return Wait.Seconds(SweepDelaySeconds);
        blockModel.SetAllCanMerge();
        panel.StartMerge(blockModel.BlockInfos, rows, columns, (BlockColor)template.blockColor);
        PlayComboSound();
        // Follows StartMerge, which still needs the cells that are cleared here.
        blockModel.ClearMergeBlockData();
        panel.RecycleBlockEffect();
    }
}
