namespace Zanth;

/// <summary>Queries that combine the data of several features.</summary>
public sealed class CommonQuery : ICanGetModel
{
    const int WandForWrenchesThreshold = 1000;

    static readonly PerRun<CommonQuery> made = new(static () => new());
    public static CommonQuery instance => made.Value;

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

    public bool IsRegisVersionAboveOrEqualTheVersionQuery(string mVersion) =>
        IsAVersionAboveOrEqualBVersionQuery(this.GetModel<UserModel>().RegisterVersionCode.Value, mVersion);

    public bool IsAVersionAboveOrEqualBVersionQuery(string aVersion, string bVersion) =>
        AssetBundles.Runtime.CustomAssetBundle.AssetBundleUtility.CompareVersions(aVersion, bVersion) >= 0;
}
