partial class WebCommonController
{
    [RegistersHandlers]
    void RegisterReportHandlers()
    {
        // The general and the operation event share their fields through inheritance, yet each has
        // its own handler and route.
        Handle<WebPostReportEvent>(OnPostReportEvent_Zanth);
        Handle<WebPostReportOperationEvent>(OnWebPostReportOperationEvent);
        Handle<WebJourneyReportEvent>(OnJourneyReportEvent_Zanth);
        Handle<WebStripReportEvent>(OnWebStripReportEvent_Zanth);
        Handle<WebReportErrorEvent>(OnReportErrorEvent);
        Handle<WebReportFireBaseTokenEvent>(OnReportFirebaseToken_Zanth);
        Handle<WebPostNotifyEvent>(OnReportNotify_Zanth);
    }

    /// <summary>
    /// Looked up at each use, so a report carries the counts of the moment it is built, not those
    /// of registration.
    /// </summary>
    LevelModel Levels => this.GetModel<LevelModel>();

    void OnPostReportEvent_Zanth(WebPostReportEvent e) => Post(EventReport("/event/report/", e));

    /// <summary>
    /// Passes the event on as its base type, so the shared fields are written once in EventReport,
    /// and adds the deal counts that only this route gets.
    /// </summary>
    void OnWebPostReportOperationEvent(WebPostReportOperationEvent e) =>
        Post(EventReport("/useropr/report", e).With("noredeal", Levels.newDealCount.Value).With("totalwin", Levels.newDealCount.Value));

    /// <summary>
    /// Builds the command without sending it, so that a caller can append fields before Post. It is
    /// an instance method because it reads the level model, unlike the static handlers below.
    /// </summary>
    WebCommand EventReport(string path, WebPostReportEvent e) =>
        Report(path)
            .With("eventtype", e.eventType)
            .With("eventkey", e.key)
            .With("eventvalue", e.value)
            .With("extra1", e.extra1)
            .With("extra2", e.extra2)
            .With("extra3", e.extra3)
            .With("deals", Levels.totalLevels_Dollar.Value);

    /// <summary>
    /// The type travels as its number, so unlock goes out as 1 and seasonend as 9. Inserting a
    /// member in the middle of the enum would shift the numbers after it.
    /// </summary>
    static void OnJourneyReportEvent_Zanth(WebJourneyReportEvent e) =>
        Post(
            Report("/journey/report")
                .With("entrytime", e.entrytime)
                .With("step", e.step)
                .With("type", (int)e.type)
                .With("extra", e.extra)
                .With("extra2", e.extra2)
                .With("extra3", e.extra3)
        );

    /// <summary>
    /// The first extra is sent as "extra", not "extra1", which matches the journey report but
    /// differs from the general events. The type is a number here too, such as 3 for
    /// unlockSingleStrip.
    /// </summary>
    static void OnWebStripReportEvent_Zanth(WebStripReportEvent e) =>
        Post(
            Report("/strip/report")
                .With("totallevel", e.totallevel)
                .With("type", (int)e.type)
                .With("extra", e.extra1)
                .With("extra2", e.extra2)
                .With("extra3", e.extra3)
        );

    /// <summary>
    /// Sends the member's name, not its number, so reordering the enum changes nothing here, but
    /// renaming a member changes what the server receives.
    /// </summary>
    static void OnReportErrorEvent(WebReportErrorEvent e) =>
        Post(Report("/error/report").With("errortype", e.ErrorType.ToString()).With("errorinfo", e.ErrorInfo));

    static void OnReportFirebaseToken_Zanth(WebReportFireBaseTokenEvent e) => Post(Report("/notify/init").With("notifytoken", e.token));

    static void OnReportNotify_Zanth(WebPostNotifyEvent e) =>
        Post(
            Report("/notify/report")
                .With("notifytype", e.Message.notifytype)
                .With("notifytemplate", e.Message.notifytemplate)
                .With("notifytitle", e.Message.notifytitle)
                .With("notifybody", e.Message.notifybody)
                .With("notifydata", e.Message.notifydata)
                .With("success", e.Message.success)
                .With("multicastid", e.Message.multicastid)
                .With("messageid", e.Message.messageid)
                .With("action", e.Message.action)
        );
}
