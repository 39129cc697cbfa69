namespace Garage;

// This part takes the camera off its orbit: for close-ups, the view mode and the pose editor.
partial class GarageManager
{
    const float FlightSeconds = .5f;

    /// <summary>The world pose to which the camera returns after an edit or the view mode.</summary>
    Vector3 mCameraPosition;
    Quaternion mCameraRotation;

    /// <summary>Whether the free camera of the pose editor has replaced the orbit camera.</summary>
    [Runtime]
    public bool EditorMode { get; private set; }

    void RememberCamera()
    {
        MainPanel?.garageCameraController.StopGlide();
        mCameraPosition = garageCamera.Transform.Position;
        mCameraRotation = garageCamera.Transform.Rotation;
    }

    /// <summary>Moves the camera to a decoration's close-up, and blocks input meanwhile. Without a close-up the camera stays.</summary>
    public void SetCameraPosition(int pointId, int decoId)
    {
        if (Tables.GetGarageCameraData(decoId) is not { } pose)
            return;
        var camera = garageCamera.Transform;
        bool isThere = Vector3.Distance(camera.Position, pose.position) < .001f && Angles.Between(camera.Rotation, pose.rotation) < .1f;
        if (EditorMode)
            SetCameraPosition(pose);
        else if (!isThere)
            StartRoutine(MoveToCloseUp(pointId, pose));
    }

    public void SetCameraPosition(GarageCameraData pose)
    {
        if (EditorMode)
            MainPanel?.garageEditorCameraController.Init(pose);
        else
            PlaceCamera(pose.position, pose.rotation);
    }

    IEnumerator MoveToCloseUp(int pointId, GarageCameraData pose)
    {
        var block = UIRoot.Instance.BlockClicks(this, keepsClick: true);
        yield return Query.IsScreenDarkPoint(pointId) ? CutCamera(pose.position, pose.rotation) : FlyCamera(pose.position, pose.rotation);
        block.Release();
    }

    IEnumerator FlyCamera(Vector3 position, Quaternion rotation)
    {
        garageCamera.Transform.RotateTo(rotation, FlightSeconds).Ease(Ease.InOutSine);
        yield return garageCamera.Transform.MoveTo(position, FlightSeconds).Ease(Ease.InOutSine);
    }

    IEnumerator CutCamera(Vector3 position, Quaternion rotation)
    {
        MainPanel?.ScreenDark();
        yield return Wait.Seconds(GarageMainPanel.FadeSeconds);
        PlaceCamera(position, rotation);
    }

    void PlaceCamera(Vector3 position, Quaternion rotation)
    {
        garageCamera.Transform.Position = position;
        garageCamera.Transform.Rotation = rotation;
    }

    // ---- the view mode ----

    public void EnterView()
    {
        RememberCamera();
        MainPanel?.SetAllButton(active: false);
        UIKit.OpenPanel(UICfg.GarageViewPanel, UILevel.Truck);
    }

    public void ExitView()
    {
        if (EditorMode)
            ExitEditMode();
        PlaceCamera(mCameraPosition, mCameraRotation);
        MainPanel?.SetAllButton(active: true);
        TruckManager.InstanceZanth.CurTruck?.Object.SetActive(false);
    }

    // ---- the pose editor ----

    public void EnterEditMode()
    {
        if (EditorMode || MainPanel is not { } panel)
            return;
        EditorMode = true;
        panel.garageCameraController.Enabled = false;
        panel.garageEditorCameraController.Enabled = true;
        panel.InitGarageEditorCameraController(garageCameraParentTrans, garageCamera);
        panel.garageEditorCameraController.event_cameraTouchArea.Enabled = true;
    }

    public void ExitEditMode()
    {
        EditorMode = false;
        if (MainPanel is not { } panel)
            return;
        panel.garageEditorCameraController.Enabled = false;
        panel.garageCameraController.Enabled = true;
        panel.garageCameraController.JumpToTargets();
    }
}
