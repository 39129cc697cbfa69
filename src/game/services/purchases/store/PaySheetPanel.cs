using GameFramework.Runtime.Kits.UIKit;

namespace Zanth.Common;

/// <param name="closed">Called once, with whether the player has agreed to buy.</param>
public sealed class PaySheetData(StoreProduct product, Action<bool>? closed = null) : UIPanelData
{
    public readonly StoreProduct Product = product;
    public readonly Action<bool>? Closed = closed;
}

/// <summary>The local store's pay sheet. It says that no money is taken, and asks for nothing but a yes or a no.</summary>
public sealed class PaySheetPanel : UIPanel, IBackKeyHandler
{
    /// <summary>The buy button may appear under the pointer, where the second half of a double click would agree for the player.</summary>
    const float DoubleClickSeconds = .45f;

    public ProductView product = null!;
    public Text text_price = null!;

    PaySheetData data = null!;
    bool isAccepted;
    float openingTime;

    protected override void OnOpen(IUIData? uiData)
    {
        data = (PaySheetData)uiData!;
        isAccepted = false;
        openingTime = Engine.Clock.UnscaledTime;
        this.PauseGameClock();
        product.Show(data.Product.Id);
        text_price.Value = data.Product.PriceText;
    }

    public void OnClickBuy()
    {
        if (Engine.Clock.UnscaledTime < openingTime + DoubleClickSeconds)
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
