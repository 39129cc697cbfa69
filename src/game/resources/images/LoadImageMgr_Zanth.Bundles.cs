namespace Zanth.ResLoad;

// This part loads bundles by URL, such as the table's backgrounds.
public sealed partial class LoadImageMgr_Zanth
{
    readonly Dictionary<string, Bundle> bundleDic_Zanth = [];
    readonly SharedLoads bundles;
    Bundle? BgAB_Zanth,
        CardFaceAB_Zanth;

    /// <summary>
    /// A coroutine, for the caller to start, that loads a bundle from the cache or the server. On failure there is no callback.
    /// </summary>
    public IEnumerator LoadBundle_Zanth(string url, Action<Bundle>? loadEnd, Action<float, int>? downloadAction = null, int index = -1)
    {
        var bundle = Open(url, GetBundlePath(url));
        if (bundle == null)
            yield return DownloadAssetBundle_Zanth(url, (_, downloaded) => bundle = downloaded, downloadAction, index);
        if (bundle != null)
            loadEnd?.Invoke(bundle);
    }

    /// <summary>Downloads a bundle into the disk cache and opens it. Concurrent requests for one URL share the download.</summary>
    public IEnumerator DownloadAssetBundle_Zanth(
        string url,
        Action<bool, Bundle?>? downloadEnd,
        Action<float, int>? downloadAction = null,
        int index = -1
    )
    {
        yield return bundles.Await(url, downloadAction, index);
        yield return LoadAbFromLocal_Zanth(url, GetBundlePath(url), downloadEnd);
    }

    /// <summary>Runs <see cref="LoadBundle_Zanth"/> on the manager, so that it goes on when the caller is destroyed.</summary>
    [Unused]
    public void LoadAbRes(string url, Action<Bundle>? loadEnd, Action<float, int>? downloadAction = null, int index = -1) =>
        StartRoutine(LoadBundle_Zanth(url, loadEnd, downloadAction, index));

    /// <summary>Opens a local bundle file, such as a shipped one. On failure there is no callback.</summary>
    public IEnumerator LoadBundleLocal_Zanth(string file, Action<Bundle>? loadEnd) =>
        LoadAbFromLocal_Zanth(
            file,
            file,
            (_, bundle) =>
            {
                if (bundle != null)
                    loadEnd?.Invoke(bundle);
            }
        );

    /// <summary>Opens the bundle file that belongs to a URL.</summary>
    public IEnumerator LoadAbFromLocal_Zanth(string url, string path, Action<bool, Bundle?>? downloadEnd)
    {
        var bundle = Open(url, path);
        downloadEnd?.Invoke(bundle != null, bundle);
        yield break;
    }

    public bool CheckIsDownloading_Zanth(string? url) => url != null && bundles.IsRunning(url);

    /// <summary>The path of the URL's cache file, whether or not it exists.</summary>
    public string GetBundlePath(string url) => ImageFiles.PathOf(url, ".ab");

    /// <summary>Makes this the bundle of the table's background. The previous one is unloaded, but its loaded assets stay.</summary>
    public void UpdateBgRes_Zanth(Bundle bundle) => Replace(ref BgAB_Zanth, bundle);

    /// <summary>Makes this the bundle of the card faces, in the same way.</summary>
    [Unused]
    public void UpdateCardFaceRes_Zanth(Bundle bundle) => Replace(ref CardFaceAB_Zanth, bundle);

    void Replace(ref Bundle? current, Bundle bundle)
    {
        if (current != null && current != bundle)
        {
            foreach (var (url, known) in bundleDic_Zanth)
                if (known == current)
                    bundleDic_Zanth.Remove(url);
            current.Unload(withAssets: false);
        }
        current = bundle;
    }

    public T? GetBgSprite_Zanth<T>(string name)
        where T : EngineObject => (T?)BgAB_Zanth?.Load(typeof(T), name);

    Bundle? Open(string url, string file)
    {
        if (bundleDic_Zanth.TryGetValue(url, out var known) && known.IsAlive())
            return known;
        if (!File.Exists(file))
            return null;
        try
        {
            return bundleDic_Zanth[url] = Bundle.Open(Path.GetFileName(file), file);
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Log.Error($"{url}: {e.Message}");
            return null;
        }
    }

    IEnumerator FetchBundle(string url, SharedLoad pending)
    {
        yield return SharedLoads.Download(url, pending, timeoutSeconds: 15);
        if (pending.Transfer is not { Result: TransferResult.Success, Bytes: var body })
            yield break;
        if (!Bundle.IsValid(body))
            Log.Warning("download error >>>>not a bundle: " + url);
        else if (FileUtils_Zanth.SafeWriteAllBytes_Zanth(GetBundlePath(url), body))
            GameArchitecture.Interface.SendEvent(new ResDownloadEndEvent(url));
    }

    protected override void OnDestroy()
    {
        foreach (var bundle in bundleDic_Zanth.Values)
            bundle.Dispose();
    }
}
