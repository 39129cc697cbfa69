namespace Tovak.Framework.Audio;

public static class TimeUtil
{
    /// <summary>Returns the Unix time in seconds, or else the low 32 bits of the milliseconds.</summary>
    [Unused]
    public static int GetTimeStamp(bool tenBits = true) =>
        unchecked((int)(tenBits ? (long)Math.Round(Engine.Clock.UtcMilliseconds / 1000.0) : Engine.Clock.UtcMilliseconds));
}
