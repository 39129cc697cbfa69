namespace Zanth;

/// <summary>Shows a number with one image for each digit.</summary>
public sealed class PictureNumber : Component
{
    /// <param name="path">The path of a digit's sprite, with {0} for the digit.</param>
    /// <param name="prefabRes">The template of one digit, which contains an image.</param>
    [Unused]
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
