namespace AssetBundles.Runtime.CustomAssetBundle;

/// <summary>One download into memory. Its object returns to a pool when it is disposed.</summary>
public sealed class ResourceWebRequester : ResourceAsyncOperation
{
    static readonly PerRun<Queue<ResourceWebRequester>> pool = new(static () => []);
    static readonly PerRun<int> sequence = new(static () => 0);

    bool mIsAssetBundle;

    /// <summary>The number of this object, counted from 1.</summary>
    public int Sequence { get; } = ++sequence.Value;
    public string assetBundleName { get; private set; } = "";
    public string url { get; private set; } = "";

    /// <summary>The HTTP request, or null before the start.</summary>
    public Transfer? WebRequest { get; private set; }

    ResourceWebRequester() { }

    public static ResourceWebRequester Get() => pool.Value.TryDequeue(out var free) ? free : new();

    public static void Recycle(ResourceWebRequester requester) => pool.Value.Enqueue(requester);

    /// <param name="isAssetBundle">Whether a body that is not a bundle counts as an error.</param>
    public void Init(string name, string url, bool isAssetBundle)
    {
        assetBundleName = name;
        this.url = url;
        mIsAssetBundle = isAssetBundle;
        WebRequest = null;
    }

    public void Start()
    {
        if (Transfer.IsHttpUrl(url))
            WebRequest = new Transfer(url)
            {
                StallTimeoutSeconds = DownloadManager.InstanceZanth.Timeout,
                MaxBodyBytes = DownloadManager.MaxBundleBytes,
            }.Send();
        else
            Log.Error("资源加载失败：" + url);
    }

    public override bool IsDone() => WebRequest is null or { IsOver: true };

    public override float Progress() => WebRequest?.Progress ?? 0;

    /// <summary>The reason of a failure, or null.</summary>
    public string? error =>
        WebRequest == null ? "no web address"
        : WebRequest.Error != "" ? WebRequest.Error
        // A captive portal answers every request with its sign-in page and status 200.
        : mIsAssetBundle && WebRequest.Result == TransferResult.Success && !Bundle.IsValid(bytes) ? "the response is not a bundle"
        : null;

    public byte[] bytes => WebRequest?.Bytes ?? [];
    public string text => WebRequest?.Text ?? "";
    public long downloadedBytes => WebRequest?.Received ?? 0;

    public void Abort() => WebRequest?.Abort();

    public override void Dispose()
    {
        Abort();
        WebRequest = null;
        url = "";
        Recycle(this);
    }
}
