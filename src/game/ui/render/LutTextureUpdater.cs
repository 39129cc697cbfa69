namespace Render;

/// <summary>Drops the colour grading's lookup table whenever its object is shown, so that the next image bakes a new one.</summary>
public sealed class LutTextureUpdater : Component
{
    protected override void OnEnable()
    {
        if (!ColorGradingLutPass.Optimize)
            return;
        Log.Info("Update LutTexture");
        ColorGradingLutPass.ReleaseTable();
    }
}
