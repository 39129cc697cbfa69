namespace Sdk.Ad;

/// <summary>Keeps the banner advert off the screen until it is released.</summary>
public sealed class BannerBlock
{
    readonly AdSdk_Zanth? adverts = AdSdk_Zanth.Instance;
    bool isReleased;

    public BannerBlock() => adverts?.ChangeBlockBannerAdCount_Zanth(1, canShowBanner: false);

    public void Release()
    {
        if (isReleased)
            return;
        isReleased = true;
        adverts?.ChangeBlockBannerAdCount_Zanth(-1, !Engine.IsQuitting && CommonQuery.instance.CheckPlayBannerAds_Zanth());
    }
}

public static class PanelBannerBlock
{
    /// <summary>Keeps the banner advert off the screen until the panel closes.</summary>
    public static void BlockBanner(this UIPanel panel) => panel.Hold(typeof(BannerBlock), new BannerBlock().Release);
}
