using System.Diagnostics;

namespace Pelvane;

/// <summary>
/// How far the image of a 3D camera has come. A software renderer needs several frames for a fine image, so it pauses between two meshes and
/// goes on in the next frame.
/// </summary>
sealed class DrawProgress
{
    /// <summary>Each pass draws the meshes once.</summary>
    public enum Pass
    {
        Shadows,
        Mirror,
        Image,
        Finished,
    }

    long pausesAt;
    bool hasDrawn;

    public Pass Current { get; private set; } = Pass.Finished;
    public bool IsFinished => Current == Pass.Finished;

    /// <summary>The first mesh that this pass has not drawn yet.</summary>
    public int Next { get; set; }

    /// <summary>The first row of the strip that is being drawn, see <see cref="GlTarget.StripHeight"/>.</summary>
    public int Row { get; set; }

    public void Begin() => (Current, Next, Row) = (Pass.Shadows, 0, 0);

    public void EndPass() => (Current, Next) = (Current + 1, 0);

    public void Stop() => Current = Pass.Finished;

    /// <param name="seconds">The time after which to pause, or null to draw all that is left.</param>
    public void GoOn(double? seconds)
    {
        pausesAt = seconds is { } limit ? Stopwatch.GetTimestamp() + (long)(limit * Stopwatch.Frequency) : long.MaxValue;
        hasDrawn = false;
    }

    /// <summary>Whether to draw the next of a pass's meshes now. Each frame draws one at least.</summary>
    public bool GoesOn(int meshCount)
    {
        if (Next >= meshCount || hasDrawn && Stopwatch.GetTimestamp() >= pausesAt)
            return false;
        return hasDrawn = true;
    }
}
