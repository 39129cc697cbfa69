namespace Garage.UI;

/// <summary>The view mode: fixed views of the room, with or without the vehicle. The photo panel lies over it and ends it.</summary>
public sealed class GarageViewPanel : GaragePosePanel
{
    /// <summary>The decoration whose close-up stands in for a view point without a pose.</summary>
    public const int FallbackDecorationId = 100;

    /// <summary>The view of the whole room, with all of the vehicle beside the decorations.</summary>
    const int RoomView = 1;

    /// <summary>The markers, whose index is the id of their view point.</summary>
    public List<GarageViewPointUI> pointUIs = [];
    public SceneObject carButton = null!,
        hasCarIcon = null!,
        noCarIcon = null!;

    int mPointId;

    /// <summary>The vehicle in the middle of the room: the one in work, or between two refits the last finished one.</summary>
    Truck? vehicle;

    /// <summary>The photo panel, whose finder shows how much of the screen a photo holds.</summary>
    TruckCameraPanel? photo;

    static GarageFunc Tables => GarageFunc.Instance;

    protected override GarageCameraData? Pose =>
        Tables.GetGarageViewCameraData(mPointId) ?? Tables.GetGarageCameraData(FallbackDecorationId);

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        var garage = GarageManager.InstanceZanth; // The gallery shows the panel without a room.
        bool isInWork = !TruckDataQuery.InstanceZanth.IsCurTruckIsAllStepRefitCompletedQuery();
        vehicle = isInWork ? TruckManager.InstanceZanth.CurTruck : garage?.FinishedVehicle;
        // A vehicle in work waits for its button, but a finished one is part of the room.
        bool isFinished = !isInWork && vehicle != null;
        if (isFinished)
            garage!.BringVehicleIn();
        carButton.SetActive(vehicle != null);
        ShowCarIcon(isFinished);
        new OpenThePhotoPage { openthephotopagetype = OpenThePhotoPage.FromGarage }.Track();
        photo = UIKit.OpenPanel(UICfg.TruckCameraPanel, uiData: new TruckCameraPanelData { closeAction = LeaveView }) as TruckCameraPanel;
        SetView(isFinished ? RoomView : 0);
    }

    protected override void OnScreenResize() => Look();

    protected override void OnClose()
    {
        base.OnClose();
        GarageManager.InstanceZanth?.ParkVehicle();
    }

    void LeaveView()
    {
        CloseSelf();
        GarageManager.InstanceZanth?.ExitView();
    }

    public void OnClickViewPoint(int pointId) => SetView(pointId);

    /// <param name="step">1 for the next view, -1 for the one before.</param>
    public void GoToNeighbour(int step)
    {
        if (mPointId + step >= 0 && mPointId + step < pointUIs.Count)
            SetView(mPointId + step);
    }

    public void SetView(int pointId)
    {
        mPointId = pointId;
        Look();
        foreach (var (index, marker) in pointUIs.Index())
            if (index == pointId)
                marker.Select();
            else
                marker.UnSelect();
    }

    void Look()
    {
        if (Pose is { } pose && photo.IsAlive())
            GarageManager.InstanceZanth?.ShowView(pose, vehicle.IsAlive() && vehicle.Object.ActiveSelf ? vehicle : null, photo.Frame);
    }

    public void OnClickCar()
    {
        if (!vehicle.IsAlive())
            return;
        vehicle.Object.SetActive(!vehicle.Object.ActiveSelf);
        ShowCarIcon(vehicle.Object.ActiveSelf);
        Look();
    }

    void ShowCarIcon(bool hasCar)
    {
        hasCarIcon.SetActive(hasCar);
        noCarIcon.SetActive(!hasCar);
    }

    protected override void StorePose(GarageCameraData? pose)
    {
        Tables.SetGarageViewCameraData(mPointId, pose);
        Tables.SaveGarageViewCameraData();
    }
}
