namespace Zanth.Common;

/// <summary>Today's rewarded adverts of one place in the game.</summary>
public sealed class AdRevenueData
{
    public int id;

    /// <summary>The time of the last advert, in Unix seconds.</summary>
    public string lasttime = "";
    public int count;
}
