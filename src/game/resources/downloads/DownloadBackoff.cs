namespace Zanth;

/// <summary>The pause before a failed download is tried again. It doubles with each failure, up to a minute.</summary>
static class DownloadBackoff
{
    const float LongestSeconds = 60;

    public static float SecondsAfter(int failures) => MathF.Min(MathF.Pow(2, failures - 1), LongestSeconds);
}
