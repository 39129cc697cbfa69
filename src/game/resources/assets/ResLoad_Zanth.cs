namespace Zanth.ResLoad;

/// <summary>
/// Loads every asset that the game shows or plays, by path: "common/UI/texture/photo/photo_logo.png" is in the bundle "common.ab". An empty
/// bundle name means the built-in resources.
/// </summary>
public sealed class ResLoad_Zanth : MonoSingleton_Zanth<ResLoad_Zanth>
{
    /// <summary>True once <see cref="Init"/> has run.</summary>
    public bool initEnd { get; private set; }

    /// <param name="manifestFileName">The manifest bundle, which is named after the platform.</param>
    /// <param name="allAbDependencies">The server's bundle list with dependencies, which is merged with the shipped one.</param>
    public void Init(string manifestFileName, IReadOnlyDictionary<string, List<string>> allAbDependencies, int useType)
    {
        ResourcesLoad.Init(manifestFileName, allAbDependencies, useType);
        initEnd = true;
        InlineIcons.Source = new GlyphSheets(GetGlyphSetting).Find;
    }

    /// <summary>Returns null when the asset is missing or of another type.</summary>
    public T? GetAssetCache_Zanth_Zanth<T>(string assetName, string? bundleName = null)
        where T : EngineObject => ResourcesLoad.GetAsset<T>(assetName, bundleName ?? AssetBundleRes.Of(assetName));

    public void GetAssetAsync<T>(string assetName, string? bundleName, Action<T?> callback)
        where T : EngineObject => ResourcesLoad.GetAssetAsync(assetName, bundleName, callback);

    public bool IsAssetBundleHaveTargetAsset(string assetName, string bundleName) =>
        ResourcesLoad.IsAssetBundleHaveTargetAsset(assetName, bundleName);

    /// <summary>Keeps the bundle loaded until the game ends.</summary>
    public void SetBundleResident(string bundleName) => ResourcesLoad.SetBundleResident(bundleName);

    [Unused]
    public void PreloadAssetBundle(string bundleName) => ResourcesLoad.GetAssetBundle(bundleName);

    /// <summary>Decrements the asset's reference count. Releasing a bundle's last asset unloads the bundle.</summary>
    /// <param name="obj">The asset itself, which is needed for a built-in one.</param>
    [Unused]
    public void ReleaseAsset(string assetName, string? bundleName, EngineObject? obj = null) =>
        ResourcesLoad.ReleaseAsset(assetName, bundleName, obj);

    /// <param name="unloadAllLoadedObjects">Whether the assets that were loaded from the bundle are destroyed too.</param>
    public void UnloadBundle(string bundleName, bool unloadAllLoadedObjects)
    {
        Log.Info("pelvane UnloadBundle: " + bundleName);
        ResourcesLoad.UnloadBundle(bundleName, unloadAllLoadedObjects);
    }

    [Unused]
    public string GetFirstName(string? path) => path?.Split('/')[0] ?? "";

    /// <summary>Loads the layout of the inline icons' sprite sheet.</summary>
    public TextAsset? GetGlyphSetting() => GetAssetCache_Zanth_Zanth<TextAsset>("font/Glyph Settings.asset", AssetBundleRes.FontAb);
}

/// <summary>The asset source through which the engine and its templates load the game's assets.</summary>
public sealed class GameAssets : IAssetSource
{
    public EngineObject? Load(Type kind, string path, string? bundle) =>
        ResourcesLoad.GetAsset(kind, path, bundle ?? AssetBundleRes.Of(path));
}
