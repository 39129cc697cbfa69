namespace Zanth;

/// <summary>Queries that combine the data of several features.</summary>
public sealed class CommonQuery : OncePerRun<CommonQuery>, ICanGetModel
{
    /// <summary>The timing of a rating prompt that follows a refit step.</summary>
    public const int RateAfterRefit = 1;

    const int WandForWrenchesThreshold = 1000,
        StepsBeforeFirstRating = 30,
        StepsBetweenRatings = 50;

    CommonQuery() { }

    /// <summary>Whether the server's background applies, because the player has not chosen one.</summary>
    public bool CheckNeedObeySeverBgQuery_Zanth() => !this.GetModel<ThemeModel>().HavePlayerSelfSetBg.Value;

    /// <summary>Whether the player has enough wrenches to be offered a magic wand for wrenches in place of an advert.</summary>
    public bool IsUnLockConsumeWrenchUseMagicWand() => GamePropQuery.instance.Wrenches > WandForWrenchesThreshold;

    public bool CheckPlayBannerAds_Zanth() => GameAdController.Instance?.CanShowBanner() == true;

    /// <summary>
    /// Whether the photo camera is available. It unlocks with the first finished vehicle; players from before 1.6.1 always have it.
    /// </summary>
    public bool CanShowCamera() =>
        !IsRegisVersionAboveOrEqualTheVersionQuery("1.6.1") || TruckDataQuery.InstanceZanth.GetCompleteTruckCount() > 0;

    /// <summary>Whether no vehicle has driven into the hall yet.</summary>
    public bool IsNewUserFirstEnterGame() =>
        this.GetModel<TruckModel>().TruckPerVehicleDatasDic.Values.All(static vehicle => vehicle.needEnterTruck);

    /// <summary>Whether the rating prompt is due. The first call only notes the refit step from which to count.</summary>
    public bool CheckIfNeedPopRatePanel()
    {
        var game = this.GetModel<GameModel>();
        if (game.GetHasUserCompleteRate())
            return false;
        GameDataRecordController.Instance.InitializeFirstStepOfThisVersion();
        int lastShown = game.GetLastShowCommentPanelRefitStep();
        int dueAt = lastShown != 0 ? lastShown + StepsBetweenRatings : game.GetFirstStepOfThisVersion() + StepsBeforeFirstRating;
        return TruckDataQuery.InstanceZanth.GetAllTruckCompleteStepCount() >= dueAt
            && this.GetModel<StatisticModel>().todayCommentPanelPopCount.Value <= 0;
    }

    public int GetRatePopTiming() => RateAfterRefit;

    public bool IsRegisVersionAboveOrEqualTheVersionQuery(string mVersion) =>
        IsAVersionAboveOrEqualBVersionQuery(this.GetModel<UserModel>().RegisterVersionCode.Value, mVersion);

    public bool IsAVersionAboveOrEqualBVersionQuery(string aVersion, string bVersion) =>
        AssetBundles.Runtime.CustomAssetBundle.AssetBundleUtility.CompareVersions(aVersion, bVersion) >= 0;
}
