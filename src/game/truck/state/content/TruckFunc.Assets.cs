namespace Zanth;

// This part loads the assets of a vehicle's bundle, other than its configs.
public sealed partial class TruckFunc
{
    const string BundleFolder = "truckasset",
        TruckTemplate = "prefab/truck.prefab";
    public const string SharedSounds = "common/sound/truck/";

    static ResLoad_Zanth Assets => ResLoad_Zanth.InstanceZanth;

    public static string GetTruckAssetBundleName(int truckId) => $"{BundleFolder}/truck_{truckId}.ab";

    public static string GetTruckFolder(int truckId) => $"truckAsset/truck_{truckId}";

    /// <param name="file">A path relative to the vehicle's folder, such as "texture/stepIcon/bumper.png".</param>
    public static string GetTruckFilePath(int truckId, string file) => $"{GetTruckFolder(truckId)}/{file}";

    static bool HasAsset(int truckId, string path) => Assets.IsAssetBundleHaveTargetAsset(path, GetTruckAssetBundleName(truckId));

    /// <summary>Loads an asset from a vehicle's bundle. A missing asset logs an error and gives null.</summary>
    public static T? GetTruckAsset<T>(int truckId, string file)
        where T : EngineObject => Assets.GetAssetCache_Zanth_Zanth<T>(GetTruckFilePath(truckId, file));

    /// <summary>
    /// Whether the vehicle's prefab exists. A server table may name a vehicle that has no URL and was not shipped either.
    /// </summary>
    public static bool HasTruckTemplate(int truckId) => HasAsset(truckId, GetTruckAssetPath(truckId));

    public static string GetTruckAssetPath(int truckId) => GetTruckFilePath(truckId, TruckTemplate);

    /// <param name="withInit">Whether to apply the player's progress at once.</param>
    /// <returns>The vehicle, or null when its bundle is missing.</returns>
    public Truck? CreateTruck(int truckId, Transform truckRoot, bool withInit)
    {
        var truck = GetTruckAsset<SceneObject>(truckId, TruckTemplate) is { } template
            ? template.Instantiate(truckRoot).Get<Truck>()
            : null;
        if (withInit)
            truck?.InitTruck(truckId);
        CheckDeleteOldTruckResource();
        return truck;
    }

    public SceneObject? GetTruckTimeLineTemplate(int truckId) => GetTruckAsset<SceneObject>(truckId, "prefab/TimelineRoot.prefab");

    public Sprite? GetStepIconByStepId(int truckId, int stepId) =>
        GetTruckAsset<Sprite>(truckId, $"texture/stepIcon/{GetStepIconNameByBuildId(stepId, truckId)}.png");

    // ---- decals ----

    /// <summary>Returns a decal's texture for a part, or null when it has none for that part.</summary>
    public Texture? GetTruckThemeTexture(int truckId, string themeId, string modelId) =>
        IsModelHaveMatchThemeTexture(truckId, themeId, modelId)
            ? Assets.GetAssetCache_Zanth_Zanth<Texture>(GetTruckThemeTexturePath(truckId, themeId, modelId))
            : null;

    public bool IsModelHaveMatchThemeTexture(int truckId, string themeId, string modelId) =>
        ThemeTextureName(truckId, themeId, modelId) != "";

    public string GetTruckThemeTexturePath(int truckId, string themeId, string modelId) =>
        GetTruckFilePath(truckId, $"texture/modelTexture/{ThemeTextureName(truckId, themeId, modelId)}.png");

    string ThemeTextureName(int truckId, string themeId, string modelId)
    {
        var theme = GetTruckThemeConfigData(truckId, themeId);
        return theme.textureName.ElementAtOrDefault(theme.relateModel.IndexOf(modelId)) ?? "";
    }

    /// <summary>
    /// Returns a decal's material: the one named after its texture if useMat is set and it exists, otherwise the vehicle's default. The
    /// material is shared and must not be modified.
    /// </summary>
    public Material? GetDecalMaterial(int truckId, string themeId, string modelId, bool useMat)
    {
        string picture = ThemeTextureName(truckId, themeId, modelId),
            own = $"material/{(picture.EndsWith("_d", StringComparison.Ordinal) ? picture[..^2] : picture)}.mat";
        return GetTruckAsset<Material>(
            truckId,
            useMat && HasAsset(truckId, GetTruckFilePath(truckId, own)) ? own : "material/defaultMaterial.mat"
        );
    }

    // ---- sounds ----

    /// <summary>Finds a sound in the vehicle's bundle, then in the common bundle. Both strings are empty when neither has it.</summary>
    public (string Path, string Bundle) GetTruckSoundPathAnAbName(string audioName, int truckId)
    {
        string own = GetTruckFilePath(truckId, $"sound/{audioName}.mp3"),
            shared = $"{SharedSounds}{audioName}.mp3";
        if (HasAsset(truckId, own))
            return (own, GetTruckAssetBundleName(truckId));
        return Assets.IsAssetBundleHaveTargetAsset(shared, AssetBundleRes.CommonAb) ? (shared, AssetBundleRes.CommonAb) : ("", "");
    }

    // ---- disk cache ----

    /// <summary>Deletes the least recently used vehicle bundles when too many are cached. They are downloaded again when needed.</summary>
    public void CheckDeleteOldTruckResource()
    {
        string folder = AssetBundleUtility.GetPersistentDataPath(BundleFolder);
        int keep = GlobalFunc.instance.GetLocalMaxSaveTruckResourceCount();
        if (keep <= 0 || !Directory.Exists(folder))
            return;
        string current = GetTruckAssetBundleName(TruckDataQuery.InstanceZanth.GetCurTruckId());
        var bundles = Directory.GetFiles(folder, "*.ab").Select(static file => $"{BundleFolder}/{Path.GetFileName(file)}");
        foreach (string bundle in bundles.OrderBy(AssetBundleUtility.GetPersistentBundleChangeTimeSnap).SkipLast(keep))
        {
            if (bundle == current || LoadAssetBundle.InstanceZanth.IsAssetBundleLoaded(bundle))
                continue;
            Log.Info(
                $"[TruckResource] 删除旧资源：{bundle}，最后访问时间戳：{AssetBundleUtility.GetPersistentBundleChangeTimeSnap(bundle)}"
            );
            FileUtils_Zanth.SafeDeleteFile_Zanth(AssetBundleUtility.GetPersistentDataPath(bundle));
        }
    }
}
