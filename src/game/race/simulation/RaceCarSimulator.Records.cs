using System.Runtime.InteropServices;

namespace Race;

// The figures that a run leaves.
public sealed partial class RaceCarSimulator
{
    const float Speed60Kmh = 16.666668f,
        Speed100Kmh = 27.777779f;

    /// <summary>
    /// Records what the car has passed in a tick. The times count from the tick's start and not from its end, which makes them all a
    /// little off; stored runs and the leaderboard rely on that.
    /// </summary>
    internal void Check(
        RaceResult result,
        float time,
        float dt,
        float startSpeed,
        float endSpeed,
        float distance,
        bool allHidePerfectModify
    )
    {
        if (result.finished)
            return;
        var record = result.record;
        float acceleration = (endSpeed - startSpeed) / dt;
        if (endSpeed >= Speed60Kmh && !result.time66KmhRecord)
        {
            result.time66KmhRecord = true;
            time -= (Speed60Kmh - endSpeed) / acceleration;
            record.time60Kmh = time;
        }
        if (endSpeed >= Speed100Kmh && !result.time100KmhRecord)
        {
            result.time100KmhRecord = true;
            time -= (Speed100Kmh - endSpeed) / acceleration;
            record.time100Kmh = time;
        }
        if (distance < mEndDistance)
            return;

        result.finished = true;
        record.trapSpeed = endSpeed * KmhPerMetrePerSecond;
        record.time = time + (distance - mEndDistance) / ((startSpeed + endSpeed) * -0.5f);
        if (allHidePerfectModify && IsFlawless(result))
        {
            record.time = RaceFunc.IntToFloat(mCarSetting.torqueSetting.allHidePerfectScore);
            record.time60Kmh = MathF.Min(record.time60Kmh, record.time);
            record.time100Kmh = MathF.Min(record.time100Kmh, record.time);
        }
        if (mLog)
            Log.Info($"{mRacerName} finishes after {record.time} s at {record.trapSpeed} km/h");
        mOnFinish?.Invoke();
    }

    /// <summary>Whether the launch and the shift into every gear were made, each in its hidden zone.</summary>
    bool IsFlawless(RaceResult result) =>
        result.shiftStates.Count > LastGear
        && !CollectionsMarshal.AsSpan(result.shiftStates).ContainsAnyExcept((int)RevolutionState.HidePerfect);
}
