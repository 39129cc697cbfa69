using GameFramework.Runtime.Kits.FileKit;
using HostGameFramework.Runtime;
using Zanth.Utils;

namespace Zanth.ResLoad;

/// <summary>
/// Pictures by their address: from memory, else from the player's files, else from the server. Callers get shared pictures; only
/// <see cref="ClearTexture"/> takes one away.
/// </summary>
public sealed partial class LoadImageMgr_Zanth : MonoSingleton_Zanth<LoadImageMgr_Zanth>
{
    readonly Dictionary<string, Texture> imageDic_Zanth = [];
    readonly Dictionary<string, Sprite> spriteDic = [];
    readonly SharedLoads images;

    public LoadImageMgr_Zanth() => (images, bundles) = (new(this, FetchImage), new(this, FetchBundle));

    /// <summary>A routine for the caller's own component. A picture that cannot be had is not called back.</summary>
    /// <param name="downloadAction">Gets the progress, 0 to 1.</param>
    /// <param name="index">The caller's mark, handed back with the picture.</param>
    public IEnumerator LoadImage_Zanth(string url, Action<Texture, int>? loadEnd, Action<float, int>? downloadAction = null, int index = -1)
    {
        if (Find(url) == null)
            yield return images.Await(url, downloadAction, index);
        if (Find(url) is { } texture)
            loadEnd?.Invoke(texture, index);
    }

    /// <summary>The same, whatever becomes of the caller.</summary>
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

    /// <summary>Null when the picture is not in memory.</summary>
    public Sprite? GetSprite(string? url)
    {
        if (url == null || Find(url) is not { } texture)
            return null;
        return spriteDic.TryGetValue(url, out var known) && known.Texture == texture ? known : spriteDic[url] = new(texture);
    }

    /// <summary>At once, from memory or the player's files. Null when it has to be downloaded.</summary>
    public Texture? LoadImageLoacl_Zanth(string url)
    {
        if (Find(url) == null && GetPersistentFilePath(url) is var file and not "")
            KeepOrDelete(url, file, ImageFiles.Read(file));
        return Find(url);
    }

    /// <summary>Where the picture lies; "" when it has to be downloaded.</summary>
    public string GetPersistentFilePath(string url) => ImageFiles.Find(url);

    /// <summary>A plain picture that is put here counts as downloaded.</summary>
    public string GetImagePath(string url) => ImageFiles.PathOf(url, ".png");

    /// <summary>Whoever still shows it shows nothing; the next request reads the file again.</summary>
    public void ClearTexture(string url)
    {
        spriteDic.Remove(url);
        if (imageDic_Zanth.Remove(url, out var texture))
            texture.Release();
    }

    Texture? Find(string url) => imageDic_Zanth.TryGetValue(url, out var texture) && texture.IsAlive() ? texture : null;

    IEnumerator FetchImage(string url, SharedLoad coming)
    {
        if (GetPersistentFilePath(url) is var file and not "")
        {
            var reading = Engine.Background.StartNew(() => ImageFiles.Read(file));
            while (!reading.IsCompleted)
                yield return null;
            KeepOrDelete(url, file, reading.Result);
            if (Find(url) != null)
                yield break;
        }
        yield return DownloadAndDecode(url, coming, (texture, plain) => StoreDownload(url, texture, plain));
    }

    /// <param name="onDecoded">Receives the texture and the unencrypted image file. It is not called on failure.</param>
    static IEnumerator DownloadAndDecode(string url, SharedLoad load, Action<Texture, byte[]> onDecoded)
    {
        yield return SharedLoads.Download(url, load, timeout: 10);
        if (load.Transfer is not { Result: TransferResult.Success, Bytes: var body })
            yield break;

        bool encrypted = url.Contains(ImageFiles.Encrypted);
        var decoding = Engine.Background.StartNew(() => ImageFiles.Decode(body, encrypted));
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
        Keep(url, texture);
        // The file is written on the main thread, because the first encryption stores the key and the game may end before a task does.
        FileUtils_Zanth.SafeWriteAllBytes_Zanth(ImageFiles.PathOf(url, ImageFiles.Encrypted + ".png"), EncryUtils.AESEncrypt(plain));
        GameArchitecture.Interface.SendEvent(new ResDownloadEndEvent(url));
    }

    void Keep(string url, Texture texture)
    {
        texture.Name = url;
        imageDic_Zanth[url] = texture;
    }

    void KeepOrDelete(string url, string file, Texture? texture)
    {
        if (texture != null)
        {
            Keep(url, texture);
            return;
        }
        Log.Error($"LoadImageMgr LoadImage: no picture in {file}, url = {url}");
        FileUtils_Zanth.SafeDeleteFile_Zanth(file);
    }
}
