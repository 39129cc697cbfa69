namespace Zanth.ResLoad;

/// <summary>Loads images and bundles by URL for the widgets of its object. Its loads end with the object.</summary>
public sealed class LoadImageHelper_Zanth : Component
{
    readonly record struct LoadInfo_Zanth(string url, Action cb, int index, Action<float, int>? progress);

    readonly Queue<LoadInfo_Zanth> ImgQueue_Zanth = [];
    Routine? startLoad_Zanth;

    /// <summary>The URL that is used when the requested one is empty.</summary>
    public string defaultUrl_Zanth = "";

    static LoadImageMgr_Zanth Manager => LoadImageMgr_Zanth.InstanceZanth;

    string OrDefault(string url) => url == "" ? defaultUrl_Zanth : url;

    // ---- images ----

    /// <summary>Shows an image in a widget.</summary>
    /// <param name="action">Called when the image has loaded.</param>
    public void LoadImageAction_Zanth(RawImage rawImage, string url, Action? action = null) =>
        LoadImage_Zanth(
            (texture, _) =>
            {
                if (rawImage.IsAlive())
                    rawImage.Texture = texture;
                action?.Invoke();
            },
            url
        );

    public void LoadImage_Zanth(Action<Texture, int> action, string url, int index = -1) =>
        StartRoutine(Manager.LoadImage_Zanth(OrDefault(url), action, index: index));

    /// <summary>Queues an image. Queued images are loaded one after another into the caches.</summary>
    /// <param name="exCb">Called when this image has loaded.</param>
    [Unused]
    public void LoadImage_Zanth(string url, int index, Action<float, int>? pro, Action? exCb)
    {
        ImgQueue_Zanth.Enqueue(new(url, () => exCb?.Invoke(), index, pro));
        if (startLoad_Zanth is not { IsOver: false })
            startLoad_Zanth = StartRoutine(LoadQueue());
    }

    IEnumerator LoadQueue()
    {
        while (ImgQueue_Zanth.TryDequeue(out var next))
            yield return Manager.LoadImage_Zanth(next.url, (_, _) => next.cb(), next.progress, next.index);
    }

    // ---- bundles and files ----

    /// <param name="isLocal">Whether the URL is the path of a local file.</param>
    public void LoadAssetBundleRes_Zanth(
        string url,
        bool isLocal,
        Action<Bundle>? action,
        Action<float, int>? downloadAction = null,
        int index = -1
    ) =>
        StartRoutine(
            isLocal
                ? Manager.LoadBundleLocal_Zanth(OrDefault(url), action)
                : Manager.LoadBundle_Zanth(OrDefault(url), action, downloadAction, index)
        );

    /// <summary>Shows a texture of a bundle in a widget.</summary>
    [Unused]
    public void LoadAssetBundle_Zanth(RawImage rawImage, string assetName, string url) =>
        LoadAssetBundleRes_Zanth(
            url,
            isLocal: false,
            bundle =>
            {
                if (rawImage.IsAlive())
                    rawImage.Texture = (Texture?)bundle.Load(typeof(Texture), assetName);
            }
        );

    public string GetLocalPath_Zanth() => Manager.GetLocalPath_Zanth();

    /// <summary>Downloads a file into the disk cache, without looking at what it holds.</summary>
    [Unused]
    public void LoadFile_Zanth(string url)
    {
        if (Transfer.IsHttpUrl(url))
            StartRoutine(Download(url));
    }

    IEnumerator Download(string url)
    {
        var transfer = new Transfer(url).Send();
        yield return transfer;
        string path = Path.Combine(GetLocalPath_Zanth(), ImageFiles.NameOf(url) + ".jpeg");
        if (transfer.Result != TransferResult.Success)
            Log.Warning($"{url}: {transfer.Error}");
        else if (FileUtils_Zanth.SafeWriteAllBytes_Zanth(path, transfer.Bytes))
            Log.Info("File successfully downloaded and saved to " + path);
    }
}
