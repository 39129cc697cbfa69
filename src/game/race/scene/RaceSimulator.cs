namespace Race;

/// <summary>Runs the race scene: it takes the player's taps, ticks both cars on one clock, and moves the race from stage to stage.</summary>
public sealed partial class RaceSimulator : Component, ICanGetModel, ICanSendEvent
{
    /// <summary>The strip is this many metres long.</summary>
    public const float FinishLineDistance = RaceClock.StripMetres;
    public const float DeltaTime = RaceClock.TickSeconds;
    const float GearBoxLockSeconds = .4f;

    /// <summary>The finish cameras take over this many metres before the line.</summary>
    public float finishLineDistance = 20;
    public RaceAudioSetting audioSetting = null!;
    public RaceTrack track = null!;

    readonly RaceClock clock = new();
    RaceSetting mRaceSetting = null!;
    RaceBotSetting mRaceBotSetting = null!;
    RaceHallManager mRaceHallManager = null!;
    RaceNode mRaceNode = null!;
    RaceCarController mPlayerCarController = null!,
        mOpponentCarController = null!;
    bool mCanClick = true;

    static readonly PerRun<Pelvane.Protocol.Racing.RaceUserData> opponentData = new(static () => new());

    /// <summary>It is null outside the race scene.</summary>
    public static RaceSimulator? Instance { get; private set; }

    /// <summary>The race hall sets the opponent's run before the scene is entered.</summary>
    public static Pelvane.Protocol.Racing.RaceUserData OpponentData
    {
        get => opponentData.Value;
        set => opponentData.Value = value;
    }

    public RaceUIManager RaceUIManager { get; private set; } = null!;

    [Runtime]
    public RaceStage Stage { get; set; }

    /// <summary>The seconds since the launch.</summary>
    public float NowTime => clock.Time;
    public bool Racing => Stage is RaceStage.Race or RaceStage.FinishLine;
    public RaceCarController PlayerCar => mPlayerCarController;
    public RaceCarController OpponentCar => mOpponentCarController;
    public RaceCameraController Cameras => mRaceNode.raceCameraController;

    bool IsClockRunning => Racing || Stage == RaceStage.End;

    protected override void OnCreate() => Instance = this;

    protected override void OnDestroy()
    {
        if (Instance == this)
            Instance = null;
        // A restart can end the scene in the middle of a lesson or of the slow motion.
        Engine.Clock.Scale = 1;
        Engine.Sound.Volume = 1;
        if (!Engine.IsQuitting)
            AudioManager.Instance.SetAudioListener(on: true);
    }

    /// <summary>The distance is in metres, and positive while the player leads.</summary>
    public float GetPlayerOpponentDistance() => mPlayerCarController.Position - mOpponentCarController.Position;

    protected override void OnUpdate()
    {
        if (Stage is RaceStage.None or RaceStage.StartScene or RaceStage.Exit)
            return;
        float dt = Engine.Clock.Step;
        if (Stage == RaceStage.Wait)
            SimulateWaitStage(dt);
        else if (Stage == RaceStage.Prepare)
            SimulatePrepareStage(dt);
        else
            SimulateRaceStage(dt);

        if (Racing && mPlayerCarController.Result.finished && !mTimeStopped)
            EndRace();
        ExplainShift();
        UpdateGauge(dt);
        if (Stage == RaceStage.FinishLine)
            UpdateSlowMotion();
        else if (Stage == RaceStage.Race)
            CheckFinishCameras();
    }

    void SimulateWaitStage(float dt)
    {
        mPlayerCarController.SimulateWaitStage(dt);
        HintAtThrottleWhenIdle(dt);
    }

    void SimulatePrepareStage(float dt)
    {
        mPlayerCarController.SimulatePrepareStage(dt, hasFuel: RaceUIManager.throttlePressedListener.Pressed);
        if (mRaceHallManager.IsGuiding)
            CountDownWhenRevsAreRight(dt);
        HintAtThrottleWhenIdle(dt);
    }

    void SimulateRaceStage(float dt)
    {
        bool mayTeach = !mCanNotStopTime && Stage == RaceStage.Race && mRaceHallManager.IsGuiding && !Guide.IsGuiding;
        if (!mayTeach)
        {
            AdvanceCars(dt);
            return;
        }
        // Tick by tick, so that a lesson stops the needle in the green however long the frame was.
        do
        {
            float step = Math.Min(dt, DeltaTime);
            dt -= step;
            AdvanceCars(step);
            mPlayerCarController.CheckGuide();
        } while (dt > 0 && !mTimeStopped);
    }

    void AdvanceCars(float dt)
    {
        var ticks = clock.Advance(dt);
        mPlayerCarController.SimulateRaceStage(DeltaTime, ticks.StartTime, ticks.Count, ticks.Remainder, RevolutionState.Perfect);
        mOpponentCarController.SimulateRaceStage(DeltaTime, ticks.StartTime, ticks.Count, ticks.Remainder, RevolutionState.Perfect);
    }

    void UpdateGauge(float dt)
    {
        var car = mPlayerCarController;
        car.UpdateEngineRpmForShow(Stage, dt);
        RaceUIManager.meterHud.SetGear(car.CurrentGear);
        RaceUIManager.meterHud.SetNeedle(car.GetEngineRpmForShow(Stage));
        if (!IsClockRunning)
            return;
        if (!car.PrepareHold)
            RaceUIManager.gearBox.SetActive(true);
        RaceUIManager.playerProgressBar.Set(car.Position / FinishLineDistance);
        RaceUIManager.opponentProgressBar.Set(mOpponentCarController.Position / FinishLineDistance);
    }

    public void OnClickThrottle()
    {
        if (Stage == RaceStage.Wait)
            StartPrepare();
        else if (Stage == RaceStage.Prepare)
            mPrepareNoOperationTime = 0;
    }

    public void StartPrepare()
    {
        Stage = RaceStage.Prepare;
        RaceUIManager.revsHint.SetActive(mRaceHallManager.IsGuiding);
        if (mRaceHallManager.IsGuiding)
            CloseGuide();
        else
            Cameras.CountDown();
        TrackBurnoutStart();
    }

    /// <summary>Launches both cars. The countdown calls it when the lights turn green.</summary>
    public void StartRace()
    {
        Stage = RaceStage.Race;
        // Whoever has driven this match to the end already does not lose it by leaving it now.
        if (!UnsentRace.Exists)
            RaceTries.Starts++;
        mPlayerCarController.StartRace();
        mOpponentCarController.StartRace();
        RaceUIManager.meterHud.UpdateZone(gear: 0, playAnimation: false, lastGear: false);
        RaceUIManager.meterHud.SetNumberType(MeterHud.SpeedNumbers);
        RaceUIManager.throttle.SetActive(false);
        Cameras.StartRace();
    }

    public void OnClickGearBox()
    {
        if (!mCanClick)
            return;
        mCanClick = false;
        Engine.Tweens.Call(GearBoxLockSeconds, () => mCanClick = true, this, unscaled: true);
        if (!IsClockRunning || mPlayerCarController.transmissionType != TransmissionType.Manual)
            return;
        if (mRaceHallManager.IsGuiding && !AcceptTutorialShift())
            return;
        mPlayerCarController.SetShiftUpTiming(NowTime);
    }

    /// <summary>With sounds off, there is only the music, which needs not make way for any.</summary>
    static void SetListenerVolume(float volume)
    {
        if (AudioKit.Settings.IsSoundOn.Value)
            Engine.Sound.Volume = volume;
    }
}
