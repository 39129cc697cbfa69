namespace Zanth;

/// <summary>The skip button over a replayed drive. It stays hidden until the screen is touched.</summary>
public sealed class TruckSkipDrivePanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    public SceneObject btn_skip = null!;

    public void OnBtnMaskClick() => btn_skip.SetActive(true);

    public void OnBtnSkipClick() => this.SendEvent(new TruckSkipOutsideEvent());

    public void OnBackKey() => OnBtnSkipClick();
}
