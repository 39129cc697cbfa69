namespace Zanth.Framework;

public static class GameConfig_Zanth
{
    /// <summary>The card table's sizes are given in points. This many points are one unit of the scene.</summary>
    public const float PixelsPerUnit_Zanth = 100;
}
