namespace Zanth.Common;

/// <summary>The kinds of games that the server offers.</summary>
public sealed class SupportGame
{
    public int overtype;
    public List<int>? supportgames;
}

/// <summary>The player's progress in the block puzzle, as the server stores it.</summary>
public sealed class ServerBlockData
{
    public int level,
        guidelevel;
}

/// <summary>The flying bee's cooldown and daily limit.</summary>
public sealed class FlyBeeServerParam
{
    public int FlyAdShowCd = 90;
    public int DailyCount;
}
