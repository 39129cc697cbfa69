namespace Pelvane;

/// <summary>Keeps the list of hidden pictures up to date.</summary>
sealed class StripPlugin : IConfigListener
{
    public void OnConfigUpdated(string name, string json)
    {
        if (name == StripConfig.Name)
            StripFunc.instance.RefreshConfigData();
    }
}
