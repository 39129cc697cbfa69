namespace Pelvane;

sealed class SettingsPage : IHallPage
{
    /// <summary>How far the list was scrolled.</summary>
    Vector2 place;

    /// <summary>The player's record, if that had taken the place of the settings.</summary>
    MainStatisticsPanelData? record;

    public string PagePanel => UICfg.MainSettingPanel;
    public bool LiesOverOthers => true;

    /// <summary>Whoever has signed in here to another account is done with the settings, and so is whoever is asked for a vehicle.</summary>
    public bool IsPageOpen =>
        (UIKit.IsOpen(PagePanel) || UIKit.IsOpen(UICfg.MainStatisticsPanel))
        && !SynchroniesController.Instance.IsAboutToReplaceProgress
        && !UIKit.IsOpen(UICfg.TruckSelectPanel);

    public void NotePlace()
    {
        record = (UIKit.GetPanel(UICfg.MainStatisticsPanel) as MainStatisticsPanel)?.Place;
        if (record == null)
            place = UIKit.GetPanel(PagePanel)!.Object.GetInChildren<ScrollView>()!.ScrollFraction;
    }

    public void ReopenPage(TruckMainPanel hall)
    {
        if (record != null)
            UIKit.OpenPanel(UICfg.MainStatisticsPanel, uiData: record);
        else
            MainSettingPanel.OpenAt(place);
    }
}
