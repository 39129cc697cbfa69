using HostGameFramework.Runtime;
using Zanth.Utils;

namespace Zanth.ResLoad;

// Bundles by their address, such as the table's backgrounds.
public sealed partial class LoadImageMgr_Zanth
{
    readonly Dictionary<string, Bundle> bundleDic_Zanth = [];
    readonly SharedLoads bundles;
    Bundle? BgAB_Zanth;

    /// <summary>A routine for the caller's own component. A bundle that cannot be had is not called back.</summary>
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

    /// <summary>The same, whatever becomes of the caller.</summary>
    public void LoadAbRes(string url, Action<Bundle>? loadEnd, Action<float, int>? downloadAction = null, int index = -1) =>
        StartRoutine(LoadBundle_Zanth(url, loadEnd, downloadAction, index));

    /// <summary>One that is here already, such as a shipped one, by its file.</summary>
    public IEnumerator LoadBundleLocal_Zanth(string file, Action<Bundle>? loadEnd)
    {
        if (Open(file, file) is { } bundle)
            loadEnd?.Invoke(bundle);
        yield break;
    }

    public bool CheckIsDownloading_Zanth(string? url) => url != null && bundles.IsRunning(url);

    /// <summary>Where the bundle of an address lies, or will.</summary>
    public string GetBundlePath(string url) => ImageFiles.PathOf(url, ".ab");

    /// <summary>From now on the table's background comes from this bundle. What was taken from the one before stays.</summary>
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
        where T : Thing => (T?)BgAB_Zanth?.Load(typeof(T), name);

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

    IEnumerator FetchBundle(string url, SharedLoad coming)
    {
        yield return SharedLoads.Download(url, coming, timeout: 15);
        if (coming.Transfer is not { Result: TransferResult.Success, Bytes: var body })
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
