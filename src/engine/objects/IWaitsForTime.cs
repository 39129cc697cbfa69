namespace Pelvane;

/// <summary>
/// A component that waits in its updates until a time has come. The main loop wakes for it, which it otherwise does only once a second while
/// nothing happens.
/// </summary>
public interface IWaitsForTime
{
    /// <summary>The real seconds until it has something to do, or infinity.</summary>
    float SecondsUntilDue { get; }
}
