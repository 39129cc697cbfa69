namespace Tovak.Common;

/// <summary>Throttles the progress reports of a download to one for each 10 per cent.</summary>
sealed class ProgressMarks
{
    const int Whole = 10000,
        Tenth = Whole / 10;

    int next = Tenth;

    public static int TenThousandths(float progress) => (int)(Math.Clamp(progress, 0, 1) * Whole);

    /// <summary>Returns true once for each 10 per cent. After a jump, each call catches up with one mark.</summary>
    public bool PassesNextMark(float progress)
    {
        if (TenThousandths(progress) < next)
            return false;
        next += Tenth;
        return true;
    }
}
