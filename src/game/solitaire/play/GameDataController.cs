namespace Zanth;

/// <summary>
/// Makes every change to the running game. It changes and saves the data first, then sends an event that the views follow. A move that the
/// rules refuse changes nothing and sends nothing.
/// </summary>
public sealed partial class GameDataController : OncePerRun<GameDataController>, ICanGetModel, ICanSendEvent
{
    GameDataController() { }

    GameModel Game => this.GetModel<GameModel>();
    LevelModel Levels => this.GetModel<LevelModel>();
    Dictionary<PilesType, PileCardData> Cards => Game.mGameCardsData.cardsData;
    GameSingleLevelStatisticData Counts => Game.gameSingleLevelStatisticData;
    static GameDataRecordController Records => GameDataRecordController.Instance;

    public void SaveGameCardsData() => Game.SaveGameData();

    /// <summary>Empties all piles and resets the running game's counters.</summary>
    public void ClearGameData()
    {
        TimerManager.InstanceZanth.RemoveByObject(this);
        foreach (var pile in Cards.Values)
            pile.Clear();
        Game.mGameCardsData.operationQueue.Clear();
        Game.mGameCardsData.isVictory = false;
        SaveGameCardsData();
        Records.ClearRecordData();
        mAlreadyOpenedLosePanel = false;
        Game.LevelCurCombo.Value = 0;
        Game.LevelMaxCombo.Value = 0;
        Game.ResetKlondikeOperationRecord();
        Game.lastHintData = null;
        Game.comboCount.Value = 0;
        Game.LevelCurGem.Value = 0;
        Game.LevelGemForUI = Game.LevelWrenchForUI = 0;
        Game.LastFlopEffectStep.Value = 0;
    }

    /// <param name="gameType">A <see cref="GameType"/>.</param>
    public void SwitchGameType(int gameType) => Game.CurGameType.Value = gameType;

    /// <summary>Records whether the effect that announces auto-collect has been shown.</summary>
    public void SetIsShowedFinalCardSwitchAni(bool isShowed) => Game.isShowVictoryEffect.Value = isShowed;

    bool CanCollectAll => GameCardRuleFunc.instance.CanAutoCollection(Cards, Game.isDraw3);
}
