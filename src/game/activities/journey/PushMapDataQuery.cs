using Zanth.Common;

namespace Zanth;

/// <summary>Questions about the journey and its running deal.</summary>
public sealed class PushMapDataQuery : ICanGetModel
{
    static readonly PerRun<PushMapDataQuery> made = new(static () => new());
    public static PushMapDataQuery instance => made.Value;

    PushMapDataQuery() { }

    GameModel Game => this.GetModel<GameModel>();
    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    public int CurPushMapCompleteLevelCount() => Journey.pushMapUserData.completeLevel;

    /// <summary>Adverts that the player has watched today for a reward.</summary>
    public int GetTodayRvTimesNotInLevel() => this.GetModel<UserModel>().TodayRvTimes.Value;

    /// <summary>The running deal is one of the journey.</summary>
    public bool CheckHasTaskLevel() => Game.gameMode == GameMode.PushMap;

    /// <summary>It has more to say than to win: its task stands above the cards.</summary>
    public bool IsTaskShown() =>
        CheckHasTaskLevel()
        && (Journey.GetLimitType(), Journey.GetTargetType()) != ((int)PushMapTaskLimitType.NoLimit, (int)PushMapTaskTargetType.FinishGame);

    public bool IsCurTaskNeedFinishAllCard() => Journey.GetTargetType() == (int)PushMapTaskTargetType.FinishGame;

    /// <summary>The running deal has just been won by its task. One that has failed is not won any more, unless the player goes on.</summary>
    public bool CheckPushMapLevelSuccess() =>
        CheckHasTaskLevel() && !Journey.IsTaskEnd.Value && Journey.GetTargetTaskHandle().CheckSuccess();

    /// <summary>The same at any time: the piles of a won deal are already cleared.</summary>
    public bool IsTaskDone() => Game.mGameCardsData.isVictory || Journey.GetTargetTaskHandle().CheckSuccess();

    /// <summary>Moves that a limit counts: those of the player, not of the collecting cascade.</summary>
    public int GetLimitedMoveCount() => Game.gameMoveCount - Game.gameSingleLevelStatisticData.autoCollectionMoveCount;

    /// <summary>The card counts for the task where it lies: it jumps.</summary>
    public bool NeedShakePushMapTaskTargetCard(int cardIndexId, PilesType belongPilesType) =>
        Journey.GetTargetTaskHandle().NeedCheckShakeCard(cardIndexId, belongPilesType);

    /// <summary>The task names the card: it wears a label.</summary>
    public bool CheckTargetCard(int cardIndexId) => Journey.GetTargetTaskHandle().IsTargetCard(cardIndexId);
}
