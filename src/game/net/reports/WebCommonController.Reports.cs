using Zanth;
using Zanth.Net;

partial class WebCommonController
{
    [RegistersHandlers]
    void RegisterReportHandlers()
    {
        Handle<WebPostReportEvent>(e => Post(EventReport("/event/report/", e)));
        Handle<WebPostReportOperationEvent>(e =>
            Post(EventReport("/useropr/report", e).With("noredeal", Levels.newDealCount.Value).With("totalwin", Levels.newDealCount.Value))
        );

        Handle<WebJourneyReportEvent>(e =>
            Post(
                Report("/journey/report")
                    .With("entrytime", e.entrytime)
                    .With("step", e.step)
                    .With("type", (int)e.type)
                    .With("extra", e.extra)
                    .With("extra2", e.extra2)
                    .With("extra3", e.extra3)
            )
        );

        Handle<WebStripReportEvent>(e =>
            Post(
                Report("/strip/report")
                    .With("totallevel", e.totallevel)
                    .With("type", (int)e.type)
                    .With("extra", e.extra1)
                    .With("extra2", e.extra2)
                    .With("extra3", e.extra3)
            )
        );

        Handle<WebReportErrorEvent>(e =>
            Post(Report("/error/report").With("errortype", e.ErrorType.ToString()).With("errorinfo", e.ErrorInfo))
        );

        Handle<WebReportFireBaseTokenEvent>(e => Post(Report("/notify/init").With("notifytoken", e.token)));

        Handle<WebPostNotifyEvent>(e =>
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
            )
        );
    }

    LevelModel Levels => this.GetModel<LevelModel>();

    WebCommand EventReport(string path, WebPostReportEvent e) =>
        Report(path)
            .With("eventtype", e.eventType)
            .With("eventkey", e.key)
            .With("eventvalue", e.value)
            .With("extra1", e.extra1)
            .With("extra2", e.extra2)
            .With("extra3", e.extra3)
            .With("deals", Levels.totalLevels_Dollar.Value);
}
