using Zanth;

namespace Pelvane;

/// <summary>Keeps the journey's maps up to date.</summary>
sealed class JourneyPlugin : IConfigListener
{
    public void OnConfigUpdated(string name, string json)
    {
        if (name == PushMapDataController.MapConfig)
            PushMapDataController.instance.InitPushMap();
    }
}
