partial class WebCommonController
{
    /// <summary>
    /// Handlers are chosen by the type of the event, so another report needs its own event class
    /// and its own line here.
    /// </summary>
    [RegistersHandlers]
    void RegisterLevelReportHandlers()
    {
        Handle<WebLevelEnterReportEvent>(OnLevelEnterReportEvent_Zanth);
        Handle<WebLevelEndReportEvent>(OnLevelEndReportEvent_Zanth);
    }

    /// <summary>
    /// Builds the report from the event alone, without reading a model. Enums go out as their
    /// numbers, for example leveltype 1 for a normal deal, so renumbering a member changes what the
    /// server receives.
    /// </summary>
    static void OnLevelEnterReportEvent_Zanth(WebLevelEnterReportEvent e) =>
        Post(
            Report("/level/report/entry/")
                .With("levelid", e.levelid)
                .With("level", e.level)
                .With("mode", (int)e.mode)
                .With("leveltype", (int)e.leveltype)
                .With("background", e.backgroundId)
                .With("cardback", e.cardbackId)
                .With("cardface", e.cardfaceId)
                .With("draw3", e.draw3)
                .With("quickplay", e.quickplay)
        );

    /// <summary>Sends the level-end report. Fields that the server expects but this game does not use get constant values.</summary>
    void OnLevelEndReportEvent_Zanth(WebLevelEndReportEvent e)
    {
        // Part of the report comes from the models and not from the event, so they must still
        // describe the ended deal when this runs. Had the statistics been reset first, levelid and
        // score would be right while misclick or isdie would not belong to that deal.
        var game = this.GetModel<GameModel>();
        var levels = this.GetModel<LevelModel>();
        var counts = game.gameSingleLevelStatisticData;

        // Held in a variable because failmode is added on one path only. With changes the report
        // in place, so its result can be ignored here and below.
        var report = Report("/level/report/end/").With("levelid", e.levelid).With("level", e.level);
        // After a win the key is left out altogether, not sent as zero. Any other result, unkown
        // included, sends it.
        if (e.result != ENUM_EXIT_GAME_LEVEL_TYPE.win)
            report.With("failmode", (int)e.failmode);
        // Some keys share a source or differ from it in name: validmoves and effsteps both send
        // e.validmove, remainingsteps sends the move count, and undo comes from the event but
        // undotimes from the counters. The outcome is sent three times with different codes. A
        // deal given up after some moves for a new one has result 4, newresult -1 and reason 2.
        // Lists such as afktimes and combslice are turned into JSON text first, so each travels as
        // a single value.
        report
            .With("mode", (int)e.mode)
            .With("result", (int)e.result)
            .With("leveltype", (int)e.leveltype)
            .With("newleveltype", 1)
            .With("score", e.score)
            .With("moves", e.moves)
            .With("validmoves", e.validmove)
            .With("background", e.backgroundId)
            .With("cardback", e.cardbackId)
            .With("cardface", e.cardfaceId)
            .With("undo", e.undo)
            .With("hint", e.hint)
            .With("magicwand", e.magicwand)
            .With("deadend", e.deadend)
            .With("startat", e.startat)
            .With("duration", e.duration)
            .With("endat", e.endat)
            .With("draw3", e.draw3)
            .With("quickplay", e.quickplay)
            .With("afktimes", JsonUtils_Zanth.ToJson_Zanth(e.overtimepoint))
            .With("beginvalidmoves", e.beforeclickopencardvalidmove)
            .With("flippedmoves", e.clickopencardcount)
            .With("deadlockstockcount", e.deadlockstockcount)
            .With("quickplaycount", e.quickplaycount)
            .With("foundationtotablecount", e.foundationtotablecount)
            .With("pushmap_magiccount", e.pushMapMagicCount)
            .With("pushmap_timepropcount", e.pushMapTimePropCount)
            .With("pushmap_steppropcount", e.pushMapStepPropCount)
            .With("cookiejson", JsonUtils_Zanth.ToJson_Zanth(new CookieJson(e.klondikeOperationRecord)))
            .With("deviceinfo", Platform.Instance.GetSaveDeviceInfoJson())
            .With("sharetype", 1)
            .With("usergroup", this.GetModel<UserModel>().playerGroup.Value)
            .With("finalscore", 0)
            .With("difficulty", levels.passRatioDifficultyValue.Value)
            .With("maxjielonglevel", levels.comboCountDifficultyValue.Value)
            .With("tag", -1)
            .With("newresult", e.result_new)
            .With("isdie", counts.deadCount)
            .With("reason", e.endType_new)
            .With("playtime", game.gameDurationTime)
            .With("misdrag", counts.MisDragCnt)
            .With("rightdrag", counts.rightDragCount)
            .With("misclick", counts.MisClickCnt)
            .With("rightclick", counts.rightClickCount)
            .With("remainingsteps", game.gameMoveCount)
            .With("effsteps", e.validmove)
            .With("eliminated", counts.quickPlayCount)
            .With("hiddennum", counts.firstDeadStockCardCount)
            .With("magictimes", counts.magicWandCount)
            .With("undotimes", counts.undoCount)
            .With("prompttimes", counts.hintCount)
            .With("pickupincollection", counts.pickupincollection)
            .With("placeincollection", counts.placeincollection)
            .With("dieuseundonum", counts.undoAfterDeadCount)
            .With("dieusepromptnum", counts.hintAfterDeadCount)
            .With("combslice", JsonUtils_Zanth.ToJson_Zanth(counts.continuousCombArr))
            .With("floplice", JsonUtils_Zanth.ToJson_Zanth(counts.continuousFlipArr))
            .With("isserverconfig", e.levelType_new)
            .With("norepeated1dealnum", levels.newDealCount.Value)
            .With("norepeated3dealnum", 0)
            .With("norepeatchallengenum", 0)
            .With("totallevelnum", levels.totalLevels_Dollar.Value)
            .With("totalwinnum", levels.playWinLevels.Value)
            .With("totalliujunum", 0)
            .With("uplowlevel", levels.curServerLevelUpOrLowTag.Value);
        Post(report);
    }
}
