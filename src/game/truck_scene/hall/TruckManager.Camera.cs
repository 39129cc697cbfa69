namespace Zanth;

// This part passes the orders for the hall's camera on.

partial class TruckManager
{
    readonly HallCamera camera;

    public TruckManager() => camera = new(this);

    /// <summary>The hall's camera, or null outside the hall.</summary>
    public Camera? TruckCamera => camera.Rig?.Camera;

    /// <summary>Gives the orbit controls the camera limits of the shown vehicle.</summary>
    public void InitCameraController()
    {
        if (camera.Rig is { } rig)
            GetTruckMainPanelScript()?.InitCameraController(rig, mCurTruckId);
    }

    /// <summary>Makes a vehicle's rest pose the default view. An unknown id changes nothing.</summary>
    public void RefreshDefaultCameraArea(int truckId) => camera.RefreshDefaultCameraArea(truckId);

    public CameraPose CameraPose => camera.Pose;

    public TruckCameraData GetCurTruckSceneCameraParamData() => CameraPose.ToData();

    public bool HasCameraLeft(TruckCameraData pose) => TruckDataQuery.CheckIsNeedResetCameraView(pose, GetCurTruckSceneCameraParamData());

    /// <summary>Shows the place of the vehicle in the default view, and an empty hall with its door in the middle.</summary>
    public void InitCameraArea()
    {
        if (IsTurntableEmpty)
            camera.CutToEmptyHall(mCurTruckId);
        else
            SetDefaultViewImmediately();
    }

    public void SetDefaultViewImmediately() => SetDefaultViewImmediately(mCurTruckId);

    public void SetDefaultViewImmediately(int truckId) => camera.CutToDefaultView(truckId);

    /// <summary>Cuts to the pose from which the camera watches a vehicle drive in.</summary>
    public void SetWaitTruckView(int truckId) => camera.SetWaitTruckView(truckId);

    public void SetRaceView() => camera.SetRaceView();

    public void SetDefaultViewByDuration(float duration, Ease easeType, Action? callback = null) =>
        camera.SetDefaultViewByDuration(duration, easeType, callback);

    public void SetDefaultViewBySpeed(Ease easeType, Action? callback = null) => camera.SetDefaultViewBySpeed(easeType, callback);

    /// <inheritdoc cref="HallCamera.SlideAside"/>
    public void SlideVehicleAside(Vector2 cover, Action? arrived = null) => camera.SlideAside(cover, arrived);

    /// <param name="duration">The move's length in seconds. 0 cuts and invokes the callback at once.</param>
    /// <param name="fixDuration">Whether to use the given duration. Otherwise it follows from the distance.</param>
    public void TruckCameraMove(
        TruckCameraData truckCameraData,
        float duration,
        bool fixDuration,
        Ease easeType,
        Action? callback = null
    ) => TruckCameraMove(CameraPose.Of(truckCameraData), duration, fixDuration, easeType, callback);

    /// <inheritdoc cref="HallCamera.TruckCameraMove"/>
    public void TruckCameraMove(CameraPose to, float duration, bool fixDuration, Ease easeType, Action? callback = null) =>
        camera.TruckCameraMove(to, duration, fixDuration, easeType, callback);

    /// <inheritdoc cref="HallCamera.WatchWork"/>
    public void WatchWork(Bounds? worked, Bounds vehicle) => camera.WatchWork(worked, vehicle);

    /// <param name="moveSpeed">The speed in metres per second.</param>
    [Unused]
    public void TruckCameraMoveBySpeed(TruckCameraData truckCameraData, float moveSpeed, Ease easeType, Action? callback = null) =>
        camera.TruckCameraMoveBySpeed(truckCameraData, moveSpeed, easeType, callback);
}
