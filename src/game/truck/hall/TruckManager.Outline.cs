/*
 * Answers calls to the hall without doing work: the commands have empty bodies, and the main panel
 * and the camera pose come back as null, so callers have to check for it. The camera moves that
 * take a callback do one thing, which is to invoke it.
 */
using Zanth.Game;

namespace Zanth;

// OUTLINE: what others call. Its owner replaces this file.
public sealed partial class TruckManager
{
    [Runtime] public Truck? CurTruck { get; private set; }
    [Runtime] public int CurTruckId { get; private set; }
    [Runtime] public bool IsReview { get; private set; }
    [Runtime] public Camera? TruckCamera { get; private set; }

    public TruckMainPanel? GetTruckMainPanelScript() => null;
    public void RefreshTruckManager() { }
    public void LoadOneVehicleByTruckId(int truckId) { }
    public void CheckDownloadNextCar() { }
    public void ClearTruckWorkShop() { }
    public void PlayTruckBGM(int lastTruckId = -1) { }

    public TruckCameraData? GetCurTruckSceneCameraParamData() => null;
    public void RefreshDefaultCameraArea(int truckId) { }
    public void SetWaitTruckView(int truckId) { }
    public void SetDefaultViewImmediately() { }
    public void SetDefaultViewImmediately(int truckId) { }
    /// <summary>
    /// Calls back before it returns, whatever the duration, so a caller must have its own state
    /// ready before the call and not after it.
    /// </summary>
    public void SetDefaultViewByDuration(float duration, Ease easeType, Action? callback = null) => callback?.Invoke();
    public void SetDefaultViewBySpeed(Ease easeType, Action? callback = null) => callback?.Invoke();
    public void TruckCameraMove(TruckCameraData truckCameraData, float duration, bool fixDuration, Ease easeType, Action? callback = null) => callback?.Invoke();
    public void InitCameraController() { }

    public void ShowDeliverCameraMove(Clip? deliverAnimation) { }
    public void ReviewTruckDeliverAndDrive() { }
    public void TruckOutsideDriveEnd() { }
}
