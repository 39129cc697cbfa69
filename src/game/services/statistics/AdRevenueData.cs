namespace Zanth.Common;

/// <summary>Today's rewarded adverts of one place in the game.</summary>
public sealed class AdRevenueData
{
    public int id;

    /// <summary>Seconds since 1970.</summary>
    public string lasttime = "";
    public int count;
}
