namespace Race;

/// <summary>The factors of acceleration that judgements earn. Each pair holds the factor at zone ratio 0 and at zone ratio 1.</summary>
public sealed class TorqueSetting
{
    public float[] prepareGoodRatio = [1, 1],
        preparePerfectRatio = [1, 1],
        prepareHidePerfectRatio = [1, 1],
        shiftUpGoodRatio = [1, 1],
        shiftUpPerfectRatio = [1, 1],
        shiftUpHidePerfectRatio = [1, 1];

    /// <summary>A run that hits the hidden zone every time gets this finish time, in milliseconds.</summary>
    public int allHidePerfectScore;

    public float GetPrepareRatio(RevolutionState state, float zoneRatio) =>
        Interpolate(state, zoneRatio, prepareGoodRatio, preparePerfectRatio, prepareHidePerfectRatio);

    public float GetShiftUpRatio(RevolutionState state, float zoneRatio) =>
        Interpolate(state, zoneRatio, shiftUpGoodRatio, shiftUpPerfectRatio, shiftUpHidePerfectRatio);

    static float Interpolate(RevolutionState state, float zoneRatio, float[] good, float[] perfect, float[] hidePerfect)
    {
        float[]? pair = state switch
        {
            RevolutionState.Good => good,
            RevolutionState.Perfect => perfect,
            RevolutionState.HidePerfect => hidePerfect,
            _ => null,
        };
        return pair == null ? 1 : pair[0] + (pair[1] - pair[0]) * zoneRatio;
    }
}
