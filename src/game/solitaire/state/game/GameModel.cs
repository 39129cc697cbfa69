namespace Zanth;

/// <summary>Holds the running game with its counters, and the lifetime statistics.</summary>
public sealed partial class GameModel : AbstractModel
{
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

    /// <summary>The number of consecutive moves that turned up a card.</summary>
    public PlayerPrefsIntProperty comboCount { get; } = new("_gameModel_comboCount", 0);

    /// <summary>The current combo (consecutive useful moves). <see cref="LevelMaxCombo"/> is the longest of this deal.</summary>
    public PlayerPrefsIntProperty LevelCurCombo { get; } = new("_LevelCurCombo", 0);
    public PlayerPrefsIntProperty LevelMaxCombo { get; } = new("_LevelMaxCombo", 0);

    /// <summary>Gems collected in this deal.</summary>
    public PlayerPrefsIntProperty LevelCurGem { get; } = new("_LevelCurGem", 0);

    /// <summary>Whether the effect that announces auto-collect has been shown in this deal.</summary>
    public PlayerPrefsBooleanProperty isShowVictoryEffect { get; } = new("isShowVictoryEffect", false);

    /// <summary>Whether the player went through the whole stock without a useful move before the last recycling.</summary>
    public PlayerPrefsBooleanProperty isFlopOnce { get; } = new("isFlopOnce", false);
    public PlayerPrefsIntProperty LastFlopEffectStep { get; } = new("LastFlopEffectStep", 0);

    /// <summary>Whether the deal has been lost or abandoned before.</summary>
    public PlayerPrefsBooleanProperty isCurLevelHaveReplayOrSwitch { get; } = new("_gameModel_isCurLevelHaveReplayOrSwitch", false);
    public PlayerPrefsIntProperty BeforeActiveAutoCollectionMoveCount { get; } =
        new(DataKeyConst.GAME_BEFORE_ACTIVE_AUTO_COLLECTION_MOVE_COUNT, 0);
    public PlayerPrefsBooleanProperty AlreadyGetFlyBeeReward_Zanth { get; } = new(DataKeyConst.GAME_ALREADY_GET_FLY_BEE_REWARD, false);

    /// <summary>Whether the program was closed at the card table.</summary>
    public bool isCanRecoverGame;

    /// <summary>The hints shown last.</summary>
    public List<HintData>? lastHintData;
    public bool isGameEnd;

    // ---- all games ----

    public GameStatisticData mGameStatisticData = new();
    public DailyChallengeData dailyChallenge = new();
    public DetailsLevel detailsLevel = new();
    public PlayerPrefsIntProperty gameDealCount { get; } = new(DataKeyConst.GAME_GAME_DEAL_COUNT, 0);
    public PlayerPrefsIntProperty SolutionCount_Zanth { get; } = new(DataKeyConst.GAME_SOLUTION_COUNT, 0);

    /// <summary>Seconds played on the player's first day.</summary>
    public PlayerPrefsIntProperty gameFirstDurationTime { get; } = new("_gameFirstDurationTime", 0);
    public int dealCountAfterOpenApp;

    /// <summary>The date of the daily deal. <see cref="passedDaily"/> tells whether that deal had been won before.</summary>
    public DateTime currDaily;
    public bool passedDaily;

    // ---- kinds of games ----

    /// <summary>The selected <see cref="GameType"/>; 0 until one is chosen.</summary>
    public PlayerPrefsIntProperty CurGameType { get; } = new("CurGameType", 0);
    public PlayerPrefsIntProperty ServerPlayType { get; } = new("ServerPlayType", 1);
    public List<int> GameTypes = [];
    public SupportGame SupportGame = new();
    public ServerBlockData? serverBlockData;
    public List<int>? cloudPlayTypeData;
    public bool isInBlockGame;

    // ---- state of other features ----

    public bool userHasCompleteRate;

    /// <summary>The first refit step that the player took in this version; -1 until it is known.</summary>
    public int firstStepOfThisVision = -1;
    public int lastShowCommentPanelRefitStep;
    public PlayerPrefsFloatProperty WrenchRewardMulti { get; } = new("WrenchRewardMulti", 0);

    /// <summary>What the last win has paid, for the result panel to show.</summary>
    public int LevelGemForUI,
        LevelWrenchForUI;
    public int interstitialAdCount;
    public long lastRewardAdWrenchTimePoint;
    public int FlyAdShowCd = 90,
        FlyBeeDailyCount;

    // ---- replay of recorded deals ----

    public bool isSimulateLevel;

    /// <summary>A deal string that replaces the next deal; empty for none.</summary>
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
        mGameCardsData = SavedGame.Load(DataKeyConst.GAME_DATA);
        mGameStatisticData = GameStorageTool.LoadJson(DataKeyConst.GAME_STATISTIC_DATA, mGameStatisticData);
        dailyChallenge = GameStorageTool.LoadJson(DataKeyConst.GAME_DAILY_CHALLENGE_DATA, dailyChallenge);
        gameScore = GameStorageTool.LoadInt(DataKeyConst.GAME_SCORE, 0);
        gameBestScore = GameStorageTool.LoadInt(DataKeyConst.GAME_BEST_SCORE, gameScore);
        gameMoveCount = GameStorageTool.LoadInt(DataKeyConst.GAME_MOVE_COUNT, 0);
        gameDurationTime = GameStorageTool.LoadInt(DataKeyConst.GAME_DURATION_TIME, 0);
        gameMode = (GameMode)GameStorageTool.LoadInt(DataKeyConst.GAME_MODE, 0);
        isDraw3 = GameStorageTool.LoadBool(DataKeyConst.GAME_IS_DRAW3, false);
        gameSingleLevelStatisticData = GameStorageTool.LoadJson(
            DataKeyConst.GAME_SINGLE_LEVEL_STATISTIC_DATA,
            gameSingleLevelStatisticData
        );
        detailsLevel = GameStorageTool.LoadJson(DataKeyConst.GAME_DETAILS_LEVEL, detailsLevel);
        isCanRecoverGame = GameStorageTool.LoadBool(DataKeyConst.GAME_IS_CAN_RECOVER_GAME, false);
        userHasCompleteRate = GameStorageTool.LoadBool(DataKeyConst.USER_HAS_COMPLETE_RATE, false);
        firstStepOfThisVision = GameStorageTool.LoadInt(DataKeyConst.FIRST_STEP_OF_THIS_VISION, -1);
        lastShowCommentPanelRefitStep = GameStorageTool.LoadInt(DataKeyConst.LAST_SHOW_COMMENT_PANEL_REFIT_STEP, 0);
        mKlondikeOperationRecord = GameStorageTool.LoadJson(DataKeyConst.COMPLETE_OPERATION_RECORD, mKlondikeOperationRecord);
        GameTypes = GameStorageTool.LoadJson("GameTypes", GameTypes);
        serverBlockData = GameStorageTool.LoadJson<ServerBlockData?>("serverBlockData", null);
        SupportGame = GameStorageTool.LoadJson("SupportGame", new SupportGame { supportgames = GetOldGameTypes() });
        LoadWaitingDeals();
        InitCheckOpenPileCard();
    }

    protected override void OnClear() { }

    /// <summary>Turns up uncovered cards, since the program may have ended between a move and the flip that follows it.</summary>
    void InitCheckOpenPileCard()
    {
        foreach (var pile in Piles.Tables)
            if (GameCardRuleFunc.instance.CanFlipTopCard(mGameCardsData.cardsData, pile))
                mGameCardsData.cardsData[pile].FlipTopCard();
    }
}
