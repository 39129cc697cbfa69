namespace Tovak.Common;

/// <summary>Lets one download be reported at each tenth of its way, and not every frame.</summary>
sealed class ProgressMarks
{
    const int Whole = 10000,
        Tenth = Whole / 10;

    int next = Tenth;

    public static int TenThousandths(float progress) => (int)(Math.Clamp(progress, 0, 1) * Whole);

    /// <summary>True once for each tenth. After a leap they are caught up with, one a call.</summary>
    public bool PassesNextMark(float progress)
    {
        if (TenThousandths(progress) < next)
            return false;
        next += Tenth;
        return true;
    }
}
