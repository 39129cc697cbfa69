namespace Pelvane;

/// <summary>A mixer group: sources that share one volume.</summary>
public sealed class SoundGroup : EngineObject
{
    /// <summary>The group's gain in decibels. 0 leaves the volume unchanged.</summary>
    public float Decibels
    {
        get;
        set
        {
            field = value;
            Gain = MathF.Pow(10, value / 20);
        }
    }

    internal float Gain { get; private set; } = 1;
}
