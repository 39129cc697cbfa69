/// <summary>
/// What the orbit camera and the editor camera share. The camera hangs behind a pivot; input changes target angles and a target distance,
/// and the rig glides after them. Both controllers stand on the same touch area, and the enabled one gets its events.
/// </summary>
public abstract class GarageRigController : Component, IPointerDown, IPointerUp, IBeginDrag, IDrag, IWheel, ICanSendEvent
{
    /// <summary>The degrees that one point of dragging turns the pivot.</summary>
    protected const float RotationSpeed = .5f;

    /// <summary>The shares of the remaining way that are covered in one fixed step of the clock.</summary>
    protected const float SmoothFactor = .3f;
    const float DistanceSmoothFactor = .4f;

    /// <summary>The metres or degrees from which a glide snaps onto its target.</summary>
    protected const float SnapDistance = .01f;
    const float ZoomPerPoint = .015f,
        ZoomPerNotch = .3f,
        DefaultFieldOfView = 78;

    public Graphic event_cameraTouchArea = null!;

    readonly List<PointerEvent> pointers = [];
    Camera? camera;
    float pinchStartSpread,
        pinchStartDistance;

    /// <summary>The target pitch, yaw and roll of the pivot.</summary>
    protected Vector3 mCurrentRotation;

    /// <summary>The target local z of the camera.</summary>
    protected float mCameraTargetDistance;

    /// <summary>Whether a glide is under way.</summary>
    protected bool mNeedTransCamera;

    protected Transform Pivot { get; private set; } = null!;
    protected Transform CameraTransform => camera!.Transform;
    protected bool HasRig => camera.IsAlive();

    /// <summary>The range of the camera's local z, and where it rests.</summary>
    protected abstract (float Farthest, float Nearest, float Default) Distances { get; }

    /// <summary>The factor on zoom speeds.</summary>
    protected virtual float ZoomScale => 1;

    public virtual void Init(Transform ctn_cameraRoot, Camera ctn_camera)
    {
        Pivot = ctn_cameraRoot;
        camera = ctn_camera;
        mCameraTargetDistance = Distances.Default;
        ReadAngles();
    }

    protected void ReadAngles()
    {
        var angles = Pivot.LocalAngles;
        mCurrentRotation = new(Angles.Signed(angles.X), Angles.Signed(angles.Y), mCurrentRotation.Z);
    }

    // ---- input ----

    public void OnPointerDown(PointerEvent e)
    {
        if (!HasRig)
            return;
        if (!pointers.Contains(e))
            pointers.Add(e);
        StartPinch();
        ReadAngles();
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (pointers.Remove(e))
            StartPinch();
    }

    void StartPinch()
    {
        pinchStartSpread = Spread;
        pinchStartDistance = CameraTransform.LocalPosition.Z;
    }

    float Spread => pointers.Skip(1).Sum(pointer => Vector2.Distance(pointer.Position, pointers[0].Position));

    public void OnBeginDrag(PointerEvent e) => this.SendEvent(new TruckBeginDragCameraEvent());

    public void OnDrag(PointerEvent e)
    {
        if (!HasRig)
            return;
        Turn(e.Delta);
        if (pointers.Count > 1)
            ZoomTo(pinchStartDistance + (Spread - pinchStartSpread) * ZoomPerPoint * ZoomScale);
        mNeedTransCamera = true;
    }

    public void OnWheel(PointerEvent e)
    {
        if (!HasRig)
            return;
        ZoomTo(mCameraTargetDistance + e.Wheel * ZoomPerNotch * ZoomScale);
        mNeedTransCamera = true;
    }

    void ZoomTo(float distance) => mCameraTargetDistance = Math.Clamp(distance, Distances.Farthest, Distances.Nearest);

    /// <summary>Changes the target angles by a drag, in screen points.</summary>
    protected abstract void Turn(Vector2 drag);

    // ---- the glide ----

    /// <summary>Leaves the rig where it is and forgets the pointers, so that no gesture goes on across a scripted move.</summary>
    public virtual void StopGlide()
    {
        mNeedTransCamera = false;
        pointers.Clear();
        if (!HasRig)
            return;
        ReadAngles();
        ZoomTo(CameraTransform.LocalPosition.Z);
    }

    protected override void OnUpdate()
    {
        if (!mNeedTransCamera || !HasRig)
            return;
        if (UIRoot.Instance.GetCurBlockClickCount() > 0)
            StopGlide();
        else
            mNeedTransCamera = CheckCameraTrans();
    }

    /// <summary>Moves the rig towards its targets by one frame.</summary>
    /// <returns>Whether anything has moved.</returns>
    protected virtual bool CheckCameraTrans() => GlideRotation() | GlideDistance() | GlideFieldOfView();

    /// <summary>Converts a share for one fixed step into the share for this frame, so that a glide is smooth at any frame rate.</summary>
    static float ShareOfFrame(float share) => 1 - MathF.Pow(1 - share, Engine.Clock.UnscaledStep / Clock.FixedStepSeconds);

    protected static bool Glide(Transform moved, Vector3 target, float share)
    {
        if (moved.LocalPosition == target)
            return false;
        var next = Vector3.Lerp(moved.LocalPosition, target, ShareOfFrame(share));
        moved.LocalPosition = Vector3.Distance(next, target) <= SnapDistance ? target : next;
        return true;
    }

    bool GlideDistance() => Glide(CameraTransform, new(0, 0, mCameraTargetDistance), DistanceSmoothFactor);

    bool GlideRotation()
    {
        const float arrived = .999999f;
        var target = Angles.ToRotation(mCurrentRotation);
        bool isNear = MathF.Abs(Quaternion.Dot(Pivot.LocalRotation, target)) > arrived;
        Pivot.LocalRotation = isNear ? target : Quaternion.Slerp(Pivot.LocalRotation, target, ShareOfFrame(SmoothFactor));
        return !isNear;
    }

    bool GlideFieldOfView()
    {
        if (camera!.FieldOfView == DefaultFieldOfView)
            return false;
        float next = float.Lerp(camera.FieldOfView, DefaultFieldOfView, ShareOfFrame(SmoothFactor));
        camera.FieldOfView = MathF.Abs(next - DefaultFieldOfView) <= SnapDistance ? DefaultFieldOfView : next;
        return true;
    }
}
