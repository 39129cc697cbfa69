using HostGameFramework.Runtime;
using Zanth.Utils;

namespace Zanth.ResLoad;

// This part loads bundles by URL, such as the table's backgrounds.
public sealed partial class LoadImageMgr_Zanth
{
    readonly Dictionary<string, Bundle> bundleDic_Zanth = [];
    readonly SharedLoads bundles;
    Bundle? BgAB_Zanth;

    /// <summary>
    /// A coroutine, for the caller to start, that loads a bundle from the cache or the server. On failure there is no callback.
    /// </summary>
    public IEnumerator LoadBundle_Zanth(string url, Action<Bundle>? loadEnd, Action<float, int>? downloadAction = null, int index = -1)
    {
        var bundle = Open(url, GetBundlePath(url));
        if (bundle == null)
        {
            yield return bundles.Await(url, downloadAction, index);
            bundle = Open(url, GetBundlePath(url));
        }
        if (bundle != null)
            loadEnd?.Invoke(bundle);
    }

    /// <summary>Runs <see cref="LoadBundle_Zanth"/> on the manager, so that it goes on when the caller is destroyed.</summary>
    public void LoadAbRes(string url, Action<Bundle>? loadEnd, Action<float, int>? downloadAction = null, int index = -1) =>
        StartRoutine(LoadBundle_Zanth(url, loadEnd, downloadAction, index));

    /// <summary>Opens a local bundle file, such as a shipped one.</summary>
    public IEnumerator LoadBundleLocal_Zanth(string file, Action<Bundle>? loadEnd)
    {
        if (Open(file, file) is { } bundle)
            loadEnd?.Invoke(bundle);
        yield break;
    }

    public bool CheckIsDownloading_Zanth(string? url) => url != null && bundles.IsRunning(url);

    /// <summary>The path of the URL's cache file, whether or not it exists.</summary>
    public string GetBundlePath(string url) => ImageFiles.PathOf(url, ".ab");

    /// <summary>Makes this the bundle of the table's background. The previous one is unloaded, but its loaded assets stay.</summary>
    public void UpdateBgRes_Zanth(Bundle bundle)
    {
        if (BgAB_Zanth != null && BgAB_Zanth != bundle)
        {
            foreach (var (url, known) in bundleDic_Zanth)
                if (known == BgAB_Zanth)
                    bundleDic_Zanth.Remove(url);
            BgAB_Zanth.Unload(withAssets: false);
        }
        BgAB_Zanth = bundle;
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
