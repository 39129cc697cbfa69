namespace Pelvane;

sealed class SettingsPage : IHallPage
{
    /// <summary>How far the list was scrolled, or null when the player's record had taken its place.</summary>
    Vector2? place;

    public string PagePanel => UICfg.MainSettingPanel;
    public bool LiesOverOthers => true;

    /// <summary>Whoever has signed in here to another account is done with the settings, and so is whoever is asked for a vehicle.</summary>
    public bool IsPageOpen =>
        (UIKit.IsOpen(PagePanel) || UIKit.IsOpen(UICfg.MainStatisticsPanel))
        && !SynchroniesController.Instance.IsAboutToReplaceProgress
        && !UIKit.IsOpen(UICfg.TruckSelectPanel);

    public void NotePlace() => place = UIKit.GetPanel(PagePanel)?.Object.GetInChildren<ScrollView>()!.ScrollFraction;

    public void ReopenPage(TruckMainPanel hall)
    {
        if (place is { } scrolled)
            MainSettingPanel.OpenAt(scrolled);
        else
            UIKit.OpenPanel(PagePanel);
    }
}
