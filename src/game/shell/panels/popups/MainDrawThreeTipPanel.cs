namespace Zanth.Common;

/// <summary>Tells the player that a changed draw count applies from the next deal, and offers to deal now.</summary>
public sealed class MainDrawThreeTipPanel : UIPanel, ICanGetModel, IBackKeyHandler
{
    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        this.CloseWithDeal();
    }

    /// <param name="type">0 continues the game, 1 starts a new deal.</param>
    public void OnClickBtn(int type)
    {
        if (type == 0)
            CloseSelf();
        else if (type == 1)
            DealExit.LeaveFrom(this, DealType.NewDeal, this.GetModel<GameModel>().gameMode, DealEntrance.ChooseDrawCountPanel_NewDeal);
    }

    public void OnBackKey() => OnClickBtn(0);
}
