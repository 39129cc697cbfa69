namespace Zanth;

/// <summary>Starts every game: it resumes the saved one, or chooses a deal, lays it out and sends the deal event.</summary>
public sealed partial class GameDataDealController : ICanGetModel, ICanSendEvent, ICanRegisterEvent
{
    static readonly PerRun<GameDataDealController> made = new(static () => new());
    public static GameDataDealController instance => made.Value;

    GameDataDealController()
    {
        RefreshAllCardData();
        this.RegisterEvent<AskServerLevelEndEvent>(OnAskServerLevelEndEvent);
    }

    GameModel Game => this.GetModel<GameModel>();
    LevelModel Levels => this.GetModel<LevelModel>();
    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    public void SaveGameCardsData() => Game.SaveGameData();

    public void SaveGameDealData() => Game.SaveGameMode();

    /// <param name="gameMode"><see cref="GameMode.Unknown"/> means the mode of the saved game.</param>
    public void CheckDealOrRecoverGame(DealType dealType, GameMode gameMode, DealEntrance dealEntrance)
    {
        Journey.startTest = Journey.isTestLevel;
        Journey.isTestLevel = false;
        if (gameMode == GameMode.Unknown)
            gameMode = Game.gameMode;
        if (!Journey.startTest && CanResume(gameMode))
            this.SendEvent(new KlondikeRecoverGameEvent());
        else
            AskServerDeal(dealType, gameMode, dealEntrance);
    }

    /// <summary>Whether the saved game can be resumed by a player who asks for a game of this mode.</summary>
    public bool CanResume(GameMode gameMode) => gameMode == Game.gameMode && Game.CanResume;

    public void AskDeal(DealType dealType, GameMode gameMode, DealEntrance dealEntrance) => AskServerDeal(dealType, gameMode, dealEntrance);

    /// <summary>Ends the running game and deals anew, which may have to wait for the server.</summary>
    public void AskServerDeal(DealType dealType, GameMode gameMode, DealEntrance dealEntrance)
    {
        if (gameMode == GameMode.Unknown)
            gameMode = Game.gameMode;
        if (!Game.mGameCardsData.isVictory && Game.mGameCardsData.CardCount > 0)
            GameDataController.instance.OnLevelEnd(isWin: false, dealEntrance, gameMode, dealType);
        if (dealType != DealType.Replay)
        {
            Levels.newDealCount.Value++;
            Levels.isSpecialLevel.Value = false;
            // The deals of the pictures are only known to be winnable when one card is drawn.
            Game.isDraw3 = gameMode != GameMode.Strip && this.GetModel<UserModel>().userData.userSetData[SetType.Draw3];
        }
        GameDataController.instance.ClearGameData();
        StripDataController.instance.ClearStripLevelUserDataCommand();
        PushMapDataTaskController.instance.ResetPushMapLevelTaskData();
        GameLevelController.instance.RefreshDifficultyValue(dealType);
        ChooseLevel(dealType, gameMode, dealEntrance);
    }

    /// <summary>Saves the chosen deal as the running game and sends the deal event.</summary>
    /// <param name="levelType">1 when the server chose the deal, otherwise 0.</param>
    public void AfterSetLevel(string level, DealType dealType, GameMode gameMode, DealEntrance dealEntrance, int levelType)
    {
        var game = Game.mGameCardsData;
        if (Game.simulateLevel == "")
            game.levelType = levelType;
        else
        {
            level = Game.simulateLevel;
            Game.simulateLevel = "";
        }
        game.curLevelStr = level;
        if (dealType != DealType.Replay)
        {
            this.GetModel<StatisticModel>().todayNewDealCount.Value++;
            Game.gameMode = gameMode;
            SaveGameDealData();
        }
        Game.SavePlayMode();
        DataDealCards(level);
        SaveGameCardsData();
        GameDataController.instance.OnLevelStart(dealType, dealEntrance);
        Levels.totalLevels_Dollar.Value++;
        Levels.playLevels_Dollar++;
        this.SendEvent(new KlondikeDealCardsEventArgs(level.ToCharArray(), levelType));
        GameAdController.Instance.CheckLoadInterstitialAD();
        ShowDealAd(dealType, gameMode, dealEntrance);
        this.SendEvent(new WebGetFlyBeeParamEvent(IsNewLevel: 1));
    }
}
