/*
 * Shows a tab as selected or not. A click changes nothing here: it sends an event that names the
 * tab, and the look follows when RefreshShow is called.
 */
using GameFramework.Runtime.Kits.UIKit;
using Zanth.Game.UI;

namespace Zanth;

/// <summary>One tab of the hall, which opens its page when selected.</summary>
public sealed class TruckHallMenuItem : Component, ICanSendEvent
{
    public TruckHallMenuItemType MenuItemType;
    public ScaleAniBtn_Zanth_Zanth btn_menuItem = null!;
    public SceneObject ctn_normal = null!,
        ctn_select = null!;

    public bool IsSelected { get; private set; }

    public void OnClick() => this.SendEvent(new TruckMenuRefreshEvent(MenuItemType));

    public void RefreshShow(bool isSelected)
    {
        IsSelected = isSelected;
        ctn_normal.SetActive(!isSelected);
        ctn_select.SetActive(isSelected);
        if (isSelected)
            Enter();
        // The kind of tab alone decides, so a tab that is being deselected gets here as well.
        if (MenuItemType != TruckHallMenuItemType.Garage)
            QuestionTipPanel.OpenIfDue();
    }

    void Enter()
    {
        if (MenuItemType == TruckHallMenuItemType.TruckList)
            UIKit.OpenPanel(UICfg.TruckMenuTruckListPanel, UILevel.TruckHallMenuItem);
        TruckManager.InstanceZanth.GetTruckMainPanelScript()?.CheckAndShowWeakGuide();
    }
}
