namespace Zanth;

public static class GarageDef
{
    public const int WALL_ID = 1,
        FLOOR_ID = 2,
        BENCH_ID = 3;

    /// <summary>A decoration's id is its point's id times this factor, plus its number at the point. Number 0 is the free one.</summary>
    public const int IdsOfPoint = 100;
}
