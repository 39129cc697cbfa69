using System.Globalization;

namespace Pelvane;

/// <summary>Saves the counts of props and the end times of those that last a while.</summary>
sealed class PropCloudSection : ICloudSaveSection, ICanGetModel, ICanSendEvent
{
    /// <summary>Gems had another value before this version, so older copies do not restore them.</summary>
    const string FirstVersionWithGems = "1.4.0";

    GamePropModel Props => this.GetModel<GamePropModel>();

    public void Write(CloudCopy copy)
    {
        var data = copy.Data;
        data.Wrench = Props.GetPropCount(GamePropId.WrenchToken);
        data.Coupon = Props.GetPropCount(GamePropId.RewardCoupons);
        data.Gem = Props.GetPropCount(GamePropId.Gem);
        data.Magic = Props.GetPropCount(GamePropId.Magic).ToString(CultureInfo.InvariantCulture);
        data.NoAdsEndTime = Props.NoAdsEndTime.Value;
        data.TimePropSyncData = new();
        foreach (var (id, period) in Props.TimePropStateDic)
            data.TimePropSyncData.TimePropPbData.Add(new TimePropPbData { PropId = (int)id, EndTime = (int)period.EndTime.Value });
    }

    /// <summary>This version always writes the time props, near the end of the message. Without them, its copy was cut short.</summary>
    public bool CanApply(CloudCopy copy) => copy.Version != AppConfig_Zanth.ClientVersion || copy.Data.TimePropSyncData != null;

    public void Apply(CloudCopy copy)
    {
        var data = copy.Data;
        var commands = GamePropController.instance;
        RewardsUnderway.instance.Clear();
        bool hasOldGems = BuildConfig.CheckIsNewVersion(FirstVersionWithGems, copy.Version) == 1;
        Set(GamePropId.WrenchToken, data.Wrench);
        Set(GamePropId.RewardCoupons, data.Coupon);
        Set(GamePropId.Gem, hasOldGems ? Props.GetPropInitCount(GamePropId.Gem) : data.Gem);
        if (int.TryParse(data.Magic, out int wands))
            Set(GamePropId.Magic, wands);
        if (data.TimePropSyncData != null)
            Props.SyncTimePropData(data.TimePropSyncData.TimePropPbData);
        if (data.NoAdsEndTime != 0)
            Props.SyncNoAdsEndTime(data.NoAdsEndTime);

        // At the card table the copy comes during play, and the counters follow.
        void Set(GamePropId prop, int count)
        {
            int before = Props.GetPropCount(prop);
            commands.SetPropCountCommand(prop, count);
            this.SendEvent(new GamePropChangeEvent(prop, before, count, isSmooth: false));
        }
    }
}
