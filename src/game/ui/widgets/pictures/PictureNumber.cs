using Zanth.ResLoad;

namespace Zanth;

/// <summary>A number made of pictures, one for each digit.</summary>
public sealed class PictureNumber : Component
{
    /// <param name="path">Of a digit's picture, with {0} for the digit.</param>
    /// <param name="prefabRes">Template of one digit, with an image.</param>
    public void GetNumber(string path, string bundleName, int num, string prefabRes)
    {
        if (num < 0)
            return;
        var assets = ResLoad_Zanth.InstanceZanth;
        if (assets.GetAssetCache_Zanth_Zanth<SceneObject>(prefabRes) is not { } template)
            return;
        foreach (char digit in num.ToString())
        {
            var shown = template.Instantiate(Transform);
            if (shown.GetInChildren<Image>() is { } image)
                image.Sprite = assets.GetAssetCache_Zanth_Zanth<Sprite>(string.Format(path, digit), bundleName);
        }
    }
}
