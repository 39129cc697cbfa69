namespace Zanth.Common;

/// <param name="balance">The pretend money that the player has.</param>
/// <param name="perDay">The pretend money that each day adds.</param>
/// <param name="closed">Called once, with whether the player has agreed to buy.</param>
public sealed class PaySheetData(StoreProduct product, decimal balance, decimal perDay, Action<bool>? closed = null) : UIPanelData
{
    public readonly StoreProduct Product = product;
    public readonly decimal Balance = balance;
    public readonly Action<bool>? Closed = closed;

    public string PurseText => Localization_Zanth.Format("pay_purse", Product.Format(Balance), Product.Format(perDay));
}

/// <summary>The local store's pay sheet. It says that no money is taken, and asks for nothing but a yes or a no.</summary>
public sealed class PaySheetPanel : UIPanel, IBackKeyHandler
{
    public ProductView product = null!;
    public Text text_price = null!,
        text_purse = null!;
    public ScaleAniBtn_Zanth_Zanth btn_buy = null!;

    PaySheetData data = null!;
    bool isAccepted;

    protected override void OnOpen(IUIData? uiData)
    {
        data = (PaySheetData)uiData!;
        isAccepted = false;
        UIRoot.Instance.IgnoreLatePress(); // The store may have taken its time.
        product.Show(data.Product.Id);
        text_price.Value = data.Product.PriceText;
        text_purse.Value = data.PurseText;
        btn_buy.Interactable = data.Balance >= data.Product.Price;
    }

    public void OnClickBuy()
    {
        if (!btn_buy.Interactable) // A grey button still reports its taps.
            return;
        isAccepted = true;
        CloseSelf();
    }

    public void OnBackKey() => CloseSelf();

    protected override void OnClose()
    {
        base.OnClose();
        data.Closed?.Invoke(isAccepted);
    }
}
