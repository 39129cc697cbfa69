using Zanth.Common;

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

namespace Zanth.Game.Net
{
    /// <summary>A deal has begun.</summary>
    public sealed class WebLevelEnterReportEvent
    {
        /// <summary>The number of the deal in the player's life.</summary>
        public int level;

        /// <summary>The deal string.</summary>
        public string levelid = "";
        public DealEntrance mode;
        public LEVEL_TYPE leveltype;

        /// <summary>1 or 3.</summary>
        public int draw3;
        public bool quickplay;
        public int backgroundId,
            cardbackId,
            cardfaceId;
    }

    /// <summary>A deal has ended or was given up. It is sent while the game's statistics still are those of this deal.</summary>
    public sealed class WebLevelEndReportEvent
    {
        public string levelid = "";
        public int level;

        /// <summary>Where the deal was asked for, and the one after it when this one was given up.</summary>
        public DealEntrance mode,
            failmode;
        public ENUM_EXIT_GAME_LEVEL_TYPE result;
        public LEVEL_TYPE leveltype;
        public int score;

        /// <summary>All moves, and those that the player made.</summary>
        public int moves,
            validmove;
        public int backgroundId,
            cardbackId,
            cardfaceId;
        public int undo,
            hint,
            magicwand,
            deadend;

        /// <summary>In seconds.</summary>
        public long startat,
            endat,
            duration;

        /// <summary>1 or 3.</summary>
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

        /// <summary>The packed operations.</summary>
        public int[] klondikeOperationRecord = [];

        /// <summary>1 for a win, -1 for a game without one, 0 for a deal without a move.</summary>
        public int result_new;

        /// <summary>1 for a win, 2 when a new deal was wanted, 3 for any other.</summary>
        public int endType_new;
        public int levelType_new;
    }
}
