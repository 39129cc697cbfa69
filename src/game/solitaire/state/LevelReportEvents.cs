namespace Zanth.Common
{
    public enum LEVEL_TYPE
    {
        normal = 1,
        journeyTarget,
    }

    public enum ENUM_EXIT_GAME_LEVEL_TYPE
    {
        unkown,
        win,
        lose,
        replay,
        newDeal,
    }
}

namespace Zanth.Net
{
    /// <summary>The moves of a deal, as the report of its end sends them.</summary>
    public sealed record CookieJson(int[] klondikeOperationRecord);
}

namespace Zanth.Game.Net
{
    /// <summary>Reports the start of a deal to the server.</summary>
    public sealed class WebLevelEnterReportEvent
    {
        /// <summary>The player's lifetime deal count, including this deal.</summary>
        public int level;

        /// <summary>The deal string.</summary>
        public string levelid = "";
        public DealEntrance mode;
        public LEVEL_TYPE leveltype;

        /// <summary>The number of cards per draw: 1 or 3.</summary>
        public int draw3;
        public bool quickplay;
        public int backgroundId,
            cardbackId,
            cardfaceId;
    }

    /// <summary>
    /// Reports a won or abandoned deal. It must be sent before the deal's statistics are reset, since the listener reads them.
    /// </summary>
    public sealed class WebLevelEndReportEvent
    {
        public string levelid = "";
        public int level;

        /// <summary>Where this deal was requested, and where the next one was requested if this one was abandoned.</summary>
        public DealEntrance mode,
            failmode;
        public ENUM_EXIT_GAME_LEVEL_TYPE result;
        public LEVEL_TYPE leveltype;
        public int score;

        /// <summary>The number of all moves, and of those that the player made.</summary>
        public int moves,
            validmove;
        public int backgroundId,
            cardbackId,
            cardfaceId;
        public int undo,
            hint,
            magicwand,
            deadend;

        /// <summary>The start time, end time and duration, in seconds.</summary>
        public long startat,
            endat,
            duration;

        /// <summary>The number of cards per draw: 1 or 3.</summary>
        public int draw3;
        public bool quickplay;
        public int[] overtimepoint = [];
        public int beforeclickopencardvalidmove,
            clickopencardcount;
        public int pushMapMagicCount,
            pushMapTimePropCount,
            pushMapStepPropCount;
        public int deadlockstockcount,
            quickplaycount,
            foundationtotablecount;

        /// <summary>The player's operations, each packed into one integer.</summary>
        public int[] klondikeOperationRecord = [];

        /// <summary>1 for a win, -1 for a game without one, 0 for a deal without a move.</summary>
        public int result_new;

        /// <summary>1 for a win, 2 when a new deal was wanted, 3 for any other.</summary>
        public int endType_new;
        public int levelType_new;
    }
}
