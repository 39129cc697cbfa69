namespace Zanth.Common;

/// <summary>Tells the player that a changed draw count applies from the next deal, and offers to deal now.</summary>
public sealed class MainDrawThreeTipPanel : UIPanel, IBackKeyHandler
{
    /// <param name="type">0 continues the game, 1 starts a new deal.</param>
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
