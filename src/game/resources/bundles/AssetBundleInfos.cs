namespace AssetBundles.Runtime.CustomAssetBundle;

/// <summary>Where a bundle comes from: with the game, with an update, or on demand.</summary>
public enum AssetBundleType
{
    LocalBundle,
    UpdateBundle,
    RemoteBundle,
}

public sealed class AssetBundleInfo
{
    /// <summary>The size in bytes.</summary>
    public long size;
    public AssetBundleType abType;
}

/// <summary>A table of the sizes and types of bundles. An unknown bundle counts as local and empty.</summary>
public sealed class AssetBundleInfos
{
    Dictionary<string, AssetBundleInfo> mBundleInfo = [];

    /// <param name="content">A JSON object of <see cref="AssetBundleInfo"/> by bundle name.</param>
    [Unused]
    public void Initialize(string content)
    {
        if (content == "")
            Log.Error("AssetBundleInfos empty!!");
        else
            mBundleInfo = JsonUtils_Zanth.SimpleFromJson_Zanth<Dictionary<string, AssetBundleInfo>>(content);
    }

    public long GetBundleSize(string bundleName) => Find(bundleName, nameof(GetBundleSize))?.size ?? 0;

    [Unused]
    public long GetBundlesSize(string[] names) => names.Sum(GetBundleSize);

    [Unused]
    public AssetBundleType GetBundleType(string bundleName) => Find(bundleName, nameof(GetBundleType))?.abType ?? default;

    [Unused]
    public string[] GetBundlesByType(AssetBundleType type) =>
        [.. from bundle in mBundleInfo where bundle.Value.abType == type select bundle.Key];

    AssetBundleInfo? Find(string name, string caller)
    {
        if (name == "")
            Log.Error($"{caller} bundleName empty!");
        return mBundleInfo.GetValueOrDefault(name);
    }
}
