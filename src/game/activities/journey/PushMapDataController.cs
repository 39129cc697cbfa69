using Zanth.Common;

namespace Zanth;

/// <summary>Counts won levels of the journey.</summary>
public sealed class PushMapDataController : ICanGetModel, ICanSendEvent
{
    static readonly PerRun<PushMapDataController> made = new(static () => new());
    public static PushMapDataController instance => made.Value;

    PushMapDataController() { }

    public void CurPushMapLevelComplete() => this.GetModel<PushMapActivityModel>().completeLevel++;

    public void ReduceUnlockPushMapNeedLevel() { }

    public void ReportPushMapEvent(int type, int extra1, int extra2, int extra3) =>
        this.SendEvent(new WebJourneyReportEvent(0, this.GetModel<PushMapActivityModel>().completeLevel, (ENUM_JOURNEY_EVENT_TYPE)type, extra1, extra2, extra3));
}
