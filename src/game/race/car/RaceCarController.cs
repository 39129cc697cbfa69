/*
 * Runs one car's simulator and carries its output into the scene: the simulated distance becomes
 * the transform's z, the wheels turn by the way moved, and launches and shifts set off sounds,
 * effects and, for the player, the HUD. Init must come first, with IsPlayer, transmissionType and
 * autoShiftType already set, because it hands them to the simulator. The Simulate methods then
 * advance the car stage by stage, and StartRace launches it. The needle has a path of its own:
 * UpdateEngineRpmForShow moves a tremble, and GetEngineRpmForShow reads it.
 */
namespace Race;

/// <summary>Connects one car's simulation to the scene: it places the car, and answers the launch and the shifts with sound and effects.</summary>
public sealed class RaceCarController : Component
{
    const float BannerSeconds = 2.5f;

    public RaceCar raceCar = null!;
    public TransmissionType transmissionType;
    public AutoShiftType autoShiftType;
    public RaceCarAudio audioPlayer = null!;

    readonly RaceCarSimulator mRaceCarSimulator = new();
    /// <summary>
    /// Init centres the first two on idle and on the limiter. The third gets its centre in
    /// StartRace, since the launch rpm is not known earlier.
    /// </summary>
    readonly ShakeNumber mMinShakeRpm = new(),
        mMaxShakeRpm = new(),
        mPrepareHoldShakeRpm = new();
    CarSetting mCarSetting = null!;
    RaceSimulator mRaceSimulator = null!;

    /// <summary>The needle shows this rpm while a shift holds the speed.</summary>
    float mShiftUpRpm;

    [Runtime]
    public bool IsPlayer { get; set; }
    public float EngineRpm => mRaceCarSimulator.EngineRpm;
    public float MaxEngineRpm => mCarSetting.maxEngineRpm;
    public int CurrentGear => mRaceCarSimulator.CurrentGear;
    public float Speed => mRaceCarSimulator.Speed;
    public float SpeedKmh => Speed * RaceCarSimulator.KmhPerMetrePerSecond;
    public float Acceleration => mRaceCarSimulator.Acceleration;
    public bool PrepareHold => mRaceCarSimulator.PrepareHold;
    public bool ReachedLastGear => mRaceCarSimulator.ReachedLastGear;
    public RaceResult Result => mRaceCarSimulator.Result;
    public RevolutionManager RevolutionManager => mRaceCarSimulator.RevolutionManager;

    /// <summary>The car's front has come this many metres along the strip.</summary>
    public float Position => raceCar.head.Position.Z;

    /// <summary>It is <see cref="RaceStage.None"/> until <see cref="Init"/> has run.</summary>
    public RaceStage Stage => mRaceSimulator?.Stage ?? RaceStage.None;

    /// <summary>Whether the driver holds the throttle at the start line. The opponent does so all through the countdown.</summary>
    public bool IsRevving =>
        Stage == RaceStage.Prepare
        && (IsPlayer ? mRaceSimulator.RaceUIManager.throttlePressedListener.Pressed : mRaceSimulator.Cameras.CountdownStarted);

    public void Init(
        RaceSimulator raceSimulator,
        CarSetting carSetting,
        RaceAudioSetting audioSetting,
        float endDistance,
        RaceUserData? raceUserData,
        RaceBotShiftUpSetting? botSetting
    )
    {
        mCarSetting = carSetting;
        mRaceSimulator = raceSimulator;
        // The shift callback is set for the player's car alone, and it reads EngineRpm and
        // CurrentGear when the simulator calls it, not here.
        mRaceCarSimulator.Init(
            new()
            {
                endDistance = endDistance,
                carSetting = carSetting,
                transmissionType = transmissionType,
                autoShiftType = autoShiftType,
                raceUserData = raceUserData,
                botSetting = botSetting,
                onPlayerShiftUp = IsPlayer ? state => OnPlayerShiftUp(state, EngineRpm, CurrentGear) : null,
                onFinish = audioPlayer.PlayEndingSound,
                log = true,
                racerName = IsPlayer ? "Player" : "Opponent",
            }
        );
        // This measures HeadOffset, which UpdateTruckPosition subtracts, so it has to run before
        // the car is placed.
        raceCar.Init();
        audioPlayer.Init(raceSimulator, this, audioSetting);
        ShakeAround(mMinShakeRpm, carSetting.minEngineRpm);
        ShakeAround(mMaxShakeRpm, carSetting.maxEngineRpm);
    }

    /// <summary>
    /// Range and speed are fractions of the highest rpm, not of the centre. With a maximum of 8000
    /// and a shakeRange of .01, a centre of 1000 swings between 920 and 1080. It reads mCarSetting,
    /// so Init assigns that first.
    /// </summary>
    void ShakeAround(ShakeNumber shake, float rpm) =>
        shake.Init(rpm, MaxEngineRpm * mCarSetting.shakeRange, MaxEngineRpm * mCarSetting.shakeSpeed);

    public void SimulateWaitStage(float dt) => mRaceCarSimulator.SimulateWaitStage(dt);

    public void SimulatePrepareStage(float dt, bool hasFuel) => mRaceCarSimulator.SimulatePrepareStage(dt, hasFuel);

    public void SetShiftUpTiming(float time) => mRaceCarSimulator.SetShiftUpTiming(time);

    /// <summary>Starts the tutorial's shift lesson when the rpm has reached its point.</summary>
    public void CheckGuide()
    {
        if (mRaceCarSimulator.CheckGuide())
            mRaceSimulator.StartShiftUpGuide();
    }

    public void StartRace()
    {
        var state = mRaceCarSimulator.StartRace(RevolutionState.Perfect, lateAutoShiftByTorque: false);
        // The centre is the rpm read after the simulator's launch. ShakeFor picks this tremble
        // while PrepareHold is set.
        ShakeAround(mPrepareHoldShakeRpm, EngineRpm);
        PlayShiftSound(state);
        raceCar.StartRace();
        if (!IsPlayer)
            return;
        // The template's name is built from the enum member, so Good looks up "PrepareGood".
        // Renaming a state changes which template is asked for.
        RaceTemplates.Create($"Prepare{state}", mRaceSimulator.RaceUIManager.matchWidthCanvas.Transform).DestroyAfter(BannerSeconds);
        // "Too early" and "too late" speak of changing gear. At the start, the banner says that there was too little or too much gas.
        if (state is RevolutionState.TooEarly or RevolutionState.TooLate)
            mRaceSimulator.RaceUIManager.meterHud.ShowShiftUpTimingAnimation(state);
        else
            ShowJudgement(state);
        mRaceSimulator.TrackLaunch(state, EngineRpm);
    }

    public void SimulateRaceStage(
        float dt,
        float startTime,
        int fixedUpdateCount,
        float smallDeltaTime,
        RevolutionState autoShiftByTorqueState
    )
    {
        // The wheels are turned by the difference in z around the step, so they match the distance
        // that the truck visibly covers.
        float zBefore = Transform.Position.Z;
        int gearBefore = CurrentGear;
        UpdateTruckPosition(mRaceCarSimulator.SimulateRaceStage(dt, startTime, fixedUpdateCount, smallDeltaTime, autoShiftByTorqueState));
        raceCar.truck.raceComponent.RotateWheel(Transform.Position.Z - zBefore);
        // Comparing the gear before and after the step catches the shifts of either car. The
        // judgement and the shift sound come through the player's callback instead.
        if (CurrentGear != gearBefore)
            raceCar.raceParticle.ShiftUp();
    }

    /// <summary>
    /// The distance is meant for the car's front, while the transform is its origin. With a
    /// HeadOffset of 3, a distance of 0 puts the origin at -3 and the front on 0. The wheels do not
    /// turn here.
    /// </summary>
    public void UpdateTruckPosition(float distance) => Transform.Position = Transform.Position with { Z = distance - raceCar.HeadOffset };

    public void OnPlayerShiftUp(RevolutionState state, float engineRpm, int gear)
    {
        ShowJudgement(state);
        PlayShiftSound(state);
        // The tween takes its start from this field, so it must be set first. A shift at 7000 rpm
        // with a target of 5000 lets the needle glide between the two during the shift's stop
        // time.
        mShiftUpRpm = engineRpm;
        ValueTweens
            .Run(
                this,
                () => mShiftUpRpm,
                rpm => mShiftUpRpm = rpm,
                mRaceCarSimulator.GetTargetRpm(),
                mRaceCarSimulator.GetShiftUpStopTime()
            )
            .Unscaled();
        mRaceSimulator.Cameras.OnPlayerShiftUp();
        mRaceSimulator.RaceUIManager.meterHud.UpdateZone(gear, playAnimation: true, ReachedLastGear);
        if (ReachedLastGear)
            RaceUIManager.Dismiss(mRaceSimulator.RaceUIManager.gearBox);
        mRaceSimulator.TrackShift(state, engineRpm, gear);
    }

    void ShowJudgement(RevolutionState state)
    {
        mRaceSimulator.RaceUIManager.meterHud.ShowShiftUpTimingText(state);
        mRaceSimulator.RaceUIManager.meterHud.ShowShiftUpTimingAnimation(state);
    }

    void PlayShiftSound(RevolutionState state)
    {
        string sound = state switch
        {
            RevolutionState.HidePerfect => AudioRes.RACE_SHIFT_UP_Hide_PERFECT,
            RevolutionState.Perfect => AudioRes.RACE_SHIFT_UP_PERFECT,
            _ => AudioRes.RACE_SHIFT_UP,
        };
        // StartRace comes here for both cars, so the driver's volume keeps the opponent's launch
        // at its own level. DuckAfter then lowers this car's engine unless the state was perfect.
        AudioKit.PlaySound(sound, AssetBundleRes.RaceAb, volume: audioPlayer.DriverVolume);
        audioPlayer.DuckAfter(state);
    }

    /// <summary>
    /// Only this call moves a tremble; reading the value does not. Pass the same stage to
    /// GetEngineRpmForShow, or it may read a tremble that stands still.
    /// </summary>
    public void UpdateEngineRpmForShow(RaceStage raceStage, float dt) => ShakeFor(raceStage)?.Shake(dt);

    /// <summary>
    /// A tremble comes first, then the gliding rpm while a shift's stop ticks remain, and otherwise
    /// the simulated rpm.
    /// </summary>
    public float GetEngineRpmForShow(RaceStage raceStage) =>
        ShakeFor(raceStage)?.Value ?? (mRaceCarSimulator.ShiftUpStopTick > 0 ? mShiftUpRpm : EngineRpm);

    /// <summary>The needle trembles whenever the rpm stands still: at idle, at the limiter, and after the launch.</summary>
    ShakeNumber? ShakeFor(RaceStage stage)
    {
        if (stage is < RaceStage.Wait or > RaceStage.End)
            return null;
        if (stage == RaceStage.Wait)
            return mMinShakeRpm;
        // This is tested before idle and limiter, so a launch held at the limiter still trembles
        // around its own rpm.
        if (PrepareHold)
            return mPrepareHoldShakeRpm;
        if (EngineRpm <= mCarSetting.minEngineRpm)
            return mMinShakeRpm;
        // Null means that the rpm is moving freely and needs no tremble. With idle at 1000 and a
        // maximum of 8000, 5000 gives null and 8000 gives the limiter's tremble.
        return EngineRpm >= MaxEngineRpm ? mMaxShakeRpm : null;
    }
}
