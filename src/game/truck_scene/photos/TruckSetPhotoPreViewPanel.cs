using SkiaSharp;

/// <summary>
/// Tunes the camera and the colours of a vehicle's list picture. It is a tool for developers: they copy the values into the vehicle table,
/// and take the pictures that come with the content.
/// </summary>
public sealed class TruckSetPhotoPreViewPanel : UIPanel, IBackKeyHandler
{
    public RawImage img_preview = null!;
    public Slider slider_view = null!,
        slider_exposure = null!,
        slider_contrast = null!,
        slider_saturation = null!;
    public Text text_view = null!,
        text_exposure = null!,
        text_contrast = null!,
        text_saturation = null!;

    TruckCaptureVolumeData data;

    static TruckManager Hall => TruckManager.InstanceZanth;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        StartRoutine(KeepPreview());
    }

    void Take(TruckCaptureVolumeData values)
    {
        data = values;
        // Each assignment changes the data through the slider's handler, so the values are read from the parameter.
        slider_view.Value = values.cameraSize;
        slider_exposure.Value = values.postExposure;
        slider_contrast.Value = values.contrast;
        slider_saturation.Value = values.saturation;
        OnSlide();
    }

    public void OnSlide()
    {
        data = data with
        {
            cameraSize = slider_view.Value,
            postExposure = MathF.Round(slider_exposure.Value, 2),
            contrast = slider_contrast.Value,
            saturation = slider_saturation.Value,
        };
        text_view.Value = $"视野：{data.cameraSize}";
        text_exposure.Value = $"曝光：{data.postExposure}";
        text_contrast.Value = $"对比：{data.contrast}";
        text_saturation.Value = $"饱和：{data.saturation}";
    }

    /// <summary>Renders the picture again after each change. A change during a rendering is shown by the next one.</summary>
    IEnumerator KeepPreview()
    {
        TruckCaptureVolumeData? shown = null;
        yield return Wait.For(static () => Hall.CurTruck != null && Engine.Renderer != null);
        Take(TruckFunc.Instance.GetTexRenderCameraParam(Hall.CurTruckId));
        while (true)
        {
            yield return Wait.For(() => shown != data && Hall.CurTruck != null);
            shown = data;
            Task<SKBitmap> composing;
            using (var portrait = new TruckPortrait(Engine.Renderer!.Meshes, Hall.CurTruck!.Transform, data))
            {
                yield return portrait;
                composing = portrait.ComposeAsync();
            }
            yield return Wait.For(() => composing.IsCompleted);
            img_preview.Texture?.Release();
            img_preview.Texture = new Texture(composing.Result);
        }
    }

    /// <summary>Copies the values as the vehicle table has them.</summary>
    public void OnClickExport() => Engine.Device.Clipboard = data.ToTableText();

    public void OnClickExportLocked() => Export("locked", gray: true);

    public void OnClickExportDoing() => Export("doing");

    public void OnClickExportDone() => Export("done");

    void Export(string textureName, bool gray = false) =>
        TruckRenderTexCaptureManager.InstanceZanth.SaveTruckListRenderTexture(editor: true, gray, textureName, data);

    public void OnBackKey() => CloseSelf();

    protected override void ClearUIComponents() => img_preview.Texture?.Release();
}
