using Game.Common;
using HostGameFramework.Runtime;
using Sdk.ThinkingAnalytics;
using Zanth.Common;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>
/// The one place where props are given and spent. A change is stored before anyone hears of it. What belongs together, a price and
/// what it buys, is changed within one frame: it is stored whole or not at all.
/// </summary>
public sealed partial class GamePropController : ICanGetModel, ICanSendEvent
{
    static readonly PerRun<GamePropController> made = new(static () => new());
    public static GamePropController instance => made.Value;

    GamePropController() { }

    GamePropModel Props => this.GetModel<GamePropModel>();

    /// <summary>Puts a count in place of the present one, without a word. For copies from the cloud and developers.</summary>
    public void SetPropCountCommand(GamePropId gamePropId, int count) => Props.EntryOf(gamePropId).Value = Math.Max(0, count);

    // ---- giving ----

    /// <param name="AddNum">Seconds for a prop that lasts a time.</param>
    /// <param name="isWithEvent">Counters show it now; otherwise <see cref="SendPropChangeEventCommand"/> tells them.</param>
    /// <param name="fromObj">They count up to it when it comes from something on the screen.</param>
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
        }
        else if (gamePropId != GamePropId.NoAds)
            Lengthen(Props.InitAllTimePropLimitTime);
        else if (GameDataQueryController.instance.GetAdState())
            Lengthen(Props.InitNoAdsLimitTime);

        if (isWithEvent)
            Announce(gamePropId, before, after, fromObj.IsAlive());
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

    /// <summary>What a server gives. A line that this game cannot give is passed over.</summary>
    public void IncreasePropCountCommand(List<ServerRewardAdProp> serverRewardAdProps, PropSource source, bool isWithEvent)
    {
        foreach (var line in serverRewardAdProps)
        {
            if (line.num >= 0 && IsKnown((GamePropId)line.id))
                IncreasePropCountCommand((GamePropId)line.id, source, line.num, isWithEvent);
            else
                Log.Error($"Reward for {source}: {line.num} of prop {line.id} cannot be given");
        }
    }

    // ---- spending ----

    /// <returns>False, and nothing has changed, when the player has fewer.</returns>
    public bool DecreasePropCountCommand(GamePropId gamePropId, PropSource source, int decreaseNum, bool isWithEvent)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(decreaseNum);
        int before = Props.GetPropCount(gamePropId);
        if (before < decreaseNum)
            return false;
        Props.PropInfo[gamePropId].Value = before - decreaseNum;
        Log.Warning($"Spent {decreaseNum} {gamePropId} for {source}");
        Props.PropChangeInfo[gamePropId] = -decreaseNum;
        if (isWithEvent)
            Announce(gamePropId, before, before - decreaseNum, isSmooth: true);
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

    /// <summary>Gives and takes, line by line. One that the player cannot pay is passed over.</summary>
    public void PropListChangeCommand(List<AwardPropInfo> propIdDataList, PropSource source, bool isWithEvent)
    {
        foreach (var (id, count) in propIdDataList)
        {
            if (!IsKnown(id))
                Log.Error($"Change for {source}: there is no prop {id}");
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
        return isSpent;
    }

    bool IsKnown(GamePropId id) => Props.PropInfo.ContainsKey(id);

    // ---- periods ----

    public void SetPropEndTimeCommand(GamePropId gamePropId, int addTime)
    {
        var clock = ServerTimeManager.Instance;
        SetTimePropEndTime(gamePropId, addTime, clock.IsHaveValidServerTime() ? clock.GetCurrentServerUnixTime() : 0);
    }

    /// <param name="serverTime">0 when the server has not told it yet.</param>
    public void SetTimePropEndTime(GamePropId gamePropId, int addTime, long serverTime) =>
        Props.PeriodOf(gamePropId)?.Extend(addTime, serverTime);

    // ---- what counters show ----

    /// <summary>The icons of a gain have landed, or what a spend stands for has begun: counters follow.</summary>
    /// <param name="isOnlyText">From one given number to another, whatever is stored.</param>
    public void SendPropChangeEventCommand(
        GamePropId gamePropId,
        bool isSmooth,
        bool isOnlyText = false,
        int startText = 0,
        int endText = 0
    )
    {
        int count = Props.GetPropCount(gamePropId);
        if (isOnlyText)
            Announce(gamePropId, startText, endText, isSmooth);
        else
            Announce(gamePropId, count - Props.PropChangeInfo[gamePropId], count, isSmooth);
    }

    public void ClearOneChangePropNumCommand(GamePropId propId) => Props.PropChangeInfo[propId] = 0;

    public void ClearAllChangePropNumsCommand()
    {
        foreach (var id in Props.PropChangeInfo.Keys)
            Props.PropChangeInfo[id] = 0;
    }

    /// <summary>A counter that fails must not keep the player from what was paid for.</summary>
    void Announce(GamePropId id, int before, int after, bool isSmooth)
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
