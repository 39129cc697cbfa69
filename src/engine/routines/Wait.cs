namespace Pelvane;

/// <summary>What a routine may yield: asked once a frame until it is over. Yield null for the next frame.</summary>
public interface IWait
{
    bool IsOver { get; }
}

public static class Wait
{
    /// <summary>Scaled time: the first frame with at least so many seconds gone, never the same frame.</summary>
    public static IWait Seconds(float seconds) => new Until(Engine.Clock.Time + seconds, false);

    public static IWait RealSeconds(float seconds) => new Until(Engine.Clock.UnscaledTime + seconds, true);

    public static IWait For(Func<bool> condition) => new Condition(condition);

    /// <summary>After this frame's picture is drawn.</summary>
    public static readonly IWait EndOfFrame = new FrameEnd();

    internal sealed class FrameEnd : IWait
    {
        public bool IsOver => false;
    }

    sealed class Until(float time, bool unscaled) : IWait
    {
        public bool IsOver => (unscaled ? Engine.Clock.UnscaledTime : Engine.Clock.Time) >= time - 1e-5f;
    }

    sealed class Condition(Func<bool> condition) : IWait
    {
        public bool IsOver => condition();
    }
}
