namespace Zanth;

/// <summary>Questions that touch several subjects.</summary>
public sealed class CommonQuery : ICanGetModel
{
    const int Rich = 1000;

    static readonly PerRun<CommonQuery> made = new(static () => new());
    public static CommonQuery instance => made.Value;

    CommonQuery() { }

    /// <summary>The player has chosen no background, so that the server's holds.</summary>
    public bool CheckNeedObeySeverBgQuery_Zanth() => !this.GetModel<ThemeModel>().HavePlayerSelfSetBg.Value;

    /// <summary>The player has so many wrenches that they may stand in for a magic wand.</summary>
    public bool IsUnLockConsumeWrenchUseMagicWand() => GamePropQuery.instance.Wrenches > Rich;

    public bool CheckPlayBannerAds_Zanth() => GameAdController.Instance?.CanShowBanner() == true;

    /// <summary>Photos come with the first finished vehicle; the earliest players keep theirs.</summary>
    public bool CanShowCamera() =>
        !IsRegisVersionAboveOrEqualTheVersionQuery("1.6.1") || TruckDataQuery.InstanceZanth.GetCompleteTruckCount() > 0;

    public bool IsRegisVersionAboveOrEqualTheVersionQuery(string mVersion) =>
        IsAVersionAboveOrEqualBVersionQuery(this.GetModel<UserModel>().RegisterVersionCode.Value, mVersion);

    public bool IsAVersionAboveOrEqualBVersionQuery(string aVersion, string bVersion) =>
        AssetBundles.Runtime.CustomAssetBundle.AssetBundleUtility.CompareVersions(aVersion, bVersion) >= 0;
}
