namespace Zanth;

/// <summary>From one card of a table to the next, for face-down and face-up ones.</summary>
readonly record struct ColumnSteps(float Down, float Up)
{
    /// <summary>All that a player needs to see of a covered card.</summary>
    static readonly ColumnSteps closed = new(16 / KlondikeConst.POINTS_PER_UNIT, 54 / KlondikeConst.POINTS_PER_UNIT);

    /// <summary>From the first card to one that lies on so many.</summary>
    public float To(int down, int up) => down * Down + up * Up;

    /// <summary>The steps that bring the last card of a long column no lower than this. They all give way alike.</summary>
    /// <param name="down">Below the last card.</param>
    /// <param name="up">Below the last card.</param>
    public ColumnSteps Within(float room, int down, int up)
    {
        float length = To(down, up);
        if (length <= room)
            return this;
        float share = (length - room) / (length - closed.To(down, up));
        return new(float.Lerp(Down, closed.Down, share), float.Lerp(Up, closed.Up, share));
    }
}
