namespace Zanth;

/// <summary>Counts won journey levels, grants their rewards and reports journey events to the server.</summary>
public sealed class PushMapDataController : OncePerRun<PushMapDataController>, ICanGetModel, ICanSendEvent
{
    public const string MapConfig = "common/pushMap";

    PushMapDataController() { }

    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    public void InitPushMap()
    {
        if (ConfigFunc.instance.LoadConfig<PushMapConfigData>(MapConfig) is { } maps)
            Journey.InitPushMapConfigData(maps);
    }

    /// <summary>Completes the current level. The progress and the reward are saved in the same frame.</summary>
    public void CurPushMapLevelComplete()
    {
        Journey.CurMapLevelComplete();
        int level = Journey.pushMapUserData.completeLevel;
        InitPushMap(); // The level may bring a photo, or open the next group of them.
        this.SendEvent(new WebTryReportShareReachEvent(BlockModel.OfPlayer.BlockNewDealCnt.Value + level));

        var props = GamePropController.instance;
        var game = this.GetModel<GameModel>();
        game.LevelWrenchForUI = TruckDataQuery.InstanceZanth.GetCurCompleteLevelGetWrenchCount();
        props.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.outputWin, game.LevelWrenchForUI, isWithEvent: false);
        game.LevelGemForUI = game.LevelCurGem.Value;
        if (game.LevelGemForUI <= 0)
            return;
        props.IncreasePropCountCommand(GamePropId.Gem, PropSource.outputWin, game.LevelGemForUI, isWithEvent: false);
        game.LevelCurGem.Value = 0;
    }

    /// <summary>Announces the unlock of the journey if the deal just won, in any mode, was the last one needed.</summary>
    public void ReduceUnlockPushMapNeedLevel()
    {
        if (Journey.unlockPushMapNeedLevel.Value != 1)
            return;
        ReportPushMapEvent((int)ENUM_JOURNEY_EVENT_TYPE.unlock, 0, 0, 0);
        this.SendEvent(new PushMapUnlockEvent());
    }

    /// <param name="type">An <see cref="ENUM_JOURNEY_EVENT_TYPE"/>.</param>
    public void ReportPushMapEvent(int type, int extra1, int extra2, int extra3) =>
        this.SendEvent(
            new WebJourneyReportEvent(
                Journey.pushMapEnterTime,
                Journey.pushMapUserData.completeLevel,
                (ENUM_JOURNEY_EVENT_TYPE)type,
                extra1,
                extra2,
                extra3
            )
        );
}
