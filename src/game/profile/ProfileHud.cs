namespace Zanth;

/// <summary>Shows any player's avatar on its object's image. Add it through <see cref="ProfileFunc.SetProfileImage(int, string, Image)"/>.</summary>
public sealed class ProfileHud : Component
{
    static readonly PerRun<Dictionary<string, Sprite>> downloaded = new(static () => []);

    /// <summary>The URL of the picture that the image is to show; empty for a shipped one.</summary>
    string mImageUrl = "";

    /// <summary>The pictures that were downloaded in this run, by URL.</summary>
    public static Dictionary<string, Sprite> FacebookAvatarSprites => downloaded.Value;

    static LoadImageMgr_Zanth Images => LoadImageMgr_Zanth.InstanceZanth;

    /// <summary>Takes over a downloaded texture and returns the one sprite of its URL.</summary>
    static Sprite Share(string url, Texture texture)
    {
        if (!FacebookAvatarSprites.TryAdd(url, new(texture)))
            texture.Release();
        return FacebookAvatarSprites[url];
    }

    /// <param name="imageId">Below 0, the picture at the URL is shown.</param>
    public void Set(int imageId, string? imageUrl)
    {
        string url = imageId < 0 ? imageUrl ?? "" : ProfileFunc.Instance.GetProfileImgUrl(imageId);
        mImageUrl = Transfer.IsHttpUrl(url) ? url : "";
        var known =
            mImageUrl == "" ? ProfileFunc.GetShippedImage(imageId)
            : imageId < 0 ? FacebookAvatarSprites.GetValueOrDefault(url)
            : Images.GetSprite(url);

        // List rows are reused, so the last player's face must not stay during the download.
        Object.Get<Image>()!.Sprite = known ?? ProfileFunc.Placeholder;
        if (known == null)
            Images.StartRoutine(imageId < 0 ? Download(url) : Images.LoadSprite(url, (sprite, _) => Show(url, sprite)));
    }

    /// <summary>Ignores the running download, because the image shows something else now.</summary>
    public void Cancel() => mImageUrl = "";

    IEnumerator Download(string url) =>
        Images.DownloadImage_Zanth(
            url,
            (_, texture) =>
            {
                if (texture != null)
                    Show(url, Share(url, texture));
            }
        );

    void Show(string url, Sprite sprite)
    {
        if (this.IsAlive() && url == mImageUrl)
            Object.Get<Image>()!.Sprite = sprite;
    }
}
