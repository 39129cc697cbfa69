using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>
/// The only place where props are granted and spent. A change is stored before any listener is notified. A price and what it buys change
/// within one frame, so they are saved atomically.
/// </summary>
public sealed partial class GamePropController : OncePerRun<GamePropController>, ICanGetModel, ICanSendEvent
{
    /// <summary>Raised in the frame of each gain (a positive count) and each payment (a negative one). Timed props do not count.</summary>
    public event Action<GamePropId, PropSource, int>? Booked;

    GamePropController() { }

    GamePropModel Props => this.GetModel<GamePropModel>();

    /// <summary>Overwrites a count without sending an event. It serves cloud saves and debug commands.</summary>
    public void SetPropCountCommand(GamePropId gamePropId, int count) => Props.EntryOf(gamePropId).Value = Math.Max(0, count);

    // ---- giving ----

    /// <param name="AddNum">The amount, in seconds for a timed prop.</param>
    /// <param name="isWithEvent">Whether counters update now. Otherwise call <see cref="SendPropChangeEventCommand"/> later.</param>
    /// <param name="fromObj">The source of the gain on screen. With one, counters count up instead of jumping.</param>
    public void IncreasePropCountCommand(
        GamePropId gamePropId,
        PropSource source,
        int AddNum,
        bool isWithEvent,
        SceneObject? fromObj = null
    )
    {
        ArgumentOutOfRangeException.ThrowIfNegative(AddNum);
        int before = Props.GetPropCount(gamePropId),
            after = before;
        if (Props.PeriodOf(gamePropId) == null)
        {
            after = (int)Math.Min(int.MaxValue, (long)before + AddNum);
            Props.PropInfo[gamePropId].Value = after;
            Props.PropChangeInfo[gamePropId] = after - before;
            Booked?.Invoke(gamePropId, source, after - before);
            Earnings.Note(gamePropId, source, after - before);
        }
        else if (gamePropId != GamePropId.NoAds)
            Lengthen(Props.InitAllTimePropLimitTime);
        else if (GameDataQueryController.instance.GetAdState())
            Lengthen(Props.InitNoAdsLimitTime);

        if (isWithEvent)
            SendChangeEvent(gamePropId, before, after, fromObj.IsAlive());
        Report(
            new PropAddTAEvent
            {
                propId = (int)gamePropId,
                propOutputType = (int)source,
                propNum = AddNum,
            }
        );

        void Lengthen(Action evaluate)
        {
            SetPropEndTimeCommand(gamePropId, AddNum);
            evaluate();
        }
    }

    /// <summary>Grants rewards from the server. An unknown prop or a negative amount is logged and skipped.</summary>
    public void IncreasePropCountCommand(List<ServerRewardAdProp> serverRewardAdProps, PropSource source, bool isWithEvent)
    {
        foreach (var line in serverRewardAdProps)
        {
            if (line.num >= 0 && IsKnown((GamePropId)line.id))
                IncreasePropCountCommand((GamePropId)line.id, source, line.num, isWithEvent);
            else
                Log.Warning($"Reward for {source}: {line.num} of prop {line.id} cannot be given");
        }
    }

    // ---- spending ----

    /// <returns>False, with nothing changed, when the player has too few.</returns>
    public bool DecreasePropCountCommand(GamePropId gamePropId, PropSource source, int decreaseNum, bool isWithEvent)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(decreaseNum);
        int before = Props.GetPropCount(gamePropId);
        if (before < decreaseNum)
            return false;
        Props.PropInfo[gamePropId].Value = before - decreaseNum;
        Booked?.Invoke(gamePropId, source, -decreaseNum);
        Log.Info($"Spent {decreaseNum} {gamePropId} for {source}");
        Props.PropChangeInfo[gamePropId] = -decreaseNum;
        if (gamePropId == GamePropId.Magic)
            this.SendEvent(new PlayerActionEvent(PlayerAction.UsedWand));
        if (isWithEvent)
            SendChangeEvent(gamePropId, before, before - decreaseNum, isSmooth: true);
        Report(
            new PropUseTAEvent
            {
                propId = (int)gamePropId,
                propUsageType = (int)source,
                propUsageNum = decreaseNum,
            }
        );
        return true;
    }

    /// <summary>Applies a list of gains and payments. A payment that the player cannot afford is skipped.</summary>
    public void PropListChangeCommand(List<AwardPropInfo> propIdDataList, PropSource source, bool isWithEvent)
    {
        foreach (var (id, count) in propIdDataList)
        {
            if (!IsKnown(id))
                Log.Warning($"Change for {source}: there is no prop {id}");
            else if (count < 0)
                DecreasePropCountCommand(id, source, -count, isWithEvent);
            else
                IncreasePropCountCommand(id, source, count, isWithEvent);
        }
    }

    /// <summary>Spends coupons in place of an advert.</summary>
    /// <returns>Whether the player had them.</returns>
    public bool UseRewardCouponsPropCommand(ENUM_AD_LOCATION_Zanth adLocationZanth, int useNum, PropSource source, bool withEvent)
    {
        bool isSpent = DecreasePropCountCommand(GamePropId.RewardCoupons, source, useNum, withEvent);
        Log.Info($"Coupons in place of the advert at {adLocationZanth}: {(isSpent ? "spent" : "too few")}");
        if (isSpent)
            this.SendEvent(new PlayerActionEvent(PlayerAction.EarnedAdvertReward));
        return isSpent;
    }

    bool IsKnown(GamePropId id) => Props.PropInfo.ContainsKey(id);

    // ---- timed props ----

    public void SetPropEndTimeCommand(GamePropId gamePropId, int addTime)
    {
        var clock = ServerTimeManager.Instance;
        SetTimePropEndTime(gamePropId, addTime, clock.IsHaveValidServerTime() ? clock.GetCurrentServerUnixTime() : 0);
    }

    /// <param name="serverTime">The server's Unix time, or 0 while it is unknown.</param>
    public void SetTimePropEndTime(GamePropId gamePropId, int addTime, long serverTime) =>
        Props.PeriodOf(gamePropId)?.Extend(addTime, serverTime);

    // ---- what counters show ----

    /// <summary>Sends a delayed change event so that counters catch up, for example when the icons of a gain have landed.</summary>
    public void SendPropChangeEventCommand(GamePropId gamePropId, bool isSmooth)
    {
        int count = Props.GetPropCount(gamePropId);
        SendChangeEvent(gamePropId, count - Props.PropChangeInfo[gamePropId], count, isSmooth);
    }

    public void ClearOneChangePropNumCommand(GamePropId propId) => Props.PropChangeInfo[propId] = 0;

    [Unused]
    public void ClearAllChangePropNumsCommand()
    {
        foreach (var id in Props.PropChangeInfo.Keys)
            Props.PropChangeInfo[id] = 0;
    }

    /// <summary>Sends the change event. A listener that throws must not keep the player from what was paid for.</summary>
    void SendChangeEvent(GamePropId id, int before, int after, bool isSmooth)
    {
        Guard.Run(nameof(GamePropChangeEvent), () => this.SendEvent(new GamePropChangeEvent(id, before, after, isSmooth)));
        Props.PropChangeInfo[id] = 0;
    }

    static void Report(AbstractTAEvent what)
    {
        what.Track();
        ThinkingAnalyticsSdk.Instance?.ScrewdriverUserSet();
    }
}
