namespace Zanth;

/// <summary>Sizes the table's camera so that a tall screen shows the full design width, and a wider one shows larger cards.</summary>
public sealed class MainCameraAdapter : Component
{
    /// <summary>The width from which the cards of an upright screen grow. A 9:16 window with a footer stays below it.</summary>
    const float WidthToGrowFrom = 1200;

    protected override void OnEnable() => AdaptCameraSize();

    protected override void OnScreenResize() => AdaptCameraSize();

    public void AdaptCameraSize() => Object.Get<Camera>()!.Size = SizeFor(Engine.Screen);

    /// <summary>Returns how much larger than in the design the cards are. In an upright screen they stay within a picture's frame.</summary>
    public static float ZoomFor(Screen screen) =>
        screen.IsWide ? Math.Min(1.52f, (screen.Width - 700) / 1154)
        : StripDataQuery.instance.IsPictureDeal ? 1
        : Math.Clamp(screen.Width / WidthToGrowFrom, 1, 1.2f);

    public static float SizeFor(Screen screen) =>
        KlondikeConst.DESIGN_CAMERA_SIZE
        / ZoomFor(screen)
        * Math.Max(1, screen.Height / screen.Width / (KlondikeConst.DESIGN_SCREEN_HEIGHT / KlondikeConst.DESIGN_SCREEN_WIDTH));
}
