namespace Zanth;

/// <summary>Moves the hall's camera. Input is blocked during a move.</summary>
sealed class HallCamera(TruckManager hall)
{
    /// <summary>The speed of a camera move, in metres per second.</summary>
    const float DefaultMoveSpeed = 6;
    const float MinMoveSeconds = .5f,
        WatchSeconds = 1.2f,
        AsideSeconds = .3f;
    const string Aside = nameof(Aside);

    static readonly CameraPose RaceView = new(new(-.87f, 2.4f, 4), 8, 2.97f, 150.26f, 70);

    CameraPose mDefaultView = new(new(0, 1.54f, 1.94f), 7.51f, 6.639f, 147.433f, 78);

    /// <summary>
    /// The number of the latest move, which alone controls the camera. Overlapped moves still run their callbacks on time.
    /// </summary>
    int mLatestMove;

    public CameraRig? Rig => hall.truckRoot.IsAlive() ? hall.truckRoot.Rig : null;

    public CameraPose Pose => Rig?.Pose ?? mDefaultView;

    /// <summary>Makes a vehicle's rest pose the default view. An unknown id changes nothing.</summary>
    public void RefreshDefaultCameraArea(int truckId)
    {
        if (TruckFunc.Instance.HaveTargetTruck(truckId))
            mDefaultView = CameraPose.RestOf(TruckFunc.Instance.GetTruckCameraAreaData(truckId));
    }

    // ---- cuts ----

    public void CutToDefaultView(int truckId)
    {
        RefreshDefaultCameraArea(truckId);
        Move(mDefaultView);
    }

    /// <summary>Vehicles' views show the door at one side.</summary>
    public void CutToEmptyHall(int truckId)
    {
        RefreshDefaultCameraArea(truckId);
        Move(mDefaultView.TowardsDoor());
    }

    /// <summary>Cuts to the pose from which the camera watches a vehicle drive in.</summary>
    public void SetWaitTruckView(int truckId)
    {
        if (TruckFunc.Instance.GetTruckEnterWaitCameraDataByTruckId(truckId) is { } waiting)
            Move(CameraPose.Of(waiting));
    }

    public void SetRaceView() => Move(Engine.Screen.Size.X / Engine.Screen.Size.Y >= .7f ? RaceView with { FieldOfView = 65 } : RaceView);

    // ---- moves ----

    public void SetDefaultViewByDuration(float duration, Ease easeType, Action? callback = null) =>
        Move(mDefaultView, duration, easeType, callback);

    public void SetDefaultViewBySpeed(Ease easeType, Action? callback = null) =>
        Move(mDefaultView, SecondsTo(mDefaultView, DefaultMoveSpeed), easeType, callback);

    /// <param name="duration">The move's length in seconds. 0 cuts and invokes the callback at once.</param>
    /// <param name="fixDuration">Whether to use the given duration. Otherwise it follows from the distance.</param>
    public void TruckCameraMove(CameraPose to, float duration, bool fixDuration, Ease easeType, Action? callback = null) =>
        Move(to, fixDuration || duration <= 0 ? duration : SecondsTo(to, DefaultMoveSpeed), easeType, callback);

    /// <param name="moveSpeed">The speed in metres per second.</param>
    public void TruckCameraMoveBySpeed(TruckCameraData truckCameraData, float moveSpeed, Ease easeType, Action? callback = null)
    {
        var to = CameraPose.Of(truckCameraData);
        Move(to, SecondsTo(to, moveSpeed), easeType, callback);
    }

    /// <summary>Slides the vehicle into the middle of what a panel leaves free.</summary>
    /// <param name="cover">The <see cref="Camera.Cover"/> of the panel, or zero once it has closed.</param>
    public void SlideAside(Vector2 cover, Action? arrived = null)
    {
        Engine.Tweens.Kill(Aside);
        if (Engine.Screen.IsWide && cover.X > 0 && Rig is { Camera: var eye })
            cover.X -= 2 * Engine.Screen.Width * WayIntoFreePart(eye, cover.X);
        var way = cover - (Rig?.Camera.Cover ?? cover);
        if (Rig is { Camera: var camera } && (Engine.Screen.IsWide ? way.X : way.Y) != 0)
        {
            ValueTweens
                .Run(camera, static () => 0f, part => camera.Cover = cover - way * (1 - part), 1, AsideSeconds)
                .Ease(Ease.OutCubic)
                .Named(Aside)
                .OnComplete(() => arrived?.Invoke());
            return;
        }
        Rig?.Camera.Cover = cover;
        arrived?.Invoke();
    }

    /// <summary>
    /// Returns how far a vehicle still has to move to the right, as a share of the window's width, when it has been turned so that a part of it would
    /// leave the window or lie behind the panel. It moves only as far as there is room on the other side.
    /// </summary>
    float WayIntoFreePart(Camera camera, float cover)
    {
        if (hall.CurTruck?.EdgesIn(camera) is not var (left, right))
            return 0;
        float slide = (cover - camera.Cover.X) / Engine.Screen.Width / 2,
            free = 1 - cover / Engine.Screen.Width;
        (left, right) = (left - slide, right - slide);
        float toMiddle = (free - left - right) / 2;
        return left < 0 ? Math.Clamp(toMiddle, 0, MathF.Max(0, free - right))
            : right > free ? Math.Clamp(toMiddle, -left, 0)
            : 0;
    }

    /// <summary>
    /// Comes nearer to what is worked on, and sinks a little, so that the vehicle fills the picture and little of the floor is left below.
    /// </summary>
    /// <param name="worked">The parts that are worked on. Without them the camera only turns.</param>
    public void WatchWork(Bounds? worked, Bounds vehicle)
    {
        if (Rig is not { } rig)
            return;
        var from = rig.Pose;
        rig.Pose = from.WithoutTitle();
        if (worked is { } parts)
            ComeNearer(rig, parts);
        LeaveOutFloor(rig, vehicle);
        var to = rig.Pose;
        rig.Pose = from;
        Move(to, WatchSeconds, Ease.InOutSine, null);
    }

    /// <summary>Comes a sixth nearer, to small parts up to a quarter, and to wide ones only as far as they stay in the picture.</summary>
    static void ComeNearer(CameraRig rig, Bounds parts)
    {
        const float farthest = .83f,
            nearest = .76f,
            step = .03f,
            leastHeight = 1.25f; // Below the middle of a vehicle, the floor would fill the picture.
        var from = rig.Pose;
        var place = parts.Centre with { Y = MathF.Max(parts.Centre.Y, leastHeight) };
        float now = farthest;
        for (rig.Pose = from.CloserTo(place, now); now < 1 && !HasAir(rig.Camera, parts, air: .02f); now += step)
            rig.Pose = from.CloserTo(place, MathF.Min(1, now + step));
        for (; now - step >= nearest && HasAir(rig.Camera, parts, air: .15f); now -= step)
            rig.Pose = from.CloserTo(place, now - step);
    }

    /// <param name="air">The room at each side of the parts, as a share of the picture's width.</param>
    static bool HasAir(Camera camera, Bounds parts, float air) =>
        parts.Corners.All(corner => camera.ToViewport(corner).X is var x && x > air && x < 1 - air);

    /// <summary>Looks higher until no more than a quarter of what the vehicle leaves free of the picture's height lies below it.</summary>
    static void LeaveOutFloor(CameraRig rig, Bounds vehicle)
    {
        const float share = .25f,
            step = .5f,
            mostTurn = 16;
        for (float turn = 0; turn < mostTurn; turn += step)
        {
            var nearest = vehicle.Corners.Select(rig.Camera.ToViewport).MinBy(static corner => corner.Y);
            float top = rig.Camera.ToViewport(vehicle.Centre with { Y = vehicle.Max.Y }).Y;
            if (nearest.Z < rig.Camera.Near || nearest.Y < (1 - (top - nearest.Y)) * share)
                return;
            rig.Pose = rig.Pose.LookingUp(step);
        }
    }

    float SecondsTo(CameraPose to, float speed) => MathF.Max(MinMoveSeconds, (Rig?.Pose ?? to).TravelDistanceTo(to) / speed);

    void Move(CameraPose to)
    {
        TakeCamera();
        if (Rig is { } rig)
            rig.Pose = to;
    }

    void Move(CameraPose to, float duration, Ease ease, Action? arrived)
    {
        if (duration <= 0 || Rig is not { } rig)
        {
            Move(to);
            arrived?.Invoke();
            return;
        }
        int move = TakeCamera();
        var from = rig.Pose;
        var block = UIRoot.Instance.BlockClicks(rig.Camera, keepsClick: true);
        ValueTweens
            .Run(
                rig.Camera,
                static () => 0f,
                part =>
                {
                    if (move == mLatestMove)
                        rig.Pose = from.LerpTo(to, part);
                },
                1,
                duration
            )
            .Ease(ease)
            .OnComplete(() =>
            {
                block.Release();
                arrived?.Invoke();
            });
    }

    /// <summary>Ends all moves, so that a clip can lead the camera.</summary>
    public int TakeCamera()
    {
        hall.GetTruckMainPanelScript()?.truckCameraController.StopFollowing();
        return ++mLatestMove;
    }
}
