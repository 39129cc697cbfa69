namespace Race;

/// <summary>The tuning of one race truck. Recorded runs replay with it, so a change alters the times of all stored runs.</summary>
public sealed class CarSetting
{
    public RevolutionRangeSetting revolutionRangeSetting = new();
    public TorqueSetting torqueSetting = new();
    public float minEngineRpm = 500;

    /// <summary>The engine turns this fast at a gear's top speed.</summary>
    public float maxEngineRpm = 2500;

    /// <summary>At the start line, the rpm rises or falls by <see cref="maxEngineRpm"/> in this many seconds.</summary>
    public float prepareRpmUpTime = 1.5f,
        prepareRpmDownTime = 3;

    /// <summary>The needle trembles this fast (per second) and this far, in units of <see cref="maxEngineRpm"/>.</summary>
    public float shakeSpeed = 1,
        shakeRange = 0.05f;

    /// <summary>Each gear has a top speed in m/s.</summary>
    public float[] maxSpeeds = [8, 14, 20, 26, 32, 38];

    /// <summary>Without a boost, each gear would take this many seconds from standstill to its top speed.</summary>
    public float[] engineRpmUpTimes = [8, 12.2f, 15.2f, 18.2f, 21.2f, 24.2f];
}
