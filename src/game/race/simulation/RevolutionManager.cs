namespace Race;

/// <summary>Judges an rpm by the zones of a gear.</summary>
public sealed class RevolutionManager
{
    /// <summary>This gear number stands for the launch.</summary>
    public const int LaunchGear = -1;

    RevolutionRangeSetting mRevolutionRangeSetting = null!;

    public int MaxRpm => mRevolutionRangeSetting.maxRv;

    public void Init(CarSetting carSetting)
    {
        mRevolutionRangeSetting = carSetting.revolutionRangeSetting;
        foreach (var range in mRevolutionRangeSetting.ranges)
            range.tooLate = carSetting.maxEngineRpm;
        // Without this the gauge would be red from 0 rpm upwards at the start line.
        mRevolutionRangeSetting.prepareRange.tooLate = carSetting.maxEngineRpm;
    }

    public RevolutionRange GetRevolutionRange(int gear) =>
        gear < 0 ? mRevolutionRangeSetting.prepareRange : mRevolutionRangeSetting.ranges.ForGear(gear);

    public RevolutionState GetRevolutionState(int gear, float rv)
    {
        var range = GetRevolutionRange(gear);
        if (range.hidePerfectStart <= rv && rv <= range.hidePerfectEnd)
            return RevolutionState.HidePerfect;
        if (range.perfectStart <= rv && rv <= range.perfectEnd)
            return RevolutionState.Perfect;
        if (range.goodStart <= rv && rv <= range.goodEnd)
            return RevolutionState.Good;
        return rv >= range.goodStart ? RevolutionState.TooLate : RevolutionState.TooEarly;
    }

    /// <summary>The ratio runs from 0 to 1, and says how much of the zone's reward the rpm earns.</summary>
    public float GetZoneRatio(RevolutionState state, int gear, float rpm) =>
        state switch
        {
            RevolutionState.HidePerfect => GetRevolutionRange(gear).GetHidePerfectZoneRatio(rpm),
            RevolutionState.Perfect => GetRevolutionRange(gear).GetPerfectZoneRatio(rpm),
            RevolutionState.Good => GetRevolutionRange(gear).GetGoodZoneRatio(rpm),
            _ => 0,
        };
}

static class GearTables
{
    /// <summary>The last entry of a table serves all higher gears.</summary>
    public static T ForGear<T>(this T[] table, int gear) => table[Math.Min(gear, table.Length - 1)];
}
