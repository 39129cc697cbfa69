namespace Zanth.Common;

/// <summary>The shop. While it is open, its counters are where gained props fly to.</summary>
public sealed class CommonShopPanel : UIPanel, ICanGetModel, IBackKeyHandler
{
    public ShopPkgItem ctn_pkgRemoveAd = null!;
    public CanvasGroup shelves = null!;
    public Text text_purse = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        GarageRenderTextureCapturer.ShowBehind(this);
        ctn_pkgRemoveAd.Object.SetActive(this.GetModel<ConfigModel>().HasUnaskedAdverts);
        Hear<NoAdsPurchaseCompletedEvent>(_ => ctn_pkgRemoveAd.Refresh());
        Hear<ShowMultiOrderGainRewardEvent>(_ =>
        {
            FadeShelves(0);
            ShowPurse();
        });
        Hear<CloseCommonGainRewardEvent>(_ =>
        {
            if (!UIKit.IsOpen(UICfg.CommonGainRewardPanel)) // The goods of another order may have followed.
                FadeShelves(1);
        });
        Hear<PayFailedEvent>(_ => ShowPurse()); // Another computer may have spent the money.
        Hear<ServerTimeDayEndedEvent>(_ => ShowPurse()); // Each day brings pocket money.
        ShowPurse();
        PagesBelow.HideFor(this);
    }

    protected override void OnClose()
    {
        base.OnClose();
        PagesBelow.ShowAfter(this);
    }

    void ShowPurse() =>
        PayUtilSDK.InstanceZanth.DescribePurse(purse =>
        {
            if (this.IsAlive())
                text_purse.Value = purse;
        });

    /// <summary>The reward panel has no sheet of its own, so the packages would show through between its goods.</summary>
    void FadeShelves(float alpha)
    {
        Engine.Tweens.Kill(shelves);
        shelves.FadeTo(alpha, PanelOpenFade.FadeSeconds).Unscaled();
    }

    public void OnClickRestore() => PayUtilSDK.InstanceZanth.Restore();

    public void OnBtnCloseClick() => CloseSelf();

    public void OnBackKey() => CloseSelf();
}
