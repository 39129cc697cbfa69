namespace Garage;

// This part takes the camera off its orbit: for close-ups, the view mode and the pose editor.
partial class GarageManager
{
    const float FlightSeconds = .5f;

    /// <summary>The world pose to which the camera returns after an edit or the view mode.</summary>
    Vector3 mCameraPosition;
    Quaternion mCameraRotation;

    /// <summary>The camera's usual field of view, which a view of a vehicle may widen.</summary>
    float mFieldOfView;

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

    /// <summary>
    /// Shows one of the fixed views. Where a vehicle would leave the photo, the camera turns no further than it has to, since furniture stands close
    /// beside it, and takes a wider lens if that is not enough.
    /// </summary>
    /// <param name="frame">The part of the screen that the photo shows.</param>
    public void ShowView(GarageCameraData pose, Truck? vehicle, Rect frame)
    {
        garageCamera.FieldOfView = mFieldOfView;
        SetCameraPosition(pose);
        if (EditorMode || vehicle?.Corners is not { Length: > 0 } corners)
            return;
        const int steps = 12;
        const float near = .1f;
        var half = new Vector2(garageCamera.Aspect, 1) * garageCamera.HalfHeightWith(mFieldOfView, 1, 1);
        var (least, most) = (
            (frame.Min / Engine.Screen.Size * 2 - Vector2.One) * half,
            (frame.Max / Engine.Screen.Size * 2 - Vector2.One) * half
        );
        var angles = garageCamera.Transform.WorldAngles;
        float wider = 1;
        for (int step = 0; step < steps; step++)
        {
            garageCamera.Transform.WorldAngles = angles;
            var seen = corners.Select(garageCamera.Transform.ToLocalPoint).ToList();
            var across = seen.Select(static place => MathF.Atan2(place.X, place.Z)).ToList();
            var up = seen.Select(static place => MathF.Atan2(place.Y, MathF.Max(near, place.Z))).ToList();
            var (turn, widerAcross) = Fit(across.Min(), across.Max(), least.X, most.X);
            var (rise, widerUp) = Fit(up.Min(), up.Max(), least.Y, most.Y);
            wider = MathF.Max(widerAcross, widerUp);
            angles += new Vector3(-rise, turn, 0) * (180 / MathF.PI);
        }
        garageCamera.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(MathF.Tan(float.DegreesToRadians(mFieldOfView / 2)) * wider));
    }

    /// <summary>
    /// Returns the angle by which the camera has to turn so that a range of angles lies within the photo, and how much wider its lens has to be.
    /// </summary>
    /// <param name="least">The slope at which the photo begins.</param>
    /// <param name="most">The slope at which it ends.</param>
    static (float Turn, float Wider) Fit(float from, float to, float least, float most)
    {
        float wider = MathF.Max(1, 2 * MathF.Tan((to - from) / 2) / (most - least)),
            beyond = to - MathF.Atan(most * wider),
            before = from - MathF.Atan(least * wider);
        return (beyond <= before ? Math.Clamp(0, beyond, before) : (beyond + before) / 2, wider);
    }

    public void ExitView()
    {
        if (EditorMode)
            ExitEditMode();
        PlaceCamera(mCameraPosition, mCameraRotation);
        garageCamera.FieldOfView = mFieldOfView;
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
