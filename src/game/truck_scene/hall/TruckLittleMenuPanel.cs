/// <summary>The menu behind the hall's cog button, which leads to photo mode and the settings.</summary>
public sealed class TruckLittleMenuPanel : UIPanel, IBackKeyHandler
{
    public void OnClickPhotograph()
    {
        TruckMainPanel.Current?.HideMainUI();
        new OpenThePhotoPage { openthephotopagetype = OpenThePhotoPage.FromHall }.Track();
        // RememberView runs now, before the photo panel opens; on closing, the action it returns
        // runs first, then the main UI hidden above comes back. Current is read again then, so a
        // hall panel that is gone is skipped.
        UIKit.OpenPanel(
            UICfg.TruckCameraPanel,
            UILevel.Truck,
            uiData: new TruckCameraPanelData
            {
                closeAction = CameraCut.RememberView() + (static () => TruckMainPanel.Current?.ShowMainUI()),
            }
        );
        CloseSelf();
    }

    public void OnClickSetting()
    {
        UIKit.OpenPanel(UICfg.MainSettingPanel);
        CloseSelf();
    }

    public void OnClickClose() => CloseSelf();

    public void OnBackKey() => CloseSelf();
}
