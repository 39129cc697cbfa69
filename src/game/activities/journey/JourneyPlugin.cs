namespace Pelvane;

/// <summary>Keeps the journey's maps and photos up to date.</summary>
sealed class JourneyPlugin : IConfigListener
{
    public void OnConfigUpdated(string name, string json)
    {
        if (name == PushMapDataController.MapConfig)
            PushMapDataController.instance.InitPushMap();
        else if (name == PushMapImageLoadManager.ConfigName)
            PushMapImageLoadManager.instance.RefreshPhotoCfg();
    }
}
