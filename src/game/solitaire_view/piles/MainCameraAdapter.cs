namespace Zanth;

/// <summary>Sizes the table's camera so that a tall screen shows the full design width.</summary>
public sealed class MainCameraAdapter : Component
{
    protected override void OnEnable() => AdaptCameraSize();

    protected override void OnScreenResize() => AdaptCameraSize();

    public void AdaptCameraSize() => Object.Get<Camera>()!.Size = SizeFor(Engine.Screen);

    public static float SizeFor(Screen screen) =>
        KlondikeConst.DESIGN_CAMERA_SIZE
        * Math.Max(1, screen.Height / screen.Width / (KlondikeConst.DESIGN_SCREEN_HEIGHT / KlondikeConst.DESIGN_SCREEN_WIDTH));
}
