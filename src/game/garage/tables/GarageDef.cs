namespace Zanth;

public static class GarageDef
{
    public const int WALL_ID = 1,
        FLOOR_ID = 2,
        BENCH_ID = 3;

    /// <summary>A decoration's id is that of its point times this, plus its number there. Number 0 is free.</summary>
    public const int IdsOfPoint = 100;
}
