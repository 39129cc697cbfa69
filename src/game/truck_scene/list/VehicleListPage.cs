/*
 * Makes the vehicle list a hall page that a menu event reopens.
 */
namespace Pelvane;

sealed class VehicleListPage : IHallPage, ICanSendEvent
{
    public string PagePanel => UICfg.TruckMenuTruckListPanel;

    /// <summary>
    /// A preview also counts, even with the list closed, unless IsFromRefitPanel is set.
    /// </summary>
    public bool IsPageOpen =>
        UIKit.IsOpen(PagePanel) || UIKit.GetPanel(UICfg.TruckPreviewPanel) is TruckPreviewPanel { IsFromRefitPanel: false };

    public void ReopenPage(TruckMainPanel hall) => this.SendEvent(new TruckMenuRefreshEvent(TruckHallMenuItemType.TruckList));
}
