namespace Zanth.ResLoad;

/// <summary>Loads an image by URL into a <see cref="RawImage"/>.</summary>
public sealed class LoadImageHelper_Zanth : Component
{
    /// <summary>The URL that is used when the requested one is empty.</summary>
    public string defaultUrl_Zanth = "";

    /// <param name="action">Called when the image has loaded.</param>
    public void LoadImageAction_Zanth(RawImage rawImage, string url, Action? action = null) =>
        StartRoutine(
            LoadImageMgr_Zanth.InstanceZanth.LoadImage_Zanth(
                url == "" ? defaultUrl_Zanth : url,
                (texture, _) =>
                {
                    if (rawImage.IsAlive())
                        rawImage.Texture = texture;
                    action?.Invoke();
                }
            )
        );
}
