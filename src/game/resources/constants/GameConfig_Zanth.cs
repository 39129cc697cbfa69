namespace Zanth.Framework;

public static class GameConfig_Zanth
{
    /// <summary>The size in points of the screen for which the card table is laid out.</summary>
    public static readonly Vector2 DesignResolution_Zanth = new(720, 1280);

    /// <summary>The card table's sizes are given in points. This many points are one unit of the scene.</summary>
    public const float PixelsPerUnit_Zanth = 100;
}
