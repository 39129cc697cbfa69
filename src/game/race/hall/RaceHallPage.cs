/*
 * Treats the race and sign-up panels as one hall page, returning through WidgetRace.
 */
namespace Race;

sealed class RaceHallPage : IHallPage
{
    public string PagePanel => UICfg.RaceMainPanel;

    public bool IsPageOpen => UIKit.IsOpen(PagePanel) || UIKit.IsOpen(UICfg.RaceSignUpPanel);

    /// <summary>
    /// Without that widget, nothing happens.
    /// </summary>
    public void ReopenPage(TruckMainPanel hall) => hall.Object.GetInChildren<WidgetRace>()?.Return();
}
