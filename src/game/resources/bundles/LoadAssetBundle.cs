using Newtonsoft.Json;

namespace AssetBundles.Runtime.CustomAssetBundle;

/// <summary>How the server's bundle manifest is merged into the current one.</summary>
public enum ManifestUse
{
    Replace = 1,
    Add = 2,
    AddAndChange = 3,
}

/// <summary>Opens a bundle and its dependencies when one of its assets is first requested.</summary>
public sealed partial class LoadAssetBundle : MonoSingleton_Zanth<LoadAssetBundle>
{
    readonly Dictionary<string, AssetBundleRef> mBundlesDic = [];
    readonly FrameQueue queue;
    bool initialised;

    public LoadAssetBundle() => queue = new(this);

    /// <summary>Reads the manifest early, because the first scene is loaded before <see cref="Init"/> is called.</summary>
    public override void OnSingletonInit_Zanth() => SetManifestFile(AppConfig_Zanth.PlatFromName);

    /// <summary>Merges the server's manifest into the shipped one. A repeated call unloads every bundle first.</summary>
    public void Init(string manifestName, IReadOnlyDictionary<string, List<string>> allAbDependencies, int useType)
    {
        if (initialised)
        {
            UnloadAllBundles();
            SetManifestFile(manifestName);
        }
        initialised = true;
        queue.Clear();
        UpdateManifest(allAbDependencies, useType);
    }

    /// <summary>
    /// Adds the shipped bundles and their dependencies from the text asset "AssetBundleManifest" of the manifest bundle.
    /// </summary>
    void SetManifestFile(string manifestName)
    {
        string file = AssetBundleUtility.GetStreamingAssetsFilePath(manifestName);
        try
        {
            CombineManifest(ReadManifest(file), ManifestUse.Add);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or JsonException)
        {
            Log.Error($"AssetBundleManifest is not found! path : {file}: {e.Message}");
        }
    }

    /// <summary>Returns the shipped bundles and their dependencies.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static Dictionary<string, List<string>> ReadManifest(string file)
    {
        using var manifest = Bundle.Open(Path.GetFileName(file), file);
        var text =
            (TextAsset?)manifest.Load(typeof(TextAsset), "AssetBundleManifest")
            ?? throw new InvalidDataException($"{file} holds no list of bundles");
        return JsonUtils_Zanth.FormJson_Zanth<Dictionary<string, List<string>>>(text.Text);
    }

    /// <summary>Merges a manifest into the bundle table. An empty one changes nothing, and open bundles stay open.</summary>
    /// <param name="useType">A <see cref="ManifestUse"/>; other numbers do nothing.</param>
    public void UpdateManifest(IReadOnlyDictionary<string, List<string>> allAbDependencies, int useType)
    {
        if (allAbDependencies.Count == 0 || !Enum.IsDefined((ManifestUse)useType))
            return;
        var use = (ManifestUse)useType;
        if (use == ManifestUse.Replace)
            foreach (var (name, entry) in mBundlesDic)
                if (entry.assetBundle == null && !allAbDependencies.ContainsKey(name))
                    mBundlesDic.Remove(name);
        CombineManifest(allAbDependencies, use);
    }

    /// <summary>Adds the bundles that the table lacks, and changes the dependencies of the others unless the use is only to add.</summary>
    void CombineManifest(IReadOnlyDictionary<string, List<string>> allAbDependencies, ManifestUse use)
    {
        foreach (var (name, dependencies) in allAbDependencies)
            if (!mBundlesDic.TryGetValue(name, out var entry))
                mBundlesDic[name] = new(name, dependencies, OnUnDependenciesBundle);
            else if (use != ManifestUse.Add)
                entry.dependencies = dependencies;
    }

    // ---- assets ----

    /// <summary>Opens the bundle and its dependencies. Returns null and logs a warning when it is unknown or cannot be opened.</summary>
    public AssetBundleRef? PreLoadAssetBundle(string bundleName)
    {
        if (!mBundlesDic.TryGetValue(bundleName, out var entry))
        {
            Log.Warning($"AssetBundle {bundleName} for this platform not found");
            return null;
        }
        if (entry.assetBundle != null)
            return entry;
        entry.assetBundle = GetAssetBundle(bundleName);
        if (entry.assetBundle == null)
            return null;
        LoadBundledepend(entry);
        return entry;
    }

    /// <summary>Opens the bundles that an open bundle depends on.</summary>
    void LoadBundledepend(AssetBundleRef entry)
    {
        foreach (string needed in entry.dependencies)
            PreLoadAssetBundle(needed)?.AddDependedBundle(entry.bundleName);
    }

    void OnUnDependenciesBundle(IReadOnlyList<string> dependencies, string bundleName)
    {
        foreach (string needed in dependencies)
            mBundlesDic.GetValueOrDefault(needed)?.ReduceDependedCount(bundleName);
    }

    public bool IsAssetBundleHaveTargetAsset(string assetName, string bundleName) =>
        PreLoadAssetBundle(bundleName)?.assetBundle!.Contains(PathInBundle(assetName)) == true;

    /// <summary>Returns null when the asset is missing or of another type.</summary>
    public EngineObject? GetAsset(Type type, string assetName, string bundleName)
    {
        string path = PathInBundle(assetName);
        if (PreLoadAssetBundle(bundleName) is not { } entry || entry.assetBundle!.Load(type, path) is not { } asset)
            return null;
        entry.AddRef(path);
        return asset;
    }

    /// <summary>A config from the server may name an asset by the full path of its source.</summary>
    static string PathInBundle(string assetName) =>
        AssetBundleUtility.IsPackagePath(assetName) ? AssetBundleUtility.AssetsPathToPackagePath(assetName) : assetName;

    /// <summary>Makes a sprite of the whole texture, with its pivot in the middle.</summary>
    public static Sprite ChangeTexture2Sprite(Texture texture) => new(texture);

    /// <summary>
    /// Queues the load, one asset per frame. The callback runs at once when the asset is cached or the bundle is unknown.
    /// </summary>
    public void GetAssetAsync(Type type, string assetName, string bundleName, Action<EngineObject?> callback)
    {
        if (!mBundlesDic.TryGetValue(bundleName, out var entry) || entry.IsAssetLoaded(PathInBundle(assetName)))
            callback(GetAsset(type, assetName, bundleName));
        else
            queue.Add(() => callback(GetAsset(type, assetName, bundleName)));
    }

    /// <summary>Decrements the asset's reference count.</summary>
    public void ReleaseAsset(string bundleName, string assetName) =>
        mBundlesDic.GetValueOrDefault(bundleName)?.RemoveRef(PathInBundle(assetName));

    // ---- bundles ----

    [Unused]
    public bool CheckBundleHasLoaded(string bundleName) => IsAssetBundleLoaded(bundleName);

    public bool IsAssetBundleLoaded(string bundleName) => mBundlesDic.GetValueOrDefault(bundleName)?.assetBundle != null;

    public void SetBundleResident(string bundleName)
    {
        if (mBundlesDic.TryGetValue(bundleName, out var entry))
            entry.resident = true;
    }

    public void UnloadBundle(string bundleName, bool unloadAllLoadedObjects) =>
        mBundlesDic.GetValueOrDefault(bundleName)?.UnloadBundle(unloadAllLoadedObjects);

    /// <summary>Unloads every bundle, including the resident ones.</summary>
    public void UnloadAllBundles()
    {
        foreach (var entry in mBundlesDic.Values)
            entry.UnloadSelf();
        mBundlesDic.Clear();
    }

    protected override void OnDestroy() => UnloadAllBundles();
}
