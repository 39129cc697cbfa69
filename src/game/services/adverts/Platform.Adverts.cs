namespace Zanth.Common;

partial class Platform
{
    /// <summary>Starts the adverts. They wait for the player's consent.</summary>
    public void InitAds()
    {
        Log.Info("Platform.InitAds");
        AdSdk_Zanth.Instance.Init_Zanth();
    }
}
