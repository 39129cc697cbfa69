/*
 * Turns report events into POST requests. Each entry builds a command with Report, copies the
 * event's fields into it and hands it to Post, which sends it without a loading display. Report
 * sets no callback, so a reply, even a refusal, has no effect here. The quoted names are what the
 * server receives and can differ from the property names, so renaming a property must leave them
 * alone.
 */
using Zanth;

partial class WebCommonController
{
    void AnswerReports()
    {
        // Holds the method, not the model: each levels() call fetches the model anew, so a report
        // carries the counts of the moment it is sent.
        var levels = this.GetModel<LevelModel>;

        Answer<WebPostReportEvent>(e => Post(Report("/event/report/")
            .With("eventtype", e.eventType)
            .With("eventkey", e.key)
            .With("eventvalue", e.value)
            .With("extra1", e.extra1)
            .With("extra2", e.extra2)
            .With("extra3", e.extra3)
            .With("deals", levels().totalLevels_Dollar.Value)));

        Answer<WebPostReportOperationEvent>(e => Post(Report("/useropr/report")
            .With("eventtype", e.eventType)
            .With("eventkey", e.key)
            .With("eventvalue", e.value)
            .With("extra1", e.extra1)
            .With("extra2", e.extra2)
            .With("extra3", e.extra3)
            .With("deals", levels().totalLevels_Dollar.Value)
            .With("noredeal", levels().newDealCount.Value)
            .With("totalwin", levels().newDealCount.Value)));

        // The type travels as its number, so renumbering the enum would change what is reported.
        Answer<WebJourneyReportEvent>(e => Post(Report("/journey/report")
            .With("entrytime", e.entrytime)
            .With("step", e.step)
            .With("type", (int)e.type)
            .With("extra", e.extra)
            .With("extra2", e.extra2)
            .With("extra3", e.extra3)));

        // Here the event's extra1 is sent as "extra", without the digit.
        Answer<WebStripReportEvent>(e => Post(Report("/strip/report")
            .With("totallevel", e.totallevel)
            .With("type", (int)e.type)
            .With("extra", e.extra1)
            .With("extra2", e.extra2)
            .With("extra3", e.extra3)));

        Answer<WebReportErrorEvent>(e => Post(Report("/error/report")
            .With("errortype", e.ErrorType.ToString())
            .With("errorinfo", e.ErrorInfo)));

        // Serves a token that was not there when the login request was built. BeginLogin sends an
        // earlier one along and clears it.
        Answer<WebReportFireBaseTokenEvent>(e => Post(Report("/notify/init")
            .With("notifytoken", e.token)));

        Answer<WebPostNotifyEvent>(e => Post(Report("/notify/report")
            .With("notifytype", e.Message.notifytype)
            .With("notifytemplate", e.Message.notifytemplate)
            .With("notifytitle", e.Message.notifytitle)
            .With("notifybody", e.Message.notifybody)
            .With("notifydata", e.Message.notifydata)
            .With("success", e.Message.success)
            .With("multicastid", e.Message.multicastid)
            .With("messageid", e.Message.messageid)
            .With("action", e.Message.action)));
    }
}
