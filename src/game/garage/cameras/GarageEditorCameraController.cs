/// <summary>
/// The free camera with which poses are authored. A drag turns it: with left Shift only the yaw, with Space only the pitch. W, A, S and D
/// move the pivot, Q raises and E lowers it.
/// </summary>
public sealed class GarageEditorCameraController : GarageRigController
{
    /// <summary>The speed of the keyboard flight in metres per second.</summary>
    public float moveSpeed = 3;

    readonly HashSet<Key> held = [];

    protected override (float, float, float) Distances => (-20.13f, 5, -10);

    protected override void OnEnable()
    {
        Engine.Input.KeyDown += OnKeyDown;
        Engine.Input.KeyUp += OnKeyUp;
    }

    protected override void OnDisable()
    {
        Engine.Input.KeyDown -= OnKeyDown;
        Engine.Input.KeyUp -= OnKeyUp;
        held.Clear();
    }

    protected override void OnFocus(bool focused) => held.Clear();

    void OnKeyDown(KeyPress press) => held.Add(press.Key);

    void OnKeyUp(KeyPress press) => held.Remove(press.Key);

    /// <summary>Takes over the rig without changing the picture: the pivot moves to where the camera looks.</summary>
    public override void Init(Transform ctn_cameraRoot, Camera ctn_camera)
    {
        base.Init(ctn_cameraRoot, ctn_camera);
        Init(
            new GarageCameraData
            {
                rootPositionData = Vector3Ser.Get(CameraTransform.Position),
                rootRotationData = QuaternionSer.Get(CameraTransform.Rotation),
            }
        );
    }

    /// <summary>Places the rig at a pose at once.</summary>
    public void Init(GarageCameraData garageCameraData)
    {
        Pivot.Position = garageCameraData.rootPosition;
        Pivot.Rotation = garageCameraData.rootRotation;
        CameraTransform.LocalPosition = new(0, 0, garageCameraData.distance);
        CameraTransform.LocalRotation = Quaternion.Identity;
        StopGlide();
    }

    public GarageCameraData GetCameraData() =>
        new()
        {
            positionData = Vector3Ser.Get(CameraTransform.Position),
            rotationData = QuaternionSer.Get(CameraTransform.Rotation),
            rootPositionData = Vector3Ser.Get(Pivot.Position),
            rootRotationData = QuaternionSer.Get(Pivot.Rotation),
            distance = CameraTransform.LocalPosition.Z,
        };

    public void Horizontal()
    {
        mCurrentRotation.X = 0;
        mNeedTransCamera = true;
    }

    /// <param name="direction">1 looks along +z, and each further number a quarter turn to the right.</param>
    public void TurnDirection(int direction)
    {
        mCurrentRotation.Y = (direction - 1) * 90;
        mNeedTransCamera = true;
    }

    protected override void Turn(Vector2 drag)
    {
        if (!held.Contains(Key.LShift))
            mCurrentRotation.X = Angles.Signed(mCurrentRotation.X - drag.Y * RotationSpeed);
        if (!held.Contains(Key.Space))
            mCurrentRotation.Y = Angles.Signed(mCurrentRotation.Y + drag.X * RotationSpeed);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (HasRig && held.Count > 0)
            Pivot.Translate(FlightDirection * Engine.Clock.Step * moveSpeed);
    }

    Vector3 FlightDirection =>
        held.Contains(Key.E) ? -Vector3.UnitY
        : held.Contains(Key.Q) ? Vector3.UnitY
        : held.Contains(Key.S) ? -Pivot.Forward
        : held.Contains(Key.W) ? Pivot.Forward
        : held.Contains(Key.D) ? Pivot.Right
        : held.Contains(Key.A) ? -Pivot.Right
        : Vector3.Zero;
}
