namespace AssetBundles.Runtime.ResLoad;

/// <summary>Loads the built-in assets: the configs and tables that the game needs before any other bundle.</summary>
public sealed class LoadResources : MonoSingleton_Zanth<LoadResources>
{
    const string FileName = "built-in.ab";

    readonly FrameQueue queue;
    Bundle? resources;

    public LoadResources() => queue = new(this);

    public override void OnSingletonInit_Zanth()
    {
        string file = AssetBundleUtility.GetStreamingAssetsFilePath(FileName);
        try
        {
            resources = Bundle.Open(FileName, file);
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Log.Error($"The built-in resources are missing: {e.Message}");
        }
    }

    /// <summary>Returns null when the asset is missing or of another type.</summary>
    public EngineObject? Load(Type type, string path) => resources?.Load(type, path);

    public T? Load<T>(string path)
        where T : EngineObject => (T?)Load(typeof(T), path);

    /// <summary>Queues the load. One asset is loaded per frame, in the order of the calls.</summary>
    public void LoadAsync<T>(string path, Action<T?> callback)
        where T : EngineObject => queue.Add(() => callback(Load<T>(path)));

    protected override void OnDestroy() => resources?.Dispose();
}
