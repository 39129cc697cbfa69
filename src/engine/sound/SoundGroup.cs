namespace Pelvane;

/// <summary>Sources that are made louder or softer together.</summary>
public sealed class SoundGroup : EngineObject
{
    /// <summary>0 leaves them as they are.</summary>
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
