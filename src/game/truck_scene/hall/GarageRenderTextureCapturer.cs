namespace Render;

/// <summary>
/// Replaces the hall's live picture with a still one while panels cover it, and switches its camera off. The hall comes back when every
/// <see cref="Show"/> has had its <see cref="Hide"/>.
/// </summary>
public sealed class GarageRenderTextureCapturer : Component
{
    /// <summary>A picture that was frozen in motion gets its full detail after this long, when the panel has come in.</summary>
    const float RefineDelaySeconds = .6f;

    public RawImage garageImage = null!;

    Camera? mCamera;
    int holders;

    /// <summary>The capturer of the loaded hall, or null in another scene.</summary>
    public static GarageRenderTextureCapturer? Instance =>
        TruckManager.InstanceZanth.truckRoot is { Destroyed: false } root ? root.stillPicture : null;

    /// <summary>Freezes the hall until the panel closes. Outside the hall it does nothing.</summary>
    public static void ShowBehind(UIPanel panel)
    {
        if (Instance is not { } capturer)
            return;
        capturer.Show();
        panel.Hold(typeof(GarageRenderTextureCapturer), capturer.Hide);
    }

    public void Show()
    {
        if (holders++ > 0 || Camera.Main is not { } camera)
            return;
        mCamera = camera;
        camera.Enabled = false;
        Capture();
        garageImage.Object.SetActive(true);
    }

    public void Hide()
    {
        if (holders == 0 || --holders > 0 || !mCamera.IsAlive())
            return;
        garageImage.Object.SetActive(false);
        ReleaseRenderTexture();
        mCamera.Enabled = true;
        mCamera = null;
    }

    /// <summary>
    /// Shows the image that the renderer has cached for the camera, so that freezing a hall at rest renders nothing. Call it again when the
    /// UI uncovers more of the picture.
    /// </summary>
    public void Capture()
    {
        if (!mCamera.IsAlive())
            return;
        garageImage.Texture = Engine.Renderer?.Meshes.Render(mCamera);
        Engine.Tweens.Kill(this);
        Engine.Tweens.Call(RefineDelaySeconds, Refine, this, unscaled: true);
    }

    void Refine()
    {
        if (mCamera.IsAlive() && Engine.Renderer?.Meshes.Refine(mCamera) == false)
            Engine.Tweens.Call(0, Refine, this, unscaled: true);
    }

    protected override void OnScreenResize() => Capture();

    /// <summary>Lets go of the still picture. The renderer owns its texture and frees it with the camera.</summary>
    public void ReleaseRenderTexture() => garageImage.Texture = null;
}
