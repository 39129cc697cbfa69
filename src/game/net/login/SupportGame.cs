namespace Zanth.Common;

/// <summary>The kinds of games that the server offers.</summary>
public sealed class SupportGame
{
    public int overtype;
    public List<int>? supportgames;
}

/// <summary>How far the player is in the block puzzle, as the server keeps it.</summary>
public sealed class ServerBlockData
{
    public int level,
        guidelevel;
}

/// <summary>How often the flying bee may come.</summary>
public sealed class FlyBeeServerParam
{
    public int FlyAdShowCd = 90;
    public int DailyCount;
}
