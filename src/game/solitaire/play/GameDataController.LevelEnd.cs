/*
 * Closes a deal in a fixed order: mark it over, settle the streak and the open runs, report, then
 * clear the piles and announce the end. The reports draw on Counts and Game, so whatever changes
 * those figures has to come before them. EndReport, Details and ExitEvent describe the same deal
 * to three receivers, each with its own codes for the result. Wins arrive through
 * ForceSetGameVictory, whose caller adds journey progress and the win event afterwards.
 */
namespace Zanth;

partial class GameDataController
{
    /// <summary>
    /// Keyed by the total level count. The report also needs the same number of wins, so 5 levels
    /// with 4 wins report nothing.
    /// </summary>
    static readonly Dictionary<int, AFReportEvent> winsFromTheStart = new()
    {
        [5] = AFReportEvent.Consecutivewin5,
        [8] = AFReportEvent.Consecutivewin8,
        [11] = AFReportEvent.Consecutivewin11,
    };

    /// <summary>
    /// Ends the running deal, unless it has ended already. Every win, loss and change of deals comes through here: it updates the
    /// statistics, sends the reports, lets everything go that belongs to the deal, and requests the next deal from the server.
    /// </summary>
    /// <param name="dealEntrance">Where the player asked for the next deal.</param>
    /// <param name="curLevelDealType">The kind of deal that the player asked for.</param>
    public void OnLevelEnd(bool isWin, DealEntrance dealEntrance, GameMode gameMode, DealType curLevelDealType)
    {
        // A second pass would count the result and send the reports again, for piles that are
        // already empty.
        if (Game.mGameCardsData.IsOver)
            return;
        Game.mGameCardsData.isVictory = isWin;
        Game.isGameEnd = true;
        CountStreak(isWin);
        GameController.EnterLevelAdjustReport();
        // Both resets file the run still open at the end, and ExitEvent sends those lists. Called
        // after it, they would leave the last combo and the last series of draws out of the
        // report. The longest combo is kept separately in LevelMaxCombo and survives the reset.
        ResetLevelComboCommand();
        ResetFlipCountCommand();
        GameLevelController.instance.CheckAddWinLess150SCount();
        Records.RecordStatisticData();
        Records.RecordDailyData();
        this.SendEvent(new PlayerActionEvent(PlayerAction.EndedDeal));
        // Done before EndReport, which sends the start and end times held in Counts.
        Records.SetGameStartOrEndTimePoint(isStart: false);
        Records.RefreshBestScore();
        // Raised before the milestone test below, which has to include this win: four earlier wins
        // and this one match a total of 5.
        if (isWin)
            Levels.playWinLevels.Value++;

        this.SendEvent(EndReport(isWin, dealEntrance, curLevelDealType));
        Game.SaveDetailsLevel(Details(isWin));
        Log.Info($"关卡结束 firstDeadStockCardCount: {Counts.firstDeadStockCardCount}");
        ExitEvent(isWin, curLevelDealType).Track();
        if (
            winsFromTheStart.TryGetValue(Levels.totalLevels_Dollar.Value, out var milestone)
            && Levels.playWinLevels.Value == Levels.totalLevels_Dollar.Value
        )
            Platform.Instance.OnAFReportEvent(milestone);
        ThinkingAnalyticsSdk.Instance.ProgressUserSet();

        GameLevelController.instance.CheckSetDefaultDifficultyValue(Game.gameDurationTime, isWin);
        // A deal abandoned without a move says nothing about difficulty and is left out, but a win
        // counts even with no moves. The first argument is true only for a win without a dead end
        // or the magic wand.
        if (Game.gameMoveCount > 0 || isWin)
            GameLevelController.instance.RecordDifficultyDealData(
                isWin && !Counts.HasHitDeadEnd && Counts.magicWandCount == 0,
                Game.LevelMaxCombo.Value,
                Deal
            );
        // Cleared and saved before the end event goes out, so its listeners, and those of the
        // later win event, find empty piles.
        foreach (var pile in Cards.Values)
            pile.Clear();
        SaveGameCardsData();
        this.SendEvent(new KlondikeDealEndEvent());
        this.SendEvent(new AskServerLevelWithOutParamEvent(isWin));
    }

    /// <summary>Counts the result of a deal or a block level towards the wins in a row.</summary>
    public void CountStreak(bool isWin)
    {
        var statistics = this.GetModel<StatisticModel>();
        // Tested before the next line overwrites the flag. A loss sets it and a win clears it, so
        // after loss, win, win only the second win counts as won at the first try.
        if (isWin && !Game.isCurLevelHaveReplayOrSwitch.Value)
            Levels.dealOneTimeWinLevelCount.Value++;
        Game.isCurLevelHaveReplayOrSwitch.Value = !isWin;
        // From a streak of 4, a win gives 5 and raises the maximum if it was lower; a loss gives 0
        // and leaves the maximum alone.
        statistics.curWinStreak.Value = isWin ? statistics.curWinStreak.Value + 1 : 0;
        statistics.maxWinStreak.Value = Math.Max(statistics.maxWinStreak.Value, statistics.curWinStreak.Value);
    }

    /// <summary>The number of moves without those of quick play and auto-collect.</summary>
    int OwnMoves => Game.gameMoveCount - Counts.autoCollectionMoveCount - Counts.quickPlayCount;

    /// <summary>Returns the result code of reports: 1 for won, -1 for abandoned, 0 for abandoned without a move.</summary>
    int ResultOf(bool isWin) =>
        isWin ? 1
        : Game.gameMoveCount > 0 ? -1
        : 0;

    /// <summary>
    /// Here mode is the entrance kept for this deal, while failmode is the one through which the
    /// next was requested. The valid moves come from OwnMoves: 50 moves with 10 auto-collected and
    /// 5 by quick play leave 35. The endType_new codes are 1 for a win, 2 for a new deal and 3 for
    /// anything else; ExitEvent numbers the same cases 0, 1 and 2.
    /// </summary>
    WebLevelEndReportEvent EndReport(bool isWin, DealEntrance next, DealType asked)
    {
        var theme = ThemeIds();
        var journey = this.GetModel<PushMapActivityModel>();
        // The spread copies the overtime points into a collection of the report's own, so later
        // changes to Counts do not reach it.
        return new()
        {
            levelid = Deal,
            level = Game.gameDealCount.Value,
            mode = Counts.dealEntrance,
            failmode = next,
            result = isWin ? ENUM_EXIT_GAME_LEVEL_TYPE.win : ENUM_EXIT_GAME_LEVEL_TYPE.lose,
            leveltype = Game.ReportedType,
            score = Game.gameScore,
            moves = Game.gameMoveCount + Counts.autoCollectionMoveCount,
            validmove = OwnMoves,
            backgroundId = theme.background,
            cardbackId = theme.back,
            cardfaceId = theme.face,
            undo = Counts.undoCount,
            hint = Counts.hintCount,
            magicwand = Counts.magicWandCount,
            deadend = Counts.deadCount,
            startat = Counts.startTime,
            duration = Game.gameDurationTime,
            endat = Counts.endTime,
            draw3 = DrawnCards,
            quickplay = IsOn(SetType.QuickPlay),
            overtimepoint = [.. Counts.overTimeNoControlTimePoints],
            beforeclickopencardvalidmove = Counts.beforeClickOpenCardValidMove,
            clickopencardcount = Counts.clickOpenCardCount,
            pushMapMagicCount = Counts.pushMapMagicCount,
            pushMapTimePropCount = journey.UseLoseTimePropCount,
            pushMapStepPropCount = journey.UseLoseStepPropCount,
            deadlockstockcount = Counts.firstDeadStockCardCount,
            quickplaycount = Counts.quickPlayCount,
            foundationtotablecount = Counts.foundationToTableCount,
            klondikeOperationRecord = Game.GetKlondikeOperationRecordNumberData(),
            result_new = ResultOf(isWin),
            endType_new =
                isWin ? 1
                : asked == DealType.NewDeal ? 2
                : 3,
        };
    }

    /// <summary>
    /// Unlike ResultOf, iswin has no code for a deal left without a move: it is -1 like any other
    /// loss.
    /// </summary>
    DetailsLevel Details(bool isWin)
    {
        // Used twice: alone as klondikelevel, and added to the block deals as level. With 30
        // journey levels and 12 block deals, they are 30 and 42.
        int journey = PushMapDataQuery.instance.CurPushMapCompleteLevelCount();
        return new()
        {
            levelid = Deal,
            operation = Game.GetKlondikeOperationRecordNumberData(),
            iswin = isWin ? 1 : -1,
            isdayfirst = this.GetModel<StatisticModel>().todayNewDealCount.Value == 0 ? 1 : 0,
            level = BlockModel.OfPlayer.BlockNewDealCnt.Value + journey,
            klondikelevel = journey,
            magictimes = Counts.magicWandCount,
            undotimes = Counts.undoCount,
            prompttimes = Counts.hintCount,
            playtime = Game.gameDurationTime,
            effsteps = OwnMoves,
            totalnewdeal = Levels.newDealCount.Value,
        };
    }

    /// <summary>
    /// Several names do not tell what they carry: remainingSteps is the number of moves made,
    /// eliminated the quick-play moves, solitaireSteps the longest combo and good the praise count.
    /// The play count falls back to 1 for a deal missing from the map. Dead ends found in play and
    /// by hints are added up, so 2 and 1 give 3.
    /// </summary>
    LevelExitTAEvent ExitEvent(bool isWin, DealType asked) =>
        new()
        {
            quitType1 = ResultOf(isWin),
            quitType2 =
                isWin ? 0
                : asked == DealType.NewDeal ? 1
                : 2,
            playTime = this.GetModel<StatisticModel>().levelPlayCountMap.GetValueOrDefault(Deal, 1),
            levelType = (int)Game.ReportedType,
            entryType = (int)Counts.dealEntrance,
            levelenddifficulty = Levels.DifficultyText,
            clearanceConditions = TaskText(),
            onlyPassId = Deal,
            buff = ActivityQuery.Instance.GetNowStreakLevel(),
            cardGameDuration = Game.gameDurationTime,
            finalScore = Game.gameScore,
            remainingSteps = Game.gameMoveCount,
            effSteps = OwnMoves,
            progressSteps = Counts.firstDeadStockCardCount,
            eliminated = Counts.quickPlayCount,
            promptTimes = Counts.hintCount,
            magicTimes = Counts.magicWandCount,
            undoTimes = Counts.undoCount,
            solitaireSteps = Game.LevelMaxCombo.Value,
            good = Counts.feedBackCount,
            efficientOperation = Counts.efficientOperation,
            misclick = Counts.MisClickCnt,
            misdrag = Counts.MisDragCnt,
            correctlyclick = Counts.rightClickCount,
            correctlydrag = Counts.rightDragCount,
            deadCnt = Counts.deadCount + Counts.hintDeadCount,
            promptsteps = Counts.promptsteps,
            magicsteps = Counts.magicsteps,
            undosteps = Counts.undosteps,
            Floplist = Counts.continuousFlipArr,
            SolitaireStepslist = Counts.continuousCombArr,
            nosolutionundo = Counts.undoAfterDeadCount,
            nosolutionhint = Counts.hintAfterDeadCount,
            selecttype = Game.mGameCardsData.levelType,
        };

    /// <summary>Returns a journey level's limit type, target type and parameters as reports write them: "1,8,150209".</summary>
    string TaskText() =>
        Game.gameMode == GameMode.PushMap && this.GetModel<PushMapActivityModel>() is var journey
            ? $"{journey.GetLimitType()},{journey.GetTargetType()},{string.Concat(journey.GetNowPushMapLevelTaskParam())}"
            : "";
}
