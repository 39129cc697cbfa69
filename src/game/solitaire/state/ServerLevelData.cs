namespace Zanth.Common;

/// <summary>A deal that the server has chosen.</summary>
public sealed class ServerLevelData
{
    public int useserver;
    public int passratiodifficultyvalue,
        combocountdifficultyvalue;

    /// <summary>The deal string.</summary>
    public string? levelid;
    public int isfixlevel;

    /// <summary>0 for an ordinary deal, 1 for a very hard one; any other value marks another special deal.</summary>
    public int updown;
}
