/*
 * Writes GameModel's fields to storage under fixed keys, which OnInit reads back. A key or value
 * type therefore has to change in both places, or the next run no longer finds the stored value.
 * Methods without a parameter store what the field holds at that moment, so a caller changes the
 * field first; those that take a value set the field as well.
 */
using Zanth.Common;

namespace Zanth;

partial class GameModel
{
    /// <summary>The trailing space is part of the stored key.</summary>
    const string CommentStepKey = "_LAST_SHOW_COMMENT_PANEL_REFIT_STEP ";

    public void SaveGameData() => GameStorageTool.SaveJsonAtEndOfFrame(GameDataKey, mGameCardsData);

    public void SaveGameStatisticData() => GameStorageTool.SaveJson("_GAME_STATISTIC_DATA", mGameStatisticData);

    public void SaveDailyChallengeData() => GameStorageTool.SaveJson("_GAME_DAILY_CHALLENGE_DATA", dailyChallenge);

    public void SaveSingleLevelStatisticData() =>
        GameStorageTool.SaveJsonAtEndOfFrame("_GAME_SINGLE_LEVEL_STATISTIC_DATA", gameSingleLevelStatisticData);

    public void SavePlayMode() => GameStorageTool.SaveBool("_GAME_IS_DRAW3", isDraw3);

    public void SaveIsCanRecoverGame() => GameStorageTool.SaveBool("GAME_IS_CAN_RECOVER_GAME", isCanRecoverGame);

    public void SaveServerBlockData() => GameStorageTool.SaveJson("serverBlockData", serverBlockData);

    public void SaveGameSupportData() => GameStorageTool.SaveJson("SupportGame", SupportGame);

    /// <summary>Saves the score, best score, move count and game time.</summary>
    internal void SaveCounters()
    {
        GameStorageTool.SaveInt("_GAME_SCORE", gameScore);
        // OnInit falls back to the loaded score when no best score is stored, so it must read the
        // score first.
        GameStorageTool.SaveInt("_GAME_BEST_SCORE", gameBestScore);
        GameStorageTool.SaveInt("_GAME_MOVE_COUNT", gameMoveCount);
        GameStorageTool.SaveInt("_GAME_DURATION_TIME", gameDurationTime);
    }

    /// <summary>
    /// Stored as the enum's number: reordering GameMode would give existing saves another mode.
    /// </summary>
    internal void SaveGameMode() => GameStorageTool.SaveInt("_GAME_MODE", (int)gameMode);

    public void SaveDetailsLevel(DetailsLevel detailsLevel) =>
        GameStorageTool.SaveJson("GAME_DETAILS_LEVEL", this.detailsLevel = detailsLevel);

    public void SaveIsCompleteRate(bool isCompleted) =>
        GameStorageTool.SaveBool("_USER_HAS_COMPLETE_RATE", userHasCompleteRate = isCompleted);

    public void SaveShowCommentPanelRefitStep(int step) => GameStorageTool.SaveInt(CommentStepKey, lastShowCommentPanelRefitStep = step);

    public void InitializeFirstStepOfThisVersion(int step)
    {
        // -1 means not yet known, so only the first step sticks: after 12 is stored, a later call
        // with 30 changes nothing.
        if (firstStepOfThisVision == -1)
            GameStorageTool.SaveInt("_FIRST_STEP_OF_THIS_VISION", firstStepOfThisVision = step);
    }

    public int GetFirstStepOfThisVersion() => firstStepOfThisVision;

    public int GetLastShowCommentPanelRefitStep() => lastShowCommentPanelRefitStep;

    public bool GetHasUserCompleteRate() => userHasCompleteRate;
}
