namespace Zanth.Game;

/// <summary>
/// The orbit controls of the hall's camera, on a surface behind all buttons. A drag orbits the vehicle, and the wheel or a pinch zooms.
/// Input moves a target pose, which the camera follows with smoothing.
/// </summary>
public sealed class TruckCameraController : Component, IPointerDown, IPointerUp, IBeginDrag, IDrag, IWheel, ICanSendEvent
{
    const float LowestPitch = 6,
        HighestPitch = 60,
        SidePitch = 25,
        Side = 90;
    const float DegreesPerPoint = .4f,
        MetresPerPoint = .015f,
        MetresPerNotch = .45f,
        DegreesPerKey = 8,
        SlideMetresPerDegree = .06f;

    /// <summary>The smoothing factors: the fraction of the way that remains after each interval.</summary>
    const float TurnLag = .7f,
        DistanceLag = .6f,
        LagIntervalSeconds = .02f;

    /// <summary>
    /// The distance in metres and the angle in degrees below which the camera snaps to its target. Both are less than a point on screen.
    /// </summary>
    const float ArrivedMetres = .003f,
        MinTurnDegrees = .05f;

    /// <summary>Whether the camera slides along the side of the vehicle before it orbits on.</summary>
    bool mNeedCameraDoCircleMove = true;

    readonly List<PointerEvent> fingers = [];
    CameraRig? rig;
    TruckCameraArea? area;

    /// <summary>Frames the vehicle for the open panel. It is null where the player looks at the vehicle in the whole window.</summary>
    Func<VehicleFrame?>? framing;

    /// <summary>The tray of the open panel.</summary>
    RectTransform? tray;

    /// <summary>The latest result of <see cref="framing"/>, which is asked anew at each drag, since the vehicle's parts change.</summary>
    VehicleFrame? frame;

    /// <summary>The pose that the camera follows. It is null from a scripted move until the next input.</summary>
    CameraPose? aim;

    /// <summary>
    /// The degrees of yaw still to turn. They are accumulated so that the camera follows the drag's direction at any speed.
    /// </summary>
    float turnLeft;
    bool isFollowing;
    float spread;

    public void Init(CameraRig cameraRig) => rig = cameraRig;

    public void RefreshCameraAreaData(int truckId) =>
        SetArea(TruckFunc.Instance.GetTruckCameraAreaData(truckId), TruckDataQuery.InstanceZanth.IsCurTruckNeedExpandViewArea(truckId));

    public void SetArea(TruckCameraArea limits, bool slides)
    {
        area = limits;
        SetCameraDoCircleState(slides);
        StopFollowing();
    }

    public void SetCameraDoCircleState(bool slides) => mNeedCameraDoCircleMove = slides;

    /// <summary>Drops the target pose and leaves the camera where it is, for a scripted move.</summary>
    public void StopFollowing()
    {
        aim = null;
        turnLeft = 0;
        isFollowing = false;
    }

    /// <summary>
    /// Keeps the vehicle whole between a panel's title and its tray, from whatever side the player looks, until the panel closes.
    /// </summary>
    /// <param name="hasIcons">Whether the icons of other steps are shown below the title.</param>
    public void KeepVehicleAbove(RectTransform panelTray, bool hasIcons, UIPanel panel)
    {
        panel.Hold(nameof(KeepVehicleAbove), UseWholeWindow);
        tray = panelTray;
        framing = () =>
            TruckManager.InstanceZanth is { CurTruck: { } truck, TruckCamera: { } camera }
                ? truck.FrameBetween(camera, TrayEdge, CameraPose.UpperEdge(hasIcons))
                : null;
    }

    public void UseWholeWindow() => (framing, frame, tray) = (null, null, null);

    /// <summary>Where the open panel's tray ends, as <see cref="CameraPose.EdgeAbove"/> returns it, or one with a row of options.</summary>
    public float TrayEdge => tray.IsAlive() ? CameraPose.EdgeAbove(tray.Height) : CameraPose.OptionsEdge;

    void Reframe() => frame = framing?.Invoke();

    protected override void OnResize()
    {
        Reframe();
        isFollowing |= frame != null && aim != null;
    }

    // ---- input ----

    public void OnPointerDown(PointerEvent e)
    {
        if (!fingers.Contains(e))
            fingers.Add(e);
        spread = Spread();
    }

    public void OnPointerUp(PointerEvent e)
    {
        fingers.Remove(e);
        spread = Spread();
    }

    protected override void OnDisable() => fingers.Clear();

    float Spread() => fingers.Skip(1).Sum(finger => Vector2.Distance(finger.Position, fingers[0].Position));

    public void OnBeginDrag(PointerEvent e)
    {
        Reframe();
        this.SendEvent(new TruckBeginDragCameraEvent());
    }

    public void OnDrag(PointerEvent e)
    {
        float before = spread;
        spread = Spread();
        // Each finger reports its own drag, so the movement is divided by the number of fingers.
        Steer(e.Delta * DegreesPerPoint / Math.Max(1, fingers.Count), (spread - before) * MetresPerPoint);
    }

    public void OnWheel(PointerEvent e)
    {
        OnBeginDrag(e);
        Steer(Vector2.Zero, e.Wheel * MetresPerNotch);
    }

    public void TurnByKey(Vector2 way)
    {
        Reframe();
        Steer(way * DegreesPerKey, nearer: 0);
    }

    // ---- the target pose ----

    void Steer(Vector2 degrees, float nearer)
    {
        if (rig == null || area == null || IsBlocked)
            return;
        turnLeft += degrees.X;
        var to = aim ?? InitialAim(rig.Pose, area);
        to = to with { Pitch = Math.Clamp(to.Pitch - degrees.Y, LowestPitch, HighestPitch) };
        if (nearer != 0)
            to = to with { Distance = Math.Clamp(to.Distance - nearer, area.Nearest, area.Farthest) };
        aim = AtEndInView(to);
        isFollowing = true;
    }

    /// <summary>
    /// Returns the first target pose after a scripted move. It keeps the camera's direction but pulls back to show the whole vehicle.
    /// </summary>
    CameraPose InitialAim(CameraPose now, TruckCameraArea limits)
    {
        var pose = CameraPose.RestOf(limits) with { Pitch = now.Pitch, Yaw = now.Yaw };
        return mNeedCameraDoCircleMove && MathF.Abs(now.Yaw) < Side ? pose with { Target = pose.Target with { Z = limits.LowestZ } } : pose;
    }

    /// <summary>
    /// Returns a pose with the target at the end of the vehicle that the camera sees from this side, as a turn would have left it. The way
    /// to the ends depends on the distance beside a panel.
    /// </summary>
    CameraPose AtEndInView(CameraPose pose)
    {
        if (frame == null)
            return pose;
        var limits = LimitsOf(pose);
        float z =
            !mNeedCameraDoCircleMove ? 0
            : MathF.Abs(pose.Yaw) < Side - MinTurnDegrees ? limits.LowestZ
            : MathF.Abs(pose.Yaw) > Side + MinTurnDegrees ? limits.HighestZ
            : Math.Clamp(pose.Target.Z, limits.LowestZ, limits.HighestZ);
        return pose with { Target = pose.Target with { Z = z } };
    }

    TruckCameraArea LimitsOf(CameraPose pose) => frame?.LimitsAt(pose.Distance, area!) ?? area!;

    /// <summary>
    /// Applies a turn to a pose. Past the side view, the turn becomes a slide along the vehicle until its end is reached.
    /// </summary>
    CameraPose Turned(CameraPose pose, float degrees, TruckCameraArea limits)
    {
        if (MathF.Abs(degrees) > Side)
            return Turned(Turned(pose, degrees / 2, limits), degrees / 2, limits); // Each half passes at most one side view.
        float flank = pose.Yaw < 0 ? -1 : 1,
            before = pose.Yaw * flank - Side,
            after = before + degrees * flank;
        if (!mNeedCameraDoCircleMove || before * after > 0)
            return pose with { Yaw = Angles.Signed(pose.Yaw + degrees) };
        float wanted = pose.Target.Z + after * SlideMetresPerDegree,
            z = Math.Clamp(wanted, limits.LowestZ, limits.HighestZ);
        return pose with { Target = pose.Target with { Z = z }, Yaw = Angles.Signed(flank * (Side + (wanted - z) / SlideMetresPerDegree)) };
    }

    static CameraPose ClampedToRoom(CameraPose pose) =>
        pose with
        {
            Distance = MathF.Min(pose.Distance, TruckTurntable.MaxCameraDistance(pose.Target, pose.Pitch, pose.Yaw)),
        };

    /// <summary>
    /// Returns the pose in which the camera shows what the target pose asks for. From above it looks at the middle of the vehicle, so that
    /// neither end leaves an upright window. Where a wall or the girders stop the camera, a wider lens makes up for the distance. Beside a
    /// panel, the frame does all this.
    /// </summary>
    CameraPose Shown(CameraPose pose)
    {
        var limits = area!;
        if (frame != null)
            return frame.Show(pose, limits);
        float above = Math.Clamp((pose.Pitch - SidePitch) / (HighestPitch - SidePitch), 0, 1),
            middle = (limits.LowestZ + limits.HighestZ) / 2;
        var inside = ClampedToRoom(pose with { Target = pose.Target with { Z = float.Lerp(pose.Target.Z, middle, above) } });
        float half = MathF.Tan(float.DegreesToRadians(pose.FieldOfView / 2)) * pose.Distance / inside.Distance;
        return inside with { FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(half)) };
    }

    static bool IsBlocked => UIRoot.Instance.GetCurBlockClickCount() > 0;

    // ---- the camera ----

    protected override void OnUpdate()
    {
        if (!isFollowing)
            return;
        if (IsBlocked || !rig!.Camera.IsAlive())
        {
            StopFollowing();
            return;
        }
        float intervals = Engine.Clock.UnscaledStep / LagIntervalSeconds,
            part = 1 - MathF.Pow(TurnLag, intervals);
        float turn = MathF.Abs(turnLeft) < MinTurnDegrees ? turnLeft : turnLeft * part;
        turnLeft -= turn;
        var before = aim!.Value;
        aim = Turned(before, turn, LimitsOf(before));

        var now = rig.Pose;
        var to = Shown(aim.Value);
        now = now with { Yaw = to.Yaw, Target = now.Target + to.Target - Shown(before).Target };
        var next = now.LerpTo(to, part) with { Distance = float.Lerp(to.Distance, now.Distance, MathF.Pow(DistanceLag, intervals)) };
        isFollowing = turnLeft != 0 || next.TravelDistanceTo(to) > ArrivedMetres;
        rig.Pose = isFollowing ? ClampedToRoom(next) : to;
    }
}
