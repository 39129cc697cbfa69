namespace Race;

/// <summary>
/// The deterministic model of one car in one race. Opponents are simulated again from their records, so every machine must get the
/// same numbers: keep all arithmetic in 32-bit floats, in this order, and without fused multiply-add.
/// </summary>
public sealed partial class RaceCarSimulator
{
    /// <summary>A shift holds the speed for this many ticks.</summary>
    public const int ShiftUpStopTickTotalCount = 10;
    public const float KmhPerMetrePerSecond = 3.6f;
    internal const int MaxOfflineTicks = 2000;

    readonly RevolutionManager mRevolutionManager = new();
    float mEndDistance,
        mDistance,
        mSpeed,
        mEngineRpm;
    int mCurrentGear;
    float mPrepareRpm;
    float mBoostRatio = 1;

    /// <summary>The last shift earned a ratio above 1.</summary>
    bool mBoost;
    CarSetting mCarSetting = null!;
    RaceBotShiftUpSetting? mBotSetting;
    TransmissionType mTransmissionType;
    AutoShiftType mAutoShiftType;
    RaceUserData? mUserData;
    int mShiftUpStopTick;
    Action<RevolutionState>? mOnPlayerShiftUp;
    Action? mOnFinish;
    bool mLog;
    string mRacerName = "";

    public RaceResult Result { get; set; } = new();

    /// <summary>The gauge stays at the launch rpm until the modelled rpm has caught up with it.</summary>
    public bool PrepareHold { get; set; }
    public float EngineRpm => mEngineRpm;

    /// <summary>The first gear is 0.</summary>
    public int CurrentGear => mCurrentGear;

    /// <summary>The speed is in m/s.</summary>
    public float Speed => mSpeed;

    /// <summary>The last tick's acceleration, in m/s². It is only for show.</summary>
    public float Acceleration { get; private set; }
    public int ShiftUpStopTick => mShiftUpStopTick;
    public RevolutionManager RevolutionManager => mRevolutionManager;
    public bool ReachedLastGear => mCurrentGear >= LastGear;

    int LastGear => mCarSetting.maxSpeeds.Length - 1;

    public void Init(RaceCarSimulatorInitParam initParam)
    {
        mEndDistance = initParam.endDistance;
        mCarSetting = initParam.carSetting;
        mTransmissionType = initParam.transmissionType;
        mAutoShiftType = initParam.autoShiftType;
        mUserData = initParam.raceUserData;
        mBotSetting = initParam.botSetting;
        mOnPlayerShiftUp = initParam.onPlayerShiftUp;
        mOnFinish = initParam.onFinish;
        mLog = initParam.log;
        mRacerName = initParam.racerName;
        mRevolutionManager.Init(mCarSetting);
    }

    public void SimulateWaitStage(float dt) => mEngineRpm = mCarSetting.minEngineRpm;

    /// <summary>Revs the engine at the start line for one frame.</summary>
    public void SimulatePrepareStage(float dt, bool hasFuel)
    {
        float rate = hasFuel ? 1 / mCarSetting.prepareRpmUpTime : -1 / mCarSetting.prepareRpmDownTime;
        mEngineRpm = ClampRpm(mEngineRpm + mCarSetting.maxEngineRpm * dt * rate);
    }

    /// <returns>The judgement of the launch.</returns>
    public RevolutionState StartRace(RevolutionState autoShiftByTorqueState, bool lateAutoShiftByTorque)
    {
        float rpm = ClampRpm(LaunchRpm(autoShiftByTorqueState, lateAutoShiftByTorque));
        var state = mRevolutionManager.GetRevolutionState(RevolutionManager.LaunchGear, rpm);
        float zoneRatio = mRevolutionManager.GetZoneRatio(state, RevolutionManager.LaunchGear, rpm);
        mEngineRpm = rpm;
        mPrepareRpm = rpm;
        mBoostRatio = mCarSetting.torqueSetting.GetPrepareRatio(state, zoneRatio);
        PrepareHold = true;
        Result.prepareRpm = rpm;
        Result.shiftStates.Add((int)state);
        if (mLog)
            Log.Info($"{mRacerName} launches at {rpm} rpm: {state}, zone ratio {zoneRatio}, boost {mBoostRatio}");
        return state;
    }

    float LaunchRpm(RevolutionState aim, bool isLate)
    {
        if (mBotSetting == null)
            return mUserData?.prepareRpm ?? mEngineRpm;
        var (start, end) = mRevolutionManager.GetRevolutionRange(RevolutionManager.LaunchGear).BotZone(aim);
        return isLate ? end : mBotSetting.prepareRatio * start;
    }

    float ClampRpm(float rpm) => MathF.Max(MathF.Min(rpm, mCarSetting.maxEngineRpm), mCarSetting.minEngineRpm);

    /// <summary>Runs the ticks of one frame.</summary>
    /// <returns>The distance at which the car is drawn.</returns>
    public float SimulateRaceStage(
        float dt,
        float startTime,
        int fixedUpdateCount,
        float smallDeltaTime,
        RevolutionState autoShiftByTorqueState
    )
    {
        float time = startTime;
        for (int tick = 0; tick < fixedUpdateCount; tick++)
        {
            RaceStageFixedUpdate(dt, time, autoShiftByTorqueState, lateAutoShiftByTorque: false, allHidePerfectModify: true);
            time += dt;
        }
        return RaceStageLastUpdate(smallDeltaTime, time);
    }

    /// <returns>The result, which is unfinished when the car needs more than 2000 ticks.</returns>
    public RaceResult SimulateRaceUntilFinish(float dt, RevolutionState autoShiftByTorqueState, bool lateAutoShiftByTorque)
    {
        float time = 0;
        for (int tick = 0; tick < MaxOfflineTicks && !Result.finished; tick++)
        {
            RaceStageFixedUpdate(dt, time, autoShiftByTorqueState, lateAutoShiftByTorque, allHidePerfectModify: false);
            time += dt;
        }
        return Result;
    }

    /// <summary>Runs the tick that starts at <paramref name="time"/>.</summary>
    public void RaceStageFixedUpdate(
        float dt,
        float time,
        RevolutionState autoShiftByTorqueState,
        bool lateAutoShiftByTorque,
        bool allHidePerfectModify
    )
    {
        if (dt == 0)
            return;
        bool shiftsByTorque = mTransmissionType == TransmissionType.Automatic && mAutoShiftType == AutoShiftType.Torque;
        if (mTransmissionType == TransmissionType.Manual)
            ManualShift(mCurrentGear, time);
        else if (!shiftsByTorque)
            AutoShiftByTime(mCurrentGear, time);
        else if (lateAutoShiftByTorque)
            AutoShiftByTorqueLate(mCurrentGear, GetNextTickEngineRpm(dt), autoShiftByTorqueState, time);

        float startSpeed = mSpeed;
        mSpeed = SpeedAfter(dt);
        Acceleration = (mSpeed - startSpeed) / dt;
        if (mShiftUpStopTick > 0)
            mShiftUpStopTick--;
        mEngineRpm = RpmAt(mSpeed);
        if (mEngineRpm >= mPrepareRpm)
            PrepareHold = false;

        float metres = (startSpeed + mSpeed) * 0.5f * dt;
        if (mBotSetting is { speedRatio.Length: > 0 })
            metres *= mBotSetting.speedRatio.ForGear(mCurrentGear);
        mDistance += metres;
        Check(Result, time, dt, startSpeed, mSpeed, mDistance, allHidePerfectModify);

        if (shiftsByTorque && !lateAutoShiftByTorque)
            AutoShiftByTorque(mCurrentGear, mEngineRpm, autoShiftByTorqueState, time);
    }

    /// <summary>Extrapolates the distance over a part of a tick, and changes nothing.</summary>
    public float RaceStageLastUpdate(float dt, float time) => dt <= 0 ? mDistance : mDistance + (mSpeed + SpeedAfter(dt)) * 0.5f * dt;

    public float GetNextTickEngineRpm(float dt) => RpmAt(SpeedAfter(dt));

    /// <summary>The engine settles at this rpm in the current gear.</summary>
    public float GetTargetRpm() => RpmAt(mSpeed);

    /// <summary>The last shift holds the speed for this many more seconds.</summary>
    public float GetShiftUpStopTime() => RaceClock.TickSeconds * mShiftUpStopTick;

    float RpmAt(float speed) => mCarSetting.maxEngineRpm * speed / mCarSetting.maxSpeeds[mCurrentGear];

    float SpeedAfter(float dt)
    {
        float topSpeed = mCarSetting.maxSpeeds[mCurrentGear];
        if (mShiftUpStopTick > 0 || mSpeed >= topSpeed)
            return MathF.Min(mSpeed, topSpeed);
        // A boosted gear pulls like the lowest gear that has not reached its top speed.
        int gear = mBoost ? LowestGearAbove(mSpeed) : mCurrentGear;
        float acceleration = mCarSetting.maxSpeeds[gear] / mCarSetting.engineRpmUpTimes[gear];
        return MathF.Min(mSpeed + mBoostRatio * (acceleration * dt), topSpeed);
    }

    int LowestGearAbove(float speed)
    {
        for (int gear = 0; gear <= LastGear; gear++)
            if (speed < mCarSetting.maxSpeeds[gear])
                return gear;
        return 0;
    }
}
