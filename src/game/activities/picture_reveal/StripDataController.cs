/// <summary>Makes every change to the player's progress with the hidden pictures, and reports the milestones.</summary>
public sealed partial class StripDataController : OncePerRun<StripDataController>, ICanGetModel, ICanSendEvent
{
    StripDataController() { }

    StripModel Model => this.GetModel<StripModel>();
    /// <summary>
    /// Fetched anew on each access. A change made through it has to be followed by
    /// Model.SaveStripUserData().
    /// </summary>
    StripUserData Data => Model.GetCurStripUserData();
    static StripConfigData Picture => StripDataQuery.instance.CurrentPicture;

    /// <summary>
    /// The win count goes along with each report, so a report sent after the count has risen
    /// carries the new number.
    /// </summary>
    public void ReportStripEvent(ENUM_STRIP_EVENT_TYPE type, int extra = 0, int extra2 = 0, int extra3 = 0) =>
        this.SendEvent(new WebStripReportEvent(Data.stripLevelCount, type, extra, extra2, extra3));

    /// <summary>Counts a won deal towards the next picture.</summary>
    public void StripPassLevelCountAdd()
    {
        // The count stops at limitLevel, and from then on a win saves, reports and signals
        // nothing.
        if (Data.stripLevelCount >= StripFunc.instance.limitLevel)
            return;
        // Holds the count after this win: when 4 was stored, wins is 5, and the report below goes
        // out only if some picture has a needLevel of exactly 5. A test for "at least" would
        // report old pictures again after each win.
        int wins = ++Data.stripLevelCount;
        bool haveRedPoint = Model.CheckStripReadPointData();
        Model.SaveStripUserData();
        if (StripFunc.instance.Pictures.Any(picture => picture.needLevel == wins))
            ReportStripEvent(ENUM_STRIP_EVENT_TYPE.unlockSingleStrip, Data.stripLevelToRedPointData.Count);
        if (haveRedPoint)
            this.SendEvent(new StripRedPointCountChangeEvent(haveRedPoint));
    }

    public void ClearStripRedPointCommand(string stripId)
    {
        // List cells call this whenever they are filled, so a picture without a point must cause
        // neither a save nor an event.
        if (!StripDataQuery.instance.IsStripLevelHaveRedPointQuery(stripId))
            return;
        Data.stripLevelToRedPointData[stripId] = false;
        // Asked after the entry is cleared, since other pictures may still have a point. The event
        // is sent for false too, unlike after a win, so that listeners can take the mark away.
        bool haveRedPoint = Model.CheckStripReadPointData();
        Model.SaveStripUserData();
        this.SendEvent(new StripRedPointCountChangeEvent(haveRedPoint));
    }

    public void UnlockStripLevelCommand(string stripId)
    {
        Data.unlockStripData[stripId] = true;
        Model.SaveStripUserData();
        this.SendEvent(new StripLevelUnlockEvent(stripId));
    }

    /// <summary>
    /// Sends the same event as an unlock, but leaves unlockStripData as it is.
    /// </summary>
    public void SetCurStripLevelCommand(string stripId)
    {
        Data.curStripId = stripId;
        Model.SaveStripUserData();
        this.SendEvent(new StripLevelUnlockEvent(stripId));
    }

    public void CheckReportFirstTimeStartSingleStripCommand()
    {
        // TryAdd marks and tests in one step: it gives true only while the id is absent, so later
        // starts are reported as replays.
        bool isFirst = Model.haveReportFirstTimeStartStripMap.TryAdd(Picture.id, true);
        Model.SaveReportData();
        ReportStripEvent(
            isFirst ? ENUM_STRIP_EVENT_TYPE.firstTimeStartSingleStrip : ENUM_STRIP_EVENT_TYPE.replayStripLevel,
            int.Parse(Picture.id)
        );
    }

    /// <summary>Stores the completion at the winning move, so that quitting during the last animation cannot lose it.</summary>
    public void RecordCompletion()
    {
        Data.completeStripData[Picture.id] = true;
        Model.SaveStripUserData();
        CheckReportFirstTimeFinishSingleStripCommand();
    }

    /// <summary>Completes the current picture and hides its items again for the next round.</summary>
    public void CompleteStripLevelCommand()
    {
        // Has to come before RecordCompletion, which does the saving; afterwards, the emptied map
        // would not be stored by this call.
        Data.itemIndexToFindStateMap.Clear();
        RecordCompletion();
    }

    public void CheckReportFirstTimeFinishSingleStripCommand()
    {
        var finished = Model.haveReportFirstTimeFinishStripMap;
        // A picture that is completed again ends here, which keeps the reports below to one for
        // each picture.
        if (!finished.TryAdd(Picture.id, true))
            return;
        Model.SaveReportData();
        // The count includes the picture just added, so the third picture finished reports 3.
        ReportStripEvent(ENUM_STRIP_EVENT_TYPE.firstTimeCompleteSingleStrip, int.Parse(Picture.id), finished.Count);
        if (finished.Count == StripFunc.instance.Pictures.Count)
            ReportStripEvent(ENUM_STRIP_EVENT_TYPE.clearCurVersionAllStrip);
    }
}
