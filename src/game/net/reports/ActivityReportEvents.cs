using Zanth.Common;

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
    /// <summary>Something has happened on the journey.</summary>
    /// <param name="entrytime">When the player came to it, in seconds.</param>
    /// <param name="step">Levels done.</param>
    public sealed record WebJourneyReportEvent(
        int entrytime,
        int step,
        ENUM_JOURNEY_EVENT_TYPE type,
        int extra = 0,
        int extra2 = 0,
        int extra3 = 0
    );

    /// <summary>Something has happened to the pictures that deals uncover.</summary>
    public sealed record WebStripReportEvent(int totallevel, ENUM_STRIP_EVENT_TYPE type, int extra1 = 0, int extra2 = 0, int extra3 = 0);
}
