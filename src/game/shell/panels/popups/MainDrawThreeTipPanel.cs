using GameFramework.Runtime.Kits.UIKit;

namespace Zanth.Common;

/// <summary>The player has changed how many cards a draw turns: it counts from the next deal, which can be now.</summary>
public sealed class MainDrawThreeTipPanel : UIPanel, IBackKeyHandler
{
    /// <param name="type">0 plays on, 1 deals.</param>
    public void OnClickBtn(int type)
    {
        if (type is not (0 or 1))
            return;
        if (type == 1)
        {
            GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.PushMap, DealEntrance.ChooseDrawCountPanel_NewDeal);
            UIKit.ClosePanel(UICfg.MainSettingPanel);
        }
        CloseSelf();
    }

    public void OnBackKey() => OnClickBtn(0);
}
