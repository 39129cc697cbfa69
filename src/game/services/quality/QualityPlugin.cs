namespace Pelvane;

/// <summary>Keeps the list of GPUs without working MSAA up to date.</summary>
sealed class QualityPlugin : IConfigListener
{
    public void OnConfigUpdated(string name, string json)
    {
        if (name == LevelRes_Zanth.MSAABlacklist)
            GameQuality.InstanceZanth.UpdateMSAABlacklist(json);
    }
}
