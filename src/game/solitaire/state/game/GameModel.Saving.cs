/*
 * Writes the model's fields to storage under the keys from which OnInit reads them back at the
 * next start. The methods without a parameter store whatever their field holds at that moment, so
 * a caller changes the field first and then saves. Those that take a value set the field and store
 * it in one expression, which keeps memory and storage in step.
 */
namespace Zanth;

partial class GameModel
{
    public void SaveGameData() => GameStorageTool.SaveJsonAtEndOfFrame(DataKeyConst.GAME_DATA, mGameCardsData);

    public void SaveGameStatisticData() => GameStorageTool.SaveJson(DataKeyConst.GAME_STATISTIC_DATA, mGameStatisticData);

    public void SaveDailyChallengeData() => GameStorageTool.SaveJson(DataKeyConst.GAME_DAILY_CHALLENGE_DATA, dailyChallenge);

    public void SaveSingleLevelStatisticData() =>
        GameStorageTool.SaveJsonAtEndOfFrame(DataKeyConst.GAME_SINGLE_LEVEL_STATISTIC_DATA, gameSingleLevelStatisticData);

    public void SavePlayMode() => GameStorageTool.SaveBool(DataKeyConst.GAME_IS_DRAW3, isDraw3);

    public void SaveIsCanRecoverGame() => GameStorageTool.SaveBool(DataKeyConst.GAME_IS_CAN_RECOVER_GAME, isCanRecoverGame);

    public void SaveServerBlockData() => GameStorageTool.SaveJson("serverBlockData", serverBlockData);

    public void SaveGameSupportData() => GameStorageTool.SaveJson("SupportGame", SupportGame);

    /// <summary>Saves the score, best score, move count and game time.</summary>
    internal void SaveCounters()
    {
        GameStorageTool.SaveInt(DataKeyConst.GAME_SCORE, gameScore);
        // Unlike the other three counters, the best score does not belong to one deal:
        // TakeDealBack restores those and leaves this one alone.
        GameStorageTool.SaveInt(DataKeyConst.GAME_BEST_SCORE, gameBestScore);
        GameStorageTool.SaveInt(DataKeyConst.GAME_MOVE_COUNT, gameMoveCount);
        GameStorageTool.SaveInt(DataKeyConst.GAME_DURATION_TIME, gameDurationTime);
    }

    /// <summary>
    /// OnInit casts the number back to the enum, so a saved 3 must go on meaning PushMap.
    /// </summary>
    internal void SaveGameMode() => GameStorageTool.SaveInt(DataKeyConst.GAME_MODE, (int)gameMode);

    public void SaveDetailsLevel(DetailsLevel detailsLevel) =>
        GameStorageTool.SaveJson(DataKeyConst.GAME_DETAILS_LEVEL, this.detailsLevel = detailsLevel);

    public void SaveIsCompleteRate(bool isCompleted) =>
        GameStorageTool.SaveBool(DataKeyConst.USER_HAS_COMPLETE_RATE, userHasCompleteRate = isCompleted);

    public void SaveShowCommentPanelRefitStep(int step) =>
        GameStorageTool.SaveInt(DataKeyConst.LAST_SHOW_COMMENT_PANEL_REFIT_STEP, lastShowCommentPanelRefitStep = step);

    public void InitializeFirstStepOfThisVersion(int step)
    {
        // Since -1 means unset, only the first step is kept: after a call with 4, a call with 7
        // changes nothing.
        if (firstStepOfThisVision == -1)
            GameStorageTool.SaveInt(DataKeyConst.FIRST_STEP_OF_THIS_VISION, firstStepOfThisVision = step);
    }

    public int GetFirstStepOfThisVersion() => firstStepOfThisVision;

    public int GetLastShowCommentPanelRefitStep() => lastShowCommentPanelRefitStep;

    public bool GetHasUserCompleteRate() => userHasCompleteRate;
}
