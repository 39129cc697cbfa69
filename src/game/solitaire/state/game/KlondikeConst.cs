namespace Zanth;

/// <summary>The design dimensions of the card table, and the score values.</summary>
public static class KlondikeConst
{
    public const float DESIGN_SCREEN_WIDTH = 1080,
        DESIGN_SCREEN_HEIGHT = 1920,
        DESIGN_CAMERA_SIZE = 6.4f;
    public const float POINTS_PER_UNIT = DESIGN_SCREEN_HEIGHT / (2 * DESIGN_CAMERA_SIZE);
    public const float LEAST_SAFE_TOP_HEIGHT = 20,
        SAFE_TOP_HEIGHT = 80;
    public const int GAME_LAYER_INDEX = 8;
    public const int ChargeScore = 20,
        ValidMoveScore = 5;
}
