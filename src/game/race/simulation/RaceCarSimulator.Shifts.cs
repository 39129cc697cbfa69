namespace Race;

// The rules that decide when a car shifts, and the shift itself.
public sealed partial class RaceCarSimulator
{
    /// <summary>Records a tap. The car shifts in the first tick that starts at or after it.</summary>
    public void SetShiftUpTiming(float time)
    {
        if (Result.shiftTiming.Count < LastGear)
            Result.shiftTiming.Add(RaceFunc.FloatToInt(time));
    }

    public void ManualShift(int gear, float time)
    {
        if (gear < Result.shiftTiming.Count && time >= RaceFunc.IntToFloat(Result.shiftTiming[gear]))
            ShiftAndNotify(time);
    }

    public void AutoShiftByTime(int gear, float time)
    {
        if (gear < LastGear && mUserData != null && gear < mUserData.shiftTime.Count && time >= mUserData.shiftTime[gear])
            ShiftAndNotify(time);
    }

    public void AutoShiftByTorque(int gear, float engineRpm, RevolutionState revolutionState, float shiftUpTime)
    {
        float zoneStart = mRevolutionManager.GetRevolutionRange(gear).BotZone(revolutionState).Start;
        if (gear < LastGear && engineRpm >= zoneStart * GetBotAutoShiftUpRatio(gear))
            ShiftAndNotify(shiftUpTime);
    }

    /// <summary>Shifts in the last tick before the rpm would leave the zone.</summary>
    public void AutoShiftByTorqueLate(int gear, float nextTickEngineRpm, RevolutionState revolutionState, float shiftUpTime)
    {
        if (gear < LastGear && nextTickEngineRpm > mRevolutionManager.GetRevolutionRange(gear).BotZone(revolutionState).End)
            ShiftAndNotify(shiftUpTime);
    }

    /// <summary>A car without a bot profile shifts at the start of the zone.</summary>
    public float GetBotAutoShiftUpRatio(int gear) => mBotSetting?.perfectRatio.ForGear(gear) ?? 1;

    void ShiftAndNotify(float time)
    {
        var state = ShiftUp(time);
        mOnPlayerShiftUp?.Invoke(state);
    }

    /// <returns>The judgement of the shift.</returns>
    public RevolutionState ShiftUp(float shiftTime)
    {
        var state = mRevolutionManager.GetRevolutionState(mCurrentGear, mEngineRpm);
        float zoneRatio = mRevolutionManager.GetZoneRatio(state, mCurrentGear, mEngineRpm);
        mBoostRatio = mCarSetting.torqueSetting.GetShiftUpRatio(state, zoneRatio);
        mBoost = mBoostRatio > 1;
        mCurrentGear++;
        mShiftUpStopTick = ShiftUpStopTickTotalCount;
        Result.shiftStates.Add((int)state);
        if (mLog)
            Log.Info(
                $"{mRacerName} shifts at {shiftTime} s, {mSpeed} m/s, {mEngineRpm} rpm: {state}, zone ratio {zoneRatio}, boost {mBoostRatio}"
            );
        return state;
    }

    /// <summary>Says whether the rpm has reached the point at which the tutorial race teaches this gear's shift.</summary>
    public bool CheckGuide()
    {
        if (ReachedLastGear || mSpeed == 0)
            return false;
        var range = mRevolutionManager.GetRevolutionRange(mCurrentGear);
        // The second lesson shows the hidden zone.
        float threshold = mCurrentGear == 1 ? range.hidePerfectStart : range.perfectStart + (range.perfectEnd - range.perfectStart) * 0.5f;
        if (mEngineRpm < threshold)
            return false;
        PrepareHold = false; // After a launch with too many revs it would last until the green is over.
        return true;
    }
}
