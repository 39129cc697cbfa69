namespace Race;

/// <summary>The judgement of a launch or a shift. The numbers are part of uploaded runs.</summary>
public enum RevolutionState
{
    TooEarly = 0,
    Good = 1,
    Perfect = 2,
    TooLate = 3,

    /// <summary>This narrow zone lies inside the perfect one, and the gauge does not show it.</summary>
    HidePerfect = 4,
}

/// <summary>The rpm zones of one car.</summary>
public sealed class RevolutionRangeSetting
{
    /// <summary>The gauge's scale ends here. There are faces for 3000 and for 8000.</summary>
    public int maxRv = 8000;
    public RevolutionRange prepareRange = new();

    /// <summary>Each gear has a range, and the last one serves all higher gears.</summary>
    public RevolutionRange[] ranges = [];
}

/// <summary>The nested rpm zones of the launch or of one gear. All bounds are inclusive.</summary>
public sealed class RevolutionRange
{
    public float goodStart,
        perfectStart,
        hidePerfectStart,
        hidePerfectEnd,
        perfectEnd,
        goodEnd;

    /// <summary>The gauge's red zone starts here. <see cref="RevolutionManager.Init"/> sets it; content does not.</summary>
    public float tooLate;

    /// <summary>The ratio is 0 at the good zone's outer edges and 1 next to the perfect zone.</summary>
    public float GetGoodZoneRatio(float rpm)
    {
        if (goodStart <= rpm && rpm < perfectStart)
            return (rpm - goodStart) / (perfectStart - goodStart);
        if (perfectEnd < rpm && rpm <= goodEnd)
            return (goodEnd - rpm) / (goodEnd - perfectEnd);
        return 1;
    }

    public float GetPerfectZoneRatio(float rpm) => (rpm - perfectStart) / (perfectEnd - perfectStart);

    public float GetHidePerfectZoneRatio(float rpm) => (rpm - hidePerfectStart) / (hidePerfectEnd - hidePerfectStart);

    /// <summary>A bot profile needs this ratio to shift at <paramref name="rpm"/>.</summary>
    [Unused]
    public float GetPerfectZoneBotRatio(float rpm) => (rpm - perfectStart) / perfectStart + 1;

    [Unused]
    public float GetHidePerfectZoneBotRatio(float rpm) => (rpm - hidePerfectStart) / hidePerfectStart + 1;

    /// <summary>A bot aims at the perfect zone for <see cref="RevolutionState.Perfect"/>, and at the hidden one for every other state.</summary>
    internal (float Start, float End) BotZone(RevolutionState aim) =>
        aim == RevolutionState.Perfect ? (perfectStart, perfectEnd) : (hidePerfectStart, hidePerfectEnd);
}
