using Zanth.Common;

namespace Zanth;

/// <summary>The running game with its counters, and what is kept of all games.</summary>
public sealed partial class GameModel : AbstractModel
{
    internal const string GameDataKey = "_GAME_DATA";

    // ---- the running game ----

    public GameData mGameCardsData = GameData.WithoutCards();
    public GameMode gameMode;
    public bool isDraw3;
    public int gameScore,
        gameBestScore,
        gameMoveCount;

    /// <summary>Seconds on the game clock.</summary>
    public int gameDurationTime;
    public GameSingleLevelStatisticData gameSingleLevelStatisticData = new();

    /// <summary>Moves in a row that turned up a card.</summary>
    public PlayerPrefsIntProperty comboCount { get; } = new("_gameModel_comboCount", 0);

    /// <summary>Good moves in a row, and the most of this deal.</summary>
    public PlayerPrefsIntProperty LevelCurCombo { get; } = new("_LevelCurCombo", 0);
    public PlayerPrefsIntProperty LevelMaxCombo { get; } = new("_LevelMaxCombo", 0);

    /// <summary>Gems collected in this deal.</summary>
    public PlayerPrefsIntProperty LevelCurGem { get; } = new("_LevelCurGem", 0);

    /// <summary>The player has seen that the rest collects itself.</summary>
    public PlayerPrefsBooleanProperty isShowVictoryEffect { get; } = new("isShowVictoryEffect", false);

    /// <summary>The waste was recycled and nothing good has happened since the time before.</summary>
    public PlayerPrefsBooleanProperty isFlopOnce { get; } = new("isFlopOnce", false);
    public PlayerPrefsIntProperty LastFlopEffectStep { get; } = new("LastFlopEffectStep", 0);

    /// <summary>The deal has been lost or left before.</summary>
    public PlayerPrefsBooleanProperty isCurLevelHaveReplayOrSwitch { get; } = new("_gameModel_isCurLevelHaveReplayOrSwitch", false);
    public PlayerPrefsIntProperty BeforeActiveAutoCollectionMoveCount { get; } = new("_GAME_BEFORE_ACTIVE_AUTO_COLLECTION_MOVE_COUNT", 0);
    public PlayerPrefsBooleanProperty AlreadyGetFlyBeeReward_Zanth { get; } = new("_GAME_ALREADY_GET_FLY_BEE_REWARD", false);

    /// <summary>The program was left at the card table.</summary>
    public bool isCanRecoverGame;

    /// <summary>The hints shown last.</summary>
    public List<HintData>? lastHintData;
    public bool isGameEnd;

    // ---- all games ----

    public GameStatisticData mGameStatisticData = new();
    public DailyChallengeData dailyChallenge = new();
    public DetailsLevel detailsLevel = new();
    public PlayerPrefsIntProperty gameDealCount { get; } = new("_GAME_GAME_DEAL_COUNT", 0);
    public PlayerPrefsIntProperty SolutionCount_Zanth { get; } = new("_GAME_SOLUTION_COUNT", 0);

    /// <summary>Seconds played on the player's first day.</summary>
    public PlayerPrefsIntProperty gameFirstDurationTime { get; } = new("_gameFirstDurationTime", 0);
    public int dealCountAfterOpenApp;

    /// <summary>The daily deal's day, and whether it had been won before.</summary>
    public DateTime currDaily;
    public bool passedDaily;

    // ---- kinds of games ----

    /// <summary>A <see cref="GameType"/>; 0 until one is chosen.</summary>
    public PlayerPrefsIntProperty CurGameType { get; } = new("CurGameType", 0);
    public PlayerPrefsIntProperty ServerPlayType { get; } = new("ServerPlayType", 1);
    public List<int> GameTypes = [];
    public SupportGame SupportGame = new();
    public ServerBlockData? serverBlockData;
    public List<int>? cloudPlayTypeData;
    public bool isInBlockGame;

    // ---- kept here for others ----

    public bool userHasCompleteRate;

    /// <summary>-1 until it is known.</summary>
    public int firstStepOfThisVision = -1;
    public int lastShowCommentPanelRefitStep;
    public PlayerPrefsFloatProperty WrenchRewardMulti { get; } = new("WrenchRewardMulti", 0);
    public int LevelGemForUI;
    public int interstitialAdCount;
    public bool isShowBanner;
    public long lastRewardAdWrenchTimePoint;
    public int FlyAdShowCd = 90,
        FlyBeeDailyCount;

    // ---- deals played again from a record ----

    public bool isSimulateLevel;

    /// <summary>Takes the place of the next deal.</summary>
    public string simulateLevel = "";
    public PlayerPrefsStringProperty tempSimulateLevel { get; } = new("_gameModel_tempSimulateLevel", "");
    public PlayerPrefsStringProperty tempSimulateOperationData { get; } = new("_gameModel_tempSimulateOperationData", "");

    public GameData GameData
    {
        get => mGameCardsData;
        set => mGameCardsData = value;
    }
    public GameStatisticData GameStatisticData
    {
        get => mGameStatisticData;
        set => mGameStatisticData = value;
    }
    public DailyChallengeData DailyChallengeData
    {
        get => dailyChallenge;
        set => dailyChallenge = value;
    }

    protected override void OnInit()
    {
        mGameCardsData = SavedGame.Load(GameDataKey);
        mGameStatisticData = GameStorageTool.LoadJson("_GAME_STATISTIC_DATA", mGameStatisticData);
        dailyChallenge = GameStorageTool.LoadJson("_GAME_DAILY_CHALLENGE_DATA", dailyChallenge);
        gameScore = GameStorageTool.LoadInt("_GAME_SCORE", 0);
        gameBestScore = GameStorageTool.LoadInt("_GAME_BEST_SCORE", gameScore);
        gameMoveCount = GameStorageTool.LoadInt("_GAME_MOVE_COUNT", 0);
        gameDurationTime = GameStorageTool.LoadInt("_GAME_DURATION_TIME", 0);
        gameMode = (GameMode)GameStorageTool.LoadInt("_GAME_MODE", 0);
        isDraw3 = GameStorageTool.LoadBool("_GAME_IS_DRAW3", false);
        gameSingleLevelStatisticData = GameStorageTool.LoadJson("_GAME_SINGLE_LEVEL_STATISTIC_DATA", gameSingleLevelStatisticData);
        detailsLevel = GameStorageTool.LoadJson("GAME_DETAILS_LEVEL", detailsLevel);
        isCanRecoverGame = GameStorageTool.LoadBool("GAME_IS_CAN_RECOVER_GAME", false);
        userHasCompleteRate = GameStorageTool.LoadBool("_USER_HAS_COMPLETE_RATE", false);
        firstStepOfThisVision = GameStorageTool.LoadInt("_FIRST_STEP_OF_THIS_VISION", -1);
        lastShowCommentPanelRefitStep = GameStorageTool.LoadInt(CommentStepKey, 0);
        mKlondikeOperationRecord = GameStorageTool.LoadJson(OperationRecordKey, mKlondikeOperationRecord);
        GameTypes = GameStorageTool.LoadJson("GameTypes", GameTypes);
        serverBlockData = GameStorageTool.LoadJson<ServerBlockData?>("serverBlockData", null);
        SupportGame = GameStorageTool.LoadJson("SupportGame", new SupportGame { supportgames = GetOldGameTypes() });
        InitCheckOpenPileCard();
    }

    protected override void OnClear() { }

    /// <summary>The program may have ended between a move and the flip that follows it.</summary>
    void InitCheckOpenPileCard()
    {
        foreach (var pile in Piles.Tables)
            if (GameCardRuleFunc.instance.CanFlipTopCard(mGameCardsData.cardsData, pile))
                mGameCardsData.cardsData[pile].FlipTopCard();
    }
}
