namespace Zanth;

/// <summary>Questions that touch several subjects.</summary>
public sealed class CommonQuery : ICanGetModel
{
    static readonly PerRun<CommonQuery> made = new(static () => new());
    public static CommonQuery instance => made.Value;

    CommonQuery() { }

    /// <summary>The player has chosen no background, so that the server's holds.</summary>
    public bool CheckNeedObeySeverBgQuery_Zanth() => !this.GetModel<ThemeModel>().HavePlayerSelfSetBg.Value;
    public bool CheckPlayBannerAds_Zanth() => GameAdController.Instance?.CanShowBanner() == true;

    public bool IsRegisVersionAboveOrEqualTheVersionQuery(string mVersion) => IsAVersionAboveOrEqualBVersionQuery(this.GetModel<UserModel>().RegisterVersionCode.Value, mVersion);
    public bool IsAVersionAboveOrEqualBVersionQuery(string aVersion, string bVersion) => AssetBundles.Runtime.CustomAssetBundle.AssetBundleUtility.CompareVersions(aVersion, bVersion) >= 0;
}
