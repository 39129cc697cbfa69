namespace Sdk.Ad;

public static class BannerBlock
{
    /// <summary>Keeps the banner advert off the screen until the panel closes.</summary>
    public static void BlockBanner(this UIPanel panel)
    {
        var adverts = AdSdk_Zanth.Instance;
        adverts.ChangeBlockBannerAdCount_Zanth(1, canShowBanner: true);
        panel.Hold(typeof(BannerBlock), () => adverts.ChangeBlockBannerAdCount_Zanth(-1, CanShowBanner()));
    }

    static bool CanShowBanner() => !Engine.IsQuitting && CommonQuery.instance.CheckPlayBannerAds_Zanth();
}
