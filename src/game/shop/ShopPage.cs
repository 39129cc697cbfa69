/*
 * Presents the shop to the hall as a page lying over others.
 */
namespace Pelvane;

sealed class ShopPage : IHallPage
{
    public string PagePanel => UICfg.CommonShopPanel;
    public bool LiesOverOthers => true;
}
