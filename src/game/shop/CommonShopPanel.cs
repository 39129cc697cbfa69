using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;
using Render;

namespace Zanth.Common;

/// <summary>The shop. While it is open, its counters are where gained props fly to.</summary>
public sealed class CommonShopPanel : UIPanel, IBackKeyHandler
{
    public ShopPkgItem ctn_pkgRemoveAd = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        this.PauseGameClock();
        GarageRenderTextureCapturer.ShowBehind(this);
        Hear<NoAdsPurchaseCompletedEvent>(_ => ctn_pkgRemoveAd.Refresh());
    }

    public void OnClickRestore() => PayUtilSDK.InstanceZanth.Restore();

    public void OnBtnCloseClick() => CloseSelf();

    public void OnBackKey() => CloseSelf();
}
