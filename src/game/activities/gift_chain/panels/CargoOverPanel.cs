namespace Zanth.Cargo;

/// <summary>Tells the player that the whole chain has been claimed.</summary>
public sealed class CargoOverPanel : UIPanel, IBackKeyHandler
{
    public ScaleAniBtn_Zanth_Zanth okBtn = null!;

    public void OnOkBtnClick()
    {
        CargoController.Instance.ExitCargoActivity();
        CloseSelf();
    }

    public void OnBackKey() => OnOkBtnClick();
}
