namespace Zanth.Common;

/// <summary>The summary of the last finished deal, which is sent with the request for the next one.</summary>
public sealed class DetailsLevel
{
    public string? levelid;

    /// <summary>The player's operations, each packed into one integer.</summary>
    public int[] operation = [];

    /// <summary>1 for a win, otherwise -1.</summary>
    public int iswin;
    public int isdayfirst;
    public int level,
        klondikelevel;
    public int magictimes,
        undotimes,
        prompttimes;

    /// <summary>The game's duration in seconds.</summary>
    public int playtime;
    public int effsteps;
    public int totalmagictimes,
        totalnewdeal,
        totalreplay;
}
