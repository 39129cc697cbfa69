namespace Zanth;

/// <summary>Starts every game: it resumes the saved one, or chooses a deal, lays it out and sends the deal event.</summary>
public sealed partial class GameDataDealController : OncePerRun<GameDataDealController>, ICanGetModel, ICanSendEvent, ICanRegisterEvent
{
    GameDataDealController()
    {
        RefreshAllCardData();
        this.RegisterEvent<AskServerLevelEndEvent>(OnAskServerLevelEndEvent);
    }

    /// <summary>The table, once the player has been there.</summary>
    public ICardTable? Table { get; set; }

    GameModel Game => this.GetModel<GameModel>();
    LevelModel Levels => this.GetModel<LevelModel>();
    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    public void SaveGameCardsData() => Game.SaveGameData();

    public void SaveGameDealData() => Game.SaveGameMode();

    /// <summary>Goes on with the deal of this mode, or deals one. A running deal of another mode waits meanwhile.</summary>
    /// <param name="gameMode"><see cref="GameMode.Unknown"/> means the mode of the saved game.</param>
    public void CheckDealOrRecoverGame(DealType dealType, GameMode gameMode, DealEntrance dealEntrance)
    {
        Journey.startTest = Journey.isTestLevel;
        Journey.isTestLevel = false;
        if (gameMode == GameMode.Unknown)
            gameMode = Game.gameMode;
        if (!Journey.startTest && CanResume(gameMode))
        {
            RecoverDeal();
            return;
        }
        if (gameMode != Game.gameMode)
            Game.SetDealAside();
        AskServerDeal(dealType, gameMode, dealEntrance);
    }

    /// <summary>Leads back to the deal that the player came from, or to the next level when there is none.</summary>
    public void ReturnToDeal(DealEntrance dealEntrance)
    {
        CheckDealOrRecoverGame(DealType.NewDeal, Game.CanResume ? Game.gameMode : GameMode.PushMap, dealEntrance);
        // A look elsewhere does not give a deal with a time limit a rest.
        if (Game.gameMoveCount > 0 && !PushMapDataQuery.instance.CheckPushMapTaskEnd())
            GameDataRecordController.Instance.StartCountingGameDuration();
    }

    /// <summary>Whether the saved game can be resumed by a player who asks for a game of this mode.</summary>
    public bool CanResume(GameMode gameMode) => gameMode == Game.gameMode && Game.CanResume;

    /// <summary>Leaves the running deal for another one, without a warning.</summary>
    /// <param name="prepare">Runs right before the next deal, once it is certain.</param>
    /// <returns>False when the table keeps the deal, because it is still moving cards, which may win.</returns>
    public bool GiveUpDeal(DealType dealType, GameMode gameMode, DealEntrance dealEntrance, Action? prepare = null)
    {
        if (!Game.mGameCardsData.IsOver && Table is { CanLeaveDeal: false })
            return false;
        prepare?.Invoke();
        AskDeal(dealType == DealType.Random ? DealType.NewDeal : dealType, gameMode, dealEntrance);
        return true;
    }

    public void AskDeal(DealType dealType, GameMode gameMode, DealEntrance dealEntrance) => AskServerDeal(dealType, gameMode, dealEntrance);

    /// <summary>
    /// Ends the running game, unless it waits, and deals anew, which may have to wait for the server. A deal that waits in the new mode goes
    /// on in place of a new one.
    /// </summary>
    public void AskServerDeal(DealType dealType, GameMode gameMode, DealEntrance dealEntrance)
    {
        if (gameMode == GameMode.Unknown)
            gameMode = Game.gameMode;
        GameDataController.instance.OnLevelEnd(isWin: false, dealEntrance, gameMode, dealType);
        GameDataController.instance.ClearGameData();
        StripDataController.instance.ClearStripLevelUserDataCommand();
        PushMapDataTaskController.instance.ResetPushMapLevelTaskData();
        if (dealType != DealType.Replay && Game.simulateLevel == "" && !Journey.startTest && Game.TakeDealBack(gameMode))
        {
            ShowDealTakenBack();
            ShowDealAd(dealType, gameMode, dealEntrance);
            return;
        }
        if (dealType != DealType.Replay)
        {
            Levels.newDealCount.Value++;
            Levels.isSpecialLevel.Value = false;
        }
        // The deals of the pictures are only known to be winnable when one card is drawn. A level with a task has no other deal.
        if (dealType != DealType.Replay || PushMapDataQuery.instance.HasOnlyThisDeal())
            Game.isDraw3 = gameMode != GameMode.Strip && this.GetModel<UserModel>().userData.userSetData[SetType.Draw3];
        GameLevelController.instance.RefreshDifficultyValue(dealType);
        ChooseLevel(dealType, gameMode, dealEntrance);
    }

    /// <summary>Clears the table as if the player came back from elsewhere, because the last deal may have been of another mode.</summary>
    void ShowDealTakenBack()
    {
        this.SendEvent(new KlondikeClearCardsEventArgs());
        RecoverDeal();
    }

    /// <summary>Since the last deal on the table, another player may have been here.</summary>
    void RecoverDeal()
    {
        RefreshAllCardData();
        this.SendEvent(new KlondikeRecoverGameEvent());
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
        Levels.CountDeal();
        this.SendEvent(new KlondikeDealCardsEventArgs(level.ToCharArray(), levelType));
        GameAdController.Instance.CheckLoadInterstitialAD();
        ShowDealAd(dealType, gameMode, dealEntrance);
        this.SendEvent(new WebGetFlyBeeParamEvent(IsNewLevel: 1));
    }
}
