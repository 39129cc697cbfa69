namespace Zanth;

/// <summary>The vertical spacing between the cards of a column, for face-down and for face-up cards.</summary>
readonly record struct ColumnSteps(float Down, float Up)
{
    /// <summary>The tightest spacing at which a covered card is still readable, in points of the design.</summary>
    public (float Down, float Up) Closed { get; init; } = (16, 54);

    /// <summary>Returns the distance from the column's first card to a card with the given numbers of cards below it.</summary>
    public float To(int down, int up) => down * Down + up * Up;

    /// <summary>Returns a spacing that fits the column into the room. Both steps shrink by the same share.</summary>
    /// <param name="down">The number of face-down cards below the last card.</param>
    /// <param name="up">The number of face-up cards below the last card.</param>
    public ColumnSteps Within(float room, int down, int up)
    {
        float length = To(down, up);
        if (length <= room)
            return this;
        var closed = new ColumnSteps(Closed.Down / KlondikeConst.POINTS_PER_UNIT, Closed.Up / KlondikeConst.POINTS_PER_UNIT);
        float share = (length - room) / (length - closed.To(down, up));
        return new(float.Lerp(Down, closed.Down, share), float.Lerp(Up, closed.Up, share));
    }
}
