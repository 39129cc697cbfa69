namespace Race;

/// <summary>
/// Cuts the frames' time into fixed ticks. A tick's start is a running sum in 32-bit float, so it is the same in every race and at
/// every frame rate.
/// </summary>
public sealed class RaceClock
{
    public const float TickSeconds = 0.02f;
    public const float StripMetres = 400;

    /// <summary>The next tick starts at this race time.</summary>
    float mFixedTime;
    float mTime;

    /// <summary>The frames have reached this race time.</summary>
    public float Time => mTime;

    /// <summary>A tick is due only when it ends strictly before the race time, so that no tap can come too late for its tick.</summary>
    public RaceTicks Advance(float seconds)
    {
        float start = mFixedTime;
        mTime += seconds;
        int count = 0;
        while (mFixedTime < mTime - TickSeconds)
        {
            mFixedTime += TickSeconds;
            count++;
        }
        return new(start, count, mTime - mFixedTime);
    }
}

/// <summary>The ticks of one frame, and the seconds that the frame reaches beyond them.</summary>
public readonly record struct RaceTicks(float StartTime, int Count, float Remainder);
