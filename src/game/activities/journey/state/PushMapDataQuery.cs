namespace Zanth;

/// <summary>Read-only queries about the journey and its running deal.</summary>
public sealed class PushMapDataQuery : OncePerRun<PushMapDataQuery>, ICanGetModel
{
    PushMapDataQuery() { }

    GameModel Game => this.GetModel<GameModel>();
    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    public int CurPushMapCompleteLevelCount() => Journey.pushMapUserData.completeLevel;

    /// <summary>Returns how many rewarded adverts the player has watched today.</summary>
    public int GetTodayRvTimesNotInLevel() => this.GetModel<UserModel>().TodayRvTimes.Value;

    /// <summary>Whether the running deal is a journey level.</summary>
    public bool CheckHasTaskLevel() => Game.gameMode == GameMode.PushMap;

    /// <summary>Whether the task is displayed above the cards. A plain deal without a limit displays none.</summary>
    public bool IsTaskShown() =>
        CheckHasTaskLevel()
        && (Journey.GetLimitType(), Journey.GetTargetType()) != ((int)PushMapTaskLimitType.NoLimit, (int)PushMapTaskTargetType.FinishGame);

    /// <summary>
    /// Whether a new deal would lay out the same cards, as a level with a task has only one deal. The player may have left the level behind on
    /// another computer, and after the last one any of them comes next.
    /// </summary>
    public bool HasOnlyThisDeal() => IsTaskShown() && Journey.NowPushMapLevelIndex.Value == Journey.pushMapUserData.completeLevel;

    public bool IsCurTaskNeedFinishAllCard() => Journey.GetTargetType() == (int)PushMapTaskTargetType.FinishGame;

    /// <summary>Whether the task has just won the running deal. A failed deal cannot be won until the player continues.</summary>
    public bool CheckPushMapLevelSuccess() => CheckHasTaskLevel() && !CheckPushMapTaskEnd() && Journey.GetTargetTaskHandle().CheckSuccess();

    /// <summary>Whether the task is done. This also holds after the win, when the piles have been cleared.</summary>
    public bool IsTaskDone() => Game.mGameCardsData.isVictory || Journey.GetTargetTaskHandle().CheckSuccess();

    /// <summary>Returns the moves that count against a move limit. Those of quick play and auto-collect do not count.</summary>
    public int GetLimitedMoveCount() =>
        Game.gameMoveCount - Game.gameSingleLevelStatisticData.autoCollectionMoveCount - Game.gameSingleLevelStatisticData.quickPlayCount;

    /// <summary>Returns the moves to show for the running deal. Beside a move limit, they are those that count against it.</summary>
    public int GetShownMoveCount() =>
        CheckHasTaskLevel() && Journey.GetLimitType() == (int)PushMapTaskLimitType.StepLimit ? GetLimitedMoveCount() : Game.gameMoveCount;

    /// <summary>Whether the running deal's task has been won or lost.</summary>
    public bool CheckPushMapTaskEnd() => Journey.IsTaskEnd.Value;

    /// <summary>Whether the running deal is a journey level that is over. A failed one goes on when the player continues.</summary>
    public bool IsLevelOver() => CheckHasTaskLevel() && CheckPushMapTaskEnd();

    /// <summary>Whether a card of a journey deal hops when it lands on this pile.</summary>
    public bool CheckShakeCard(int cardIndexId, PilesType pilesType) =>
        CheckHasTaskLevel() && NeedShakePushMapTaskTargetCard(cardIndexId, pilesType);

    /// <summary>Whether the card counts for the task on this pile, and therefore hops.</summary>
    public bool NeedShakePushMapTaskTargetCard(int cardIndexId, PilesType belongPilesType) =>
        Journey.GetTargetTaskHandle().NeedCheckShakeCard(cardIndexId, belongPilesType);

    /// <summary>Whether the task names this card, which then shows a label.</summary>
    public bool CheckTargetCard(int cardIndexId) => Journey.GetTargetTaskHandle().IsTargetCard(cardIndexId);
}
