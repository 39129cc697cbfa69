/*
 * Changes the running game's counters in GameModel, saves them and sends events so that listeners
 * can update. JudgeScoreChange turns a move between two piles into points and passes them to
 * AddScore. ClearRecordData returns the counters and the clock to their state before the first
 * move.
 */
namespace Zanth;

/// <summary>Keeps the score, move count and clock of the running game, and all game statistics.</summary>
public sealed partial class GameDataRecordController
    : MonoSingleton<GameDataRecordController>,
        ICanGetModel,
        ICanSendEvent,
        ICanRegisterEvent
{
    GameModel Game => this.GetModel<GameModel>();
    /// <summary>
    /// Looked up at each use, because the start of a deal replaces the record and a kept reference
    /// would go on counting in the old one.
    /// </summary>
    GameSingleLevelStatisticData Counts => Game.gameSingleLevelStatisticData;

    public void SaveGameRecordData() => Game.SaveCounters();

    /// <summary>Adds to the score, which never falls below 0.</summary>
    public void AddScore(int score)
    {
        Game.gameScore = Math.Max(0, Game.gameScore + score);
        SaveGameRecordData();
        this.SendEvent(new KlondikeScoreChangeEvent());
    }

    public void JudgeScoreChange(PilesType from, PilesType to)
    {
        // Without this exit, moving a card between foundations would match the first case below
        // and earn points each time.
        if (from.IsFoundation() && to.IsFoundation())
            return;
        // Moving a card back takes away what the move earned: waste to table adds ValidMoveScore
        // and table to waste subtracts it, and ChargeScore works likewise for the foundations.
        // Table to table gives 0.
        AddScore(
            (from, to) switch
            {
                _ when to.IsFoundation() => KlondikeConst.ChargeScore,
                _ when from.IsFoundation() && (to.IsTable() || to == PilesType.Waste) => -KlondikeConst.ChargeScore,
                (PilesType.Waste, _) when to.IsTable() => KlondikeConst.ValidMoveScore,
                (_, PilesType.Waste) when from.IsTable() => -KlondikeConst.ValidMoveScore,
                _ => 0,
            }
        );
    }

    public void AddMoveCount(int deltaCount)
    {
        Game.gameMoveCount += deltaCount;
        SaveGameRecordData();
        this.SendEvent(new KlondikeMoveCountChangeEvent());
    }

    public void RefreshBestScore()
    {
        if (Game.gameMode is not (GameMode.Normal or GameMode.Daily))
            return;
        Game.gameBestScore = Math.Max(Game.gameBestScore, Game.gameScore);
        SaveGameRecordData();
    }

    /// <summary>Resets the score, move count and clock for a new game.</summary>
    public void ClearRecordData()
    {
        // Makes the next start of the clock count as the first of the deal, and keeps a closing
        // panel from starting it before a move is made.
        isFirst = true;
        Game.gameDurationTime = 0;
        Game.gameScore = 0;
        Game.gameMoveCount = 0;
        // Also cancels a start that was waiting for the end of a pause, so the old deal's clock
        // cannot go on in the new one.
        StopCountingGameDuration();
        // Sent after all counters are reset, because the move and score events carry no value and
        // listeners have to read the model.
        this.SendEvent(new KlondikeMoveCountChangeEvent());
        this.SendEvent(new KlondikeScoreChangeEvent());
        this.SendEvent(new KlondikeDurationChangeEvent(0));
        SaveGameRecordData();
    }
}
