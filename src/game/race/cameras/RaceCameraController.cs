namespace Race;

/// <summary>Directs the race: the start scene, the countdown, the choice between the virtual cameras and the finish effects.</summary>
public sealed partial class RaceCameraController : Component
{
    const int StartScenePriority = 121,
        LivePriority = 100,
        IdlePriority = 10;

    /// <summary>The camera stays at the start line for this long after the launch.</summary>
    const float StartCameraSeconds = 1.5f;

    /// <summary>The racing camera trembles by this many degrees for each m/s.</summary>
    const float ShakePerSpeed = .003f;

    /// <summary>The racing camera's view widens by this many degrees for each m/s.</summary>
    const float ViewPerSpeed = .22f;

    public CameraBrain brain = null!;

    /// <summary>The cameras of the start line, of the race, of the finish, and of a photo finish.</summary>
    public VirtualCamera racingCamera = null!,
        racingCamera2 = null!,
        racingCamera3 = null!,
        finishLineCloseCamera = null!;

    /// <summary>This transform travels along the strip with the player's car, and carries the cameras that follow it.</summary>
    public Transform carriage = null!;

    /// <summary>A gap of this many metres, ahead or behind, takes the racing camera to an end of its path.</summary>
    public float softZone = 5;

    /// <summary>The racing camera's path, which every shift pushes by <see cref="shiftUpCameraPosition"/> and scales.</summary>
    public Transform path = null!;
    public float shiftUpEndRatio = .85f,
        shiftUpCameraPathScale = .95f;
    public Vector3 shiftUpCameraPosition;

    /// <summary>The seconds of a shift's push, of its settling, and of its way back.</summary>
    public float shiftUpCameraTime = .3f,
        shiftUpCameraEndTime = .1f,
        shiftUpCameraRecoverTime = 3;
    public Ease shiftUpEase = Ease.Linear;
    public ClipPlayer finishLineAnimation = null!;
    public Camera raceCamera = null!;

    Vector3 mPathOriginalPosition,
        pathOriginalScale;
    RaceCar mPlayerCar = null!,
        mOpponentCar = null!;
    float shadowDistanceBefore;

    /// <summary>It is null outside the race scene.</summary>
    public static RaceCameraController? Instance { get; private set; }

    static RaceSimulator Simulator => RaceSimulator.Instance!;

    protected override void OnCreate()
    {
        Instance = this;
        mPathOriginalPosition = path.LocalPosition;
        pathOriginalScale = path.LocalScale;
        shadowDistanceBefore = Engine.Quality.ShadowDistance;
    }

    protected override void OnDestroy()
    {
        if (Instance == this)
            Instance = null;
        Engine.Quality.ShadowDistance = shadowDistanceBefore;
        Engine.Input.Pressed -= SkipOnTouch;
        StopReadySound();
    }

    public void Init(RaceCar playerCar, RaceCar opponentCar)
    {
        mPlayerCar = playerCar;
        mOpponentCar = opponentCar;
        racingCamera2.Object.Get<GroupComposer>()!.Members = [playerCar.Transform, opponentCar.Transform];
    }

    protected override void OnAnimate()
    {
        if (mPlayerCar.IsAlive())
            carriage.LocalPosition = new(0, 0, mPlayerCar.Transform.Position.Z);
    }

    public void StartRace() => StartRoutine(FollowGap());

    IEnumerator FollowGap()
    {
        yield return Wait.Seconds(StartCameraSeconds);
        racingCamera.Priority = IdlePriority;
        racingCamera2.Priority = LivePriority;
        var dolly = racingCamera2.Object.Get<TrackedDolly>()!;
        var composer = racingCamera2.Object.Get<GroupComposer>()!;
        float narrowest = composer.MinimumFieldOfView,
            widest = composer.MaximumFieldOfView;
        while (racingCamera2.Priority == LivePriority)
        {
            float share = DollyShare(mPlayerCar.Transform.Position.Z - mOpponentCar.Transform.Position.Z);
            dolly.Position = dolly.Units == PathUnits.Normalized ? share : share * dolly.Path.MaxPosition;
            float speed = Simulator.PlayerCar.Speed;
            racingCamera2.Shake = ShakePerSpeed * speed;
            composer.MinimumFieldOfView = narrowest + ViewPerSpeed * speed;
            composer.MaximumFieldOfView = widest + ViewPerSpeed * speed;
            yield return null;
        }
    }

    /// <returns>0 when the player leads by the soft zone or more, and 1 when they trail by as much.</returns>
    public float DollyShare(float gap) => 1 - (softZone + Math.Clamp(gap, -softZone, softZone)) / (2 * softZone);

    /// <summary>Pushes the camera's path. Shifts in quick succession add up, to at most three pushes.</summary>
    public void OnPlayerShiftUp()
    {
        Engine.Tweens.Kill(path);
        Vector3 from = path.LocalPosition,
            limit = mPathOriginalPosition + 3 * shiftUpCameraPosition,
            low = Vector3.Min(mPathOriginalPosition, limit),
            high = Vector3.Max(mPathOriginalPosition, limit),
            target = Vector3.Clamp(from + shiftUpCameraPosition, low, high);
        // The scale counts from the resting one, since interrupted moves would otherwise shrink the path for good.
        var pushedScale = pathOriginalScale * shiftUpCameraPathScale;
        float kept = Math.Clamp(shiftUpEndRatio, 0, 1);

        var moves = Engine.Tweens.Sequence(path);
        Add(target, pushedScale, shiftUpCameraTime);
        Add(Vector3.Lerp(from, target, kept), Vector3.Lerp(pathOriginalScale, pushedScale, kept), shiftUpCameraEndTime);
        Add(mPathOriginalPosition, pathOriginalScale, shiftUpCameraRecoverTime);

        void Add(Vector3 position, Vector3 scale, float seconds) =>
            moves.Append(path.LocalMoveTo(position, seconds).Ease(shiftUpEase)).Join(path.ScaleTo(scale, seconds).Ease(shiftUpEase));
    }

    public void ShowFinishLineCamera()
    {
        racingCamera2.Priority = IdlePriority;
        racingCamera3.Priority = LivePriority;
        finishLineAnimation.Play();
    }

    public void ShowFinishLineSlowMotionCamera()
    {
        racingCamera2.Priority = IdlePriority;
        racingCamera3.Priority = IdlePriority;
        finishLineCloseCamera.Priority = LivePriority;
        AimCloseCameraAt(mPlayerCar);
        StartRoutine(SettleCloseCamera());
    }

    /// <summary>The camera follows that car's front along the centre line, so that both lanes stay in the picture.</summary>
    public void AimCloseCameraAt(RaceCar car)
    {
        finishLineCloseCamera.LookAt = car.head;
        finishLineCloseCamera.AimOffset = finishLineCloseCamera.AimOffset with { X = -car.head.Position.X };
    }

    /// <summary>Lets the cars drive out of the picture, and brings the camera to rest behind the line.</summary>
    IEnumerator SettleCloseCamera()
    {
        const float settleMetres = 2,
            settleSeconds = 1;
        float LetGoAt() => RaceSimulator.FinishLineDistance + (finishLineCloseCamera.LookAt == mPlayerCar.head ? 2 : 7);
        yield return Wait.For(() => finishLineCloseCamera.LookAt!.Position.Z >= LetGoAt());
        // The head itself must stay on its car, whose position it tells.
        var standIn = new SceneObject("CloseCameraTarget", Transform).Transform;
        standIn.Position = finishLineCloseCamera.LookAt!.Position with { Z = LetGoAt() };
        standIn.MoveZTo(LetGoAt() + settleMetres, settleSeconds);
        finishLineCloseCamera.LookAt = standIn;
        yield return Wait.Seconds(settleSeconds);
        // The road is empty by now, so the picture goes on with the player's truck.
        finishLineCloseCamera.Priority = IdlePriority;
        ShowFinishLineCamera();
    }
}
