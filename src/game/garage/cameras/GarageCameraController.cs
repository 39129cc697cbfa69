/// <summary>
/// The player's camera in the garage, which pans along the walls of a long room. While it looks at a side wall, a drag slides the pivot
/// along the room. At either end the drag turns the view round the end wall instead, reversed so that the picture keeps its direction.
/// </summary>
public sealed class GarageCameraController : GarageRigController
{
    const float Pitch = 6,
        Side = 90,
        ReversedSpeed = -.6f,
        SlidePerDegree = .06f,
        ViewSeconds = .5f;

    /// <summary>The limits that the speeds are tuned for. In a smaller room they slow down in proportion.</summary>
    static readonly GarageOrbitLimits reference = new();

    GarageOrbitLimits limits = reference;

    /// <summary>The target local position of the pivot.</summary>
    Vector3 mCurrentCameraRootMove;

    /// <summary>Whether the view turns round an end wall, and which one.</summary>
    bool mReverseRotation,
        mReachMin,
        mReachMax;

    /// <summary>Whether a turn round an end wall has just ended. No new one starts before the pivot has slid.</summary>
    bool mCanReverseRotation;

    /// <summary>Whether the pivot may slide.</summary>
    bool mNeedCameraDoCircleMove = true;

    protected override (float, float, float) Distances => (limits.farthest, limits.nearest, limits.defaultDistance);
    protected override float ZoomScale => (limits.nearest - limits.farthest) / (reference.nearest - reference.farthest);
    float SlideScale => (limits.rootMaxZ - limits.rootMinZ) / (reference.rootMaxZ - reference.rootMinZ);

    float Yaw
    {
        get => mCurrentRotation.Y;
        set => mCurrentRotation.Y = value;
    }

    bool IsAtMin => Pivot.LocalPosition.Z == limits.rootMinZ;
    bool IsAtMax => Pivot.LocalPosition.Z == limits.rootMaxZ;

    public override void Init(Transform ctn_cameraRoot, Camera ctn_camera)
    {
        limits = ctn_cameraRoot.Object.Get<GarageOrbitLimits>() ?? reference;
        base.Init(ctn_cameraRoot, ctn_camera);
        mCurrentCameraRootMove = Pivot.LocalPosition;
    }

    // ---- stored poses ----

    /// <summary>Glides to a stored pose, and blocks input meanwhile.</summary>
    /// <returns>The glide, which a coroutine can wait for.</returns>
    public IWait SetView(GaragePointCameraData cameraData)
    {
        StopGlide();
        mCurrentRotation = cameraData.rotation with { Y = Angles.Signed(cameraData.rotation.Y) };
        mCurrentCameraRootMove = cameraData.rootMove;
        mCameraTargetDistance = limits.defaultDistance;
        mReverseRotation = cameraData.reverseRotation;
        mCanReverseRotation = cameraData.changeReverse;
        mReachMin = cameraData.reachMin;
        mReachMax = cameraData.reachMax;
        mNeedCameraDoCircleMove = cameraData.needCameraDoCircleMove;

        var block = UIRoot.Instance.BlockClicks(this, keepsClick: true);
        Pivot.LocalRotateTo(mCurrentRotation, ViewSeconds);
        CameraTransform.LocalMoveTo(new(0, 0, mCameraTargetDistance), ViewSeconds);
        return Pivot.LocalMoveTo(mCurrentCameraRootMove, ViewSeconds).OnComplete(block.Release);
    }

    /// <summary>Glides to a view of the far end wall.</summary>
    public IWait SetDefaultView() =>
        SetView(
            new()
            {
                rotationData = new(Pitch, 120, 0),
                rootMoveData = new(0, limits.rootDefaultY, limits.rootMinZ),
                reverseRotation = true,
                reachMin = true,
            }
        );

    public GaragePointCameraData GetCameraData() =>
        new()
        {
            rotationData = Vector3Ser.Get(mCurrentRotation),
            rootMoveData = Vector3Ser.Get(mCurrentCameraRootMove),
            reverseRotation = mReverseRotation,
            changeReverse = mCanReverseRotation,
            reachMin = mReachMin,
            reachMax = mReachMax,
            needCameraDoCircleMove = mNeedCameraDoCircleMove,
        };

    /// <summary>Puts the rig back after the editor camera has moved it.</summary>
    public void JumpToTargets()
    {
        Pivot.LocalPosition = mCurrentCameraRootMove;
        Pivot.LocalAngles = mCurrentRotation;
        CameraTransform.LocalPosition = new(0, 0, mCameraTargetDistance);
        CameraTransform.LocalRotation = Quaternion.Identity;
    }

    public override void StopGlide()
    {
        base.StopGlide();
        if (HasRig)
            mCurrentCameraRootMove = Pivot.LocalPosition;
    }

    // ---- turning and sliding ----

    protected override void Turn(Vector2 drag)
    {
        // Several drag events may arrive within one frame, and each must meet the state that the one before it has left.
        RefreshCameraRootTargetZAndFixRotationY();
        CheckUpdateReverseRotation();
        mCurrentRotation.X = Pitch;
        Yaw = Angles.Signed(Yaw + drag.X * RotationSpeed * (mReverseRotation ? ReversedSpeed : 1));
    }

    protected override bool CheckCameraTrans()
    {
        RefreshCameraRootTargetZAndFixRotationY();
        if (IsCameraRootZOrYOutArea(mCurrentCameraRootMove))
            mCurrentCameraRootMove = new(0, limits.rootDefaultY, limits.rootDefaultZ);
        return Glide(Pivot, mCurrentCameraRootMove, SmoothFactor) | base.CheckCameraTrans();
    }

    bool IsCameraRootZOrYOutArea(Vector3 place) =>
        MathF.Abs(place.Y - limits.rootDefaultY) > SnapDistance
        || place.Z < limits.rootMinZ - SnapDistance
        || place.Z > limits.rootMaxZ + SnapDistance;

    /// <summary>Converts the yaw beyond the side view into a slide of the pivot.</summary>
    void RefreshCameraRootTargetZAndFixRotationY()
    {
        float beyondSide = MathF.Abs(Yaw) - Side;
        if (mReverseRotation && (mReachMin && beyondSide < 0 || mReachMax && beyondSide > 0))
            ReleaseReversal();
        if (!mNeedCameraDoCircleMove)
            return;
        bool canSlide = beyondSide < 0 ? !IsAtMin : beyondSide > 0 && !IsAtMax;
        if (!canSlide)
        {
            CheckUpdateReverseRotation();
            return;
        }
        Yaw = MathF.CopySign(Side, Yaw);
        mCurrentCameraRootMove.Y = limits.rootDefaultY;
        mCurrentCameraRootMove.Z = Math.Clamp(
            mCurrentCameraRootMove.Z + beyondSide * SlidePerDegree * SlideScale,
            limits.rootMinZ,
            limits.rootMaxZ
        );
        mCanReverseRotation = false;
    }

    void ReleaseReversal()
    {
        mNeedCameraDoCircleMove = true;
        mCanReverseRotation = true;
        mReverseRotation = false;
        mReachMin = false;
        mReachMax = false;
    }

    /// <summary>Starts the turn round an end wall when the pivot has come to rest at that end.</summary>
    void CheckUpdateReverseRotation()
    {
        if (mCanReverseRotation || !IsAtMin && !IsAtMax || mCurrentCameraRootMove.Z != Pivot.LocalPosition.Z)
            return;
        mNeedCameraDoCircleMove = false;
        mReverseRotation = true;
        mReachMax = IsAtMax;
        mReachMin = !IsAtMax;
        if (mReachMin ? MathF.Abs(Yaw) < Side : MathF.Abs(Yaw) > Side)
            Yaw = MathF.CopySign(Side, Yaw);
    }
}
