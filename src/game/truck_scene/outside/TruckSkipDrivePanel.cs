using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

/// <summary>Lies over a drive that the player has seen before. Nothing of it shows until the screen is touched.</summary>
public sealed class TruckSkipDrivePanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    public SceneObject btn_skip = null!;

    public void OnBtnMaskClick() => btn_skip.SetActive(true);

    public void OnBtnSkipClick() => this.SendEvent(new TruckSkipOutsideEvent());

    public void OnBackKey() => OnBtnSkipClick();
}
