namespace Zanth;

/// <summary>The skip button over a replayed drive, inside and outside. It stays hidden until the screen is touched.</summary>
public sealed class TruckSkipDrivePanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    public SceneObject btn_skip = null!;

    [Runtime]
    public bool IsSkipped { get; private set; }

    public void OnBtnMaskClick() => btn_skip.SetActive(true);

    public void OnBtnSkipClick()
    {
        IsSkipped = true;
        this.SendEvent(new TruckSkipOutsideEvent());
    }

    public void OnBackKey() => OnBtnSkipClick();
}
