namespace Zanth.ResLoad;

/// <summary>Shows pictures by their address.</summary>
public sealed class LoadImageHelper_Zanth : Component
{
    /// <summary>Taken in place of an empty address.</summary>
    public string defaultUrl_Zanth = "";

    /// <param name="action">Once the picture is there.</param>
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
