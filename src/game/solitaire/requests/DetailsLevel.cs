namespace Zanth.Common;

/// <summary>What the server hears of the last ended deal before it chooses the next.</summary>
public sealed class DetailsLevel
{
    public string? levelid;

    /// <summary>The packed operations.</summary>
    public int[] operation = [];

    /// <summary>1 or -1.</summary>
    public int iswin;
    public int isdayfirst;
    public int level,
        klondikelevel;
    public int magictimes,
        undotimes,
        prompttimes;

    /// <summary>Seconds.</summary>
    public int playtime;
    public int effsteps;
    public int totalmagictimes,
        totalnewdeal,
        totalreplay;
}
