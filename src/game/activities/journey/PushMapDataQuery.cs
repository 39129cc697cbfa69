using Zanth.Common;

namespace Zanth;

/// <summary>Questions about the journey and its running deal.</summary>
public sealed class PushMapDataQuery : ICanGetModel
{
    static readonly PerRun<PushMapDataQuery> made = new(static () => new());
    public static PushMapDataQuery instance => made.Value;

    PushMapDataQuery() { }

    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    public int CurPushMapCompleteLevelCount() => Journey.pushMapUserData.completeLevel;

    /// <summary>The running deal is one of the journey.</summary>
    public bool CheckHasTaskLevel() => this.GetModel<GameModel>().gameMode == GameMode.PushMap;
    public bool IsCurTaskNeedFinishAllCard() => Journey.GetTargetType() == (int)PushMapTaskTargetType.FinishGame;
    public bool CheckPushMapTaskEnd() => Journey.IsTaskEnd.Value;
    public bool CheckPushMapLevelSuccess() => CheckHasTaskLevel() && Journey.GetTargetTaskHandle().CheckSuccess();

    /// <summary>The card counts for the task where it lies: it jumps.</summary>
    /// <param name="belongPilesType">A <see cref="PilesType"/>.</param>
    public bool NeedShakePushMapTaskTargetCard(int cardIndexId, int belongPilesType) => Journey.GetTargetTaskHandle().NeedCheckShakeCard(cardIndexId, belongPilesType);
    public bool CheckShakeCard(int cardIndexId, int pilesType) => NeedShakePushMapTaskTargetCard(cardIndexId, pilesType);
    /// <summary>The task names the card: it wears a label.</summary>
    public bool CheckTargetCard(int cardIndexId) => Journey.GetTargetTaskHandle().IsTargetCard(cardIndexId);
}
