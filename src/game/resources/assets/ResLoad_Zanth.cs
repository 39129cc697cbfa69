using AssetBundles.Runtime.CustomAssetBundle;
using AssetBundles.Runtime.ResLoad;

namespace Zanth.ResLoad;

/// <summary>
/// Every asset that the game shows or plays is loaded here, by its path: "common/UI/texture/photo/photo_logo.png" lies in
/// "common.ab". An empty name of a bundle means the built-in resources.
/// </summary>
public sealed class ResLoad_Zanth : MonoSingleton_Zanth<ResLoad_Zanth>
{
    /// <summary>True once <see cref="Init"/> has run.</summary>
    public bool initEnd { get; private set; }

    /// <param name="manifestFileName">The platform's name.</param>
    /// <param name="allAbDependencies">Bundles that the server knows beside the shipped ones, with what each needs.</param>
    public void Init(string manifestFileName, IReadOnlyDictionary<string, List<string>> allAbDependencies, int useType)
    {
        LoadAssetBundle.InstanceZanth.Init(manifestFileName, allAbDependencies, useType);
        initEnd = true;
        InlineIcons.Source = new GlyphSheets(GetGlyphSetting).Find;
    }

    /// <summary>Null when it is missing or of another kind.</summary>
    public T? GetAssetCache_Zanth_Zanth<T>(string assetName, string? bundleName = null)
        where T : Thing => ResourcesLoad.GetAsset<T>(assetName, bundleName ?? AssetBundleRes.Of(assetName));

    public void GetAssetAsync<T>(string assetName, string? bundleName, Action<T?> callback)
        where T : Thing => ResourcesLoad.GetAssetAsync(assetName, bundleName, callback);

    public bool IsAssetBundleHaveTargetAsset(string assetName, string bundleName) =>
        ResourcesLoad.IsAssetBundleHaveTargetAsset(assetName, bundleName);

    /// <summary>It stays open until the game ends.</summary>
    public void SetBundleResident(string bundleName) => LoadAssetBundle.InstanceZanth.SetBundleResident(bundleName);

    public void PreloadAssetBundle(string bundleName) => LoadAssetBundle.InstanceZanth.PreLoadAssetBundle(bundleName);

    /// <summary>One user of the asset less; the last one of a bundle closes it.</summary>
    public void ReleaseAsset(string assetName, string bundleName) => LoadAssetBundle.InstanceZanth.ReleaseAsset(bundleName, assetName);

    /// <param name="unloadAllLoadedObjects">Also what was taken from it.</param>
    public void UnloadBundle(string bundleName, bool unloadAllLoadedObjects)
    {
        Log.Info("pelvane UnloadBundle: " + bundleName);
        LoadAssetBundle.InstanceZanth.UnloadBundle(bundleName, unloadAllLoadedObjects);
    }

    public string GetFirstName(string? path) => path?.Split('/')[0] ?? "";

    /// <summary>How pictures stand in texts.</summary>
    public TextAsset? GetGlyphSetting() => GetAssetCache_Zanth_Zanth<TextAsset>("font/Glyph Settings.asset", AssetBundleRes.FontAb);
}

/// <summary>Lets the engine and its templates find the game's assets.</summary>
public sealed class GameAssets : IAssetSource
{
    public Thing? Load(Type kind, string path, string? bundle) => ResourcesLoad.GetAsset(kind, path, bundle ?? AssetBundleRes.Of(path));
}
