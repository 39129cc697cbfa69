namespace Zanth.Common;

/// <summary>Leads to the system's settings when the system keeps the game from reading the player's picture.</summary>
public sealed class GoToAppDetailSettingPanel : UIPanel
{
    public void OnClickSettings()
    {
        Platform.Instance.OpenAppDetailSettings();
        CloseSelf();
    }

    public void OnClickClose() => CloseSelf();
}
