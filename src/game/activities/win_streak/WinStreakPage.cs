/*
 * Tells the hall to use CommonBuffActivityPanel as the win streak's page.
 */
namespace Pelvane;

sealed class WinStreakPage : IHallPage
{
    public string PagePanel => UICfg.CommonBuffActivityPanel;
}
