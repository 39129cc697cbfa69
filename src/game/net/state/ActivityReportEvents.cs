namespace Zanth.Common
{
    public enum ENUM_JOURNEY_EVENT_TYPE
    {
        unknown = -1,
        unlock = 1,
        show,
        enter,
        deal,
        result,
        cut,
        reward,
        clear,
        seasonend,
    }

    public enum ENUM_STRIP_EVENT_TYPE
    {
        unknown = -1,
        show = 1,
        enter,
        unlockSingleStrip,
        firstTimeStartSingleStrip,
        firstTimeCompleteSingleStrip,
        replayStripLevel,
        clearCurVersionAllStrip,
    }
}

namespace Zanth.Game.Net
{
    /// <summary>Reports a journey event to the server.</summary>
    /// <param name="entrytime">The time at which the player entered the journey, in seconds.</param>
    /// <param name="step">The number of completed levels.</param>
    public sealed record WebJourneyReportEvent(
        int entrytime,
        int step,
        ENUM_JOURNEY_EVENT_TYPE type,
        int extra = 0,
        int extra2 = 0,
        int extra3 = 0
    );

    /// <summary>A journey event whose extra numbers are named as in the other reports. The game itself sends <see cref="WebJourneyReportEvent"/>.</summary>
    public sealed record WebJourneyReportEventNew(
        int entrytime,
        int step,
        ENUM_JOURNEY_EVENT_TYPE type,
        int extra1 = 0,
        int extra2 = 0,
        int extra3 = 0
    );

    /// <summary>Reports an event of the picture game, in which won deals uncover pictures.</summary>
    public sealed record WebStripReportEvent(int totallevel, ENUM_STRIP_EVENT_TYPE type, int extra1 = 0, int extra2 = 0, int extra3 = 0);
}
