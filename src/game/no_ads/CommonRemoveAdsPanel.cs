namespace Zanth.Common;

public sealed class RemoveAdsData_Zanth : UIPanelData
{
    /// <summary>The price as the store writes it.</summary>
    public string Money_Zanth = "";
}

/// <summary>The offer of a year without adverts, for a player who tries to switch adverts off.</summary>
public sealed class CommonRemoveAdsPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    public Text Money_Zanth = null!;

    /// <summary>Opens the offer, or says that nothing can be bought without the server.</summary>
    public static void Offer()
    {
        var game = GameArchitecture.Interface;
        bool isOnline = Platform.Instance.GetNetState() > 0;
        if (isOnline && game.GetModel<UserModel>().isLogin)
        {
            string price = PayUtilSDK.GetProducePriceString(ProductId.NO_ADS_YEAR_999);
            UIKit.OpenPanel(UICfg.CommonRemoveAdsPanel, uiData: new RemoveAdsData_Zanth { Money_Zanth = price });
            return;
        }
        if (isOnline)
            game.SendEvent(new WebQuickLoginEvent());
        UIKit.OpenPanel(UICfg.CommonNoNetWorkPanel);
    }

    protected override void OnOpen(IUIData? uiData)
    {
        if (uiData is RemoveAdsData_Zanth data)
            Money_Zanth.Value = data.Money_Zanth;
    }

    public void OnPay()
    {
        this.SendEvent(new WebGetOrderEvent(ProductId.NO_ADS_YEAR_999));
        CloseSelf();
    }

    public void OnCancel() => CloseSelf();

    public void OnClosePanel() => CloseSelf();

    public void OnBackKey() => OnCancel();
}
