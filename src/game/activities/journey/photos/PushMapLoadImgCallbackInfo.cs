namespace Zanth.Common;

/// <summary>The images that each journey photo comes with.</summary>
public enum PushMapImageType
{
    Bg,
    Photo,
    Shadow,
    CardBack,
}

/// <summary>A request to show a photo's image on a scene object.</summary>
/// <param name="action">Called with the sprite, the photo's id and <paramref name="exParam"/> when a download has delivered the image.</param>
public sealed record PushMapLoadImgCallbackInfo(string id, SceneObject obj, Action<Sprite, string, int>? action = null, int exParam = 0)
{
    public string AssetPath { get; internal set; } = "";
}
