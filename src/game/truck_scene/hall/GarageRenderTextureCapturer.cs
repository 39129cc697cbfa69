using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;

namespace Render;

/// <summary>
/// Replaces the hall's live picture with a still one while panels cover it, and switches its camera off. The hall comes back when every
/// <see cref="Show"/> has had its <see cref="Hide"/>.
/// </summary>
public sealed class GarageRenderTextureCapturer : Component
{
    public RawImage garageImage = null!;

    RenderTexture? renderTexture;
    Camera? mCamera;
    Routine? capture;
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
        capture = StartRoutine(Capture(camera));
    }

    public void Hide()
    {
        if (holders == 0 || --holders > 0 || Destroyed || !mCamera.IsAlive())
            return;
        StopRoutine(capture);
        garageImage.Object.SetActive(false);
        mCamera.Target = null;
        mCamera.Enabled = true;
        mCamera = null;
    }

    IEnumerator Capture(Camera camera)
    {
        var pixels = Engine.Screen.Size * Engine.Screen.PixelsPerPoint * Engine.Quality.RenderScale;
        if (renderTexture == null || renderTexture.Width != (int)pixels.X || renderTexture.Height != (int)pixels.Y)
        {
            ReleaseRenderTexture();
            renderTexture = new((int)pixels.X, (int)pixels.Y, Engine.Quality.Samples, "still hall");
        }
        camera.Enabled = true;
        camera.Target = renderTexture;
        garageImage.Texture = renderTexture;
        garageImage.Object.SetActive(true);
        // A coroutine may go on within the frame that started it, before the camera has rendered.
        yield return null;
        yield return null;
        camera.Target = null;
        camera.Enabled = false;
    }

    protected override void OnScreenResize()
    {
        if (!mCamera.IsAlive())
            return;
        StopRoutine(capture);
        capture = StartRoutine(Capture(mCamera));
    }

    public void ReleaseRenderTexture()
    {
        renderTexture?.Release();
        renderTexture = null;
    }

    protected override void OnDestroy() => ReleaseRenderTexture();
}
