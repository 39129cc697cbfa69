/*
 * Reopens the invitation list through the hall button's click handler.
 */
namespace Pelvane;

sealed class InvitationPage : IHallPage
{
    public string PagePanel => UICfg.ShareListPanel;

    public void ReopenPage(TruckMainPanel hall) => hall.Object.GetInChildren<ShareEntrance>()?.OnClickShare();
}
