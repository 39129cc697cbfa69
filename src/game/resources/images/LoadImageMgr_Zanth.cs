namespace Zanth.ResLoad;

/// <summary>
/// Loads images by URL: from the memory cache, else from the disk cache, else from the server. The textures are shared between callers, and
/// only <see cref="ClearTexture"/> releases one.
/// </summary>
public sealed partial class LoadImageMgr_Zanth : MonoSingleton_Zanth<LoadImageMgr_Zanth>
{
    readonly Dictionary<string, Texture> imageDic_Zanth = [];
    readonly Dictionary<string, Sprite> spriteDic = [];
    readonly SharedLoads images;

    public LoadImageMgr_Zanth()
    {
        images = new(this, FetchImage);
        bundles = new(this, FetchBundle);
    }

    /// <summary>A coroutine, for the caller to start, that loads an image. On failure there is no callback.</summary>
    /// <param name="downloadAction">Receives the progress from 0 to 1.</param>
    /// <param name="index">The caller's tag, which is passed to the callbacks.</param>
    public IEnumerator LoadImage_Zanth(string url, Action<Texture, int>? loadEnd, Action<float, int>? downloadAction = null, int index = -1)
    {
        if (Find(url) == null)
            yield return images.Await(url, downloadAction, index);
        if (Find(url) is { } texture)
            loadEnd?.Invoke(texture, index);
    }

    /// <summary>Runs <see cref="LoadImage_Zanth"/> on the manager, so that it goes on when the caller is destroyed.</summary>
    public void LoadImage(string url, Action<Texture, int>? loadEnd, Action<float, int>? downloadAction = null, int index = -1) =>
        StartRoutine(LoadImage_Zanth(url, loadEnd, downloadAction, index));

    /// <summary>Loads through the caches as <see cref="LoadImage_Zanth"/> does, and also calls back on failure, with null.</summary>
    public IEnumerator TryLoadImage(string url, Action<Texture?> loadEnd, Action<float, int>? downloadAction = null, int index = -1)
    {
        yield return LoadImage_Zanth(url, loadEnd: null, downloadAction, index);
        loadEnd(Find(url));
    }

    /// <summary>
    /// A coroutine that downloads the image once, without reading or filling either cache: for images that change under one URL, such as
    /// avatars. The caller owns the texture and releases it.
    /// </summary>
    public IEnumerator DownloadImage_Zanth(
        string url,
        Action<bool, Texture?>? downloadEnd,
        Action<float, int>? downloadAction = null,
        int index = -1
    )
    {
        Texture? texture = null;
        var unshared = new SharedLoads(this, (_, load) => DownloadAndDecode(url, load, (decoded, _) => texture = decoded));
        yield return unshared.Await(url, downloadAction, index);
        downloadEnd?.Invoke(texture != null, texture);
        if (texture != null)
            GameArchitecture.Interface.SendEvent(new ResDownloadEndEvent(url));
    }

    public IEnumerator LoadSprite(string url, Action<Sprite, int>? loadEnd, Action<float, int>? downloadAction = null, int index = -1) =>
        LoadImage_Zanth(url, (_, mark) => loadEnd?.Invoke(GetSprite(url)!, mark), downloadAction, index);

    /// <summary>Returns null when the image is not in the memory cache.</summary>
    public Sprite? GetSprite(string? url)
    {
        if (url == null || Find(url) is not { } texture)
            return null;
        return spriteDic.TryGetValue(url, out var known) && known.Texture == texture
            ? known
            : spriteDic[url] = LoadAssetBundle.ChangeTexture2Sprite(texture);
    }

    /// <summary>Loads an image synchronously from the memory or disk cache. Returns null when it has to be downloaded.</summary>
    public Texture? LoadImageLoacl_Zanth(string url)
    {
        if (Find(url) == null && GetPersistentFilePath(url) is var file and not "")
            CacheOrDelete(url, file, ImageFiles.Read(file));
        return Find(url);
    }

    /// <summary>Returns the path of the cached image, or "" when it has to be downloaded.</summary>
    public string GetPersistentFilePath(string url) => ImageFiles.Find(url);

    /// <summary>The folder of the disk cache.</summary>
    public string GetLocalPath_Zanth()
    {
        Directory.CreateDirectory(ImageFiles.Folder);
        return ImageFiles.Folder;
    }

    /// <summary>Encrypts an image file and writes it to the disk cache. A failure is logged.</summary>
    public void Save2LocalPath_Zanth(string name, byte[] file) =>
        // The file is written on the main thread, because the first encryption stores the key and the game may end before a task does.
        FileUtils_Zanth.SafeWriteAllBytes_Zanth(
            Path.Combine(GetLocalPath_Zanth(), name + ImageFiles.Encrypted + ".png"),
            EncryUtils.AESEncrypt(file)
        );

    /// <summary>The path of the URL's unencrypted cache file. An image that is put there counts as downloaded.</summary>
    public string GetImagePath(string url) => ImageFiles.PathOf(url, ".png");

    /// <summary>Releases the cached texture. Widgets that still use it draw nothing, and the next request reads the disk cache.</summary>
    public void ClearTexture(string url)
    {
        spriteDic.Remove(url);
        if (imageDic_Zanth.Remove(url, out var texture))
            texture.Release();
    }

    Texture? Find(string url) => imageDic_Zanth.TryGetValue(url, out var texture) && texture.IsAlive() ? texture : null;

    IEnumerator FetchImage(string url, SharedLoad pending)
    {
        if (GetPersistentFilePath(url) is var file and not "")
        {
            var reading = Engine.Background.StartNew(() => ImageFiles.Read(file));
            while (!reading.IsCompleted)
                yield return null;
            CacheOrDelete(url, file, reading.Result);
            if (Find(url) != null)
                yield break;
        }
        yield return DownloadAndDecode(url, pending, (texture, plain) => StoreDownload(url, texture, plain));
    }

    /// <param name="onDecoded">Receives the texture and the unencrypted image file. It is not called on failure.</param>
    static IEnumerator DownloadAndDecode(string url, SharedLoad load, Action<Texture, byte[]> onDecoded)
    {
        yield return SharedLoads.Download(url, load, timeoutSeconds: 10);
        if (load.Transfer is not { Result: TransferResult.Success, Bytes: var body })
            yield break;

        var decoding = Engine.Background.StartNew(() => ImageFiles.DecodeDownload(url, body));
        while (!decoding.IsCompleted)
            yield return null;
        if (decoding.Result is not ({ } texture, var plain))
        {
            Log.Warning("download error >>>>no picture: " + url);
            yield break;
        }
        texture.Name = url;
        onDecoded(texture, plain);
    }

    void StoreDownload(string url, Texture texture, byte[] plain)
    {
        Cache(url, texture);
        Save2LocalPath_Zanth(ImageFiles.NameOf(url), plain);
        GameArchitecture.Interface.SendEvent(new ResDownloadEndEvent(url));
    }

    void Cache(string url, Texture texture)
    {
        texture.Name = url;
        imageDic_Zanth[url] = texture;
    }

    void CacheOrDelete(string url, string file, Texture? texture)
    {
        if (texture != null)
        {
            Cache(url, texture);
            return;
        }
        Log.Error($"LoadImageMgr LoadImage: no picture in {file}, url = {url}");
        FileUtils_Zanth.SafeDeleteFile_Zanth(file);
    }
}
