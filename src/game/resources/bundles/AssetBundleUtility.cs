using System.Globalization;
using System.Numerics;

namespace AssetBundles.Runtime.CustomAssetBundle;

/// <summary>The paths of bundle files, and the choice between the shipped and the downloaded copy of a bundle.</summary>
public static partial class AssetBundleUtility
{
    static readonly PerRun<LocalBundleVersionConfigData?> mLocalBundleVersionConfigData = new(static () => null);

    /// <summary>The path of a shipped bundle.</summary>
    public static string GetStreamingAssetsFilePath(string assetPath) => GetStreamingAssetsDataPath(assetPath);

    /// <summary>The path of a file or folder of the shipped bundles. Without <paramref name="assetPath"/>, of all of them.</summary>
    public static string GetStreamingAssetsDataPath(string? assetPath = null) =>
        SafePath.Join(Path.Combine(Engine.Folders.Shipped, AssetBundleConfig.AssetBundlesFolderName), assetPath ?? "");

    /// <summary>The path of a downloaded bundle.</summary>
    public static string GetPersistentFilePath(string assetPath) => GetPersistentDataPath(assetPath);

    /// <summary>The path of a file or folder of the downloaded bundles. Without <paramref name="assetPath"/>, of all of them.</summary>
    public static string GetPersistentDataPath(string? assetPath = null) =>
        SafePath.Join(FileFunc.instance.GetPersistentPath(AssetBundleConfig.AssetBundlesFolderName), assetPath ?? "");

    public static bool CheckPersistentFileExists(string filePath) => File.Exists(GetPersistentDataPath(filePath));

    // ---- versions and timestamps of downloaded copies ----

    public static string GetPersistentBundleVersion(string name) => Engine.Preferences.GetText(Key(name, "version"));

    public static void SetPersistentBundleVersion(string name, string version)
    {
        Engine.Preferences.Set(Key(name, "version"), version);
        SetPersistentBundleChangeTimeSnap(name);
    }

    /// <summary>When the copy was downloaded or last opened, as a local timestamp in seconds; -1 when that is unknown.</summary>
    public static long GetPersistentBundleChangeTimeSnap(string name) =>
        long.TryParse(Engine.Preferences.GetText(Key(name, "changeTimeSnap")), CultureInfo.InvariantCulture, out long seconds)
            ? seconds
            : -1;

    public static void SetPersistentBundleChangeTimeSnap(string name)
    {
        Engine.Preferences.Set(
            Key(name, "changeTimeSnap"),
            ((long)(Engine.Clock.Local - DateTime.UnixEpoch).TotalSeconds).ToString(CultureInfo.InvariantCulture)
        );
        Engine.Preferences.Flush();
    }

    static string Key(string name, string what) => $"_AssetBundleUtility_{name}_{what}";

    // ---- choosing a copy ----

    /// <summary>Reads the versions of the shipped bundles, once in a run.</summary>
    public static LocalBundleVersionConfigData RefreshLocalAbVersionConfig() =>
        mLocalBundleVersionConfigData.Value ??=
            ConfigFunc.instance.GetLocalFile<LocalBundleVersionConfigData>("config/LocalBundleVersion") ?? new();

    /// <summary>The shipped copy's version; "" for a bundle that is not shipped.</summary>
    public static string GetApkInsideAssetBundleVersion(string name) =>
        RefreshLocalAbVersionConfig().data.GetValueOrDefault(name)?.version ?? "";

    /// <summary>The file to open: the downloaded copy when it is newer than the shipped one, or the only one.</summary>
    public static string GetAssetBundleFileUrl(string name)
    {
        if (!CheckPersistentFileExists(name) || !IsDownloadNewer(name))
            return GetStreamingAssetsFilePath(name);
        SetPersistentBundleChangeTimeSnap(name);
        return GetPersistentFilePath(name);
    }

    static bool IsDownloadNewer(string name)
    {
        string shipped = GetApkInsideAssetBundleVersion(name),
            stored = GetPersistentBundleVersion(name);
        return shipped == "" || CompareVersions(shipped, stored) < 0;
    }

    /// <summary>
    /// Returns 1 when the first version is newer, -1 when the second is, and else 0. Of each part only the digits at its start count, so
    /// "2.1.0-beta" equals "2.1". A missing part is 0.
    /// </summary>
    public static int CompareVersions(string versionA, string versionB)
    {
        BigInteger[] a = Numbers(versionA),
            b = Numbers(versionB);
        for (int i = 0; i < Math.Max(a.Length, b.Length); i++)
            if (a.ElementAtOrDefault(i).CompareTo(b.ElementAtOrDefault(i)) is var order and not 0)
                return order;
        return 0;
    }

    static BigInteger[] Numbers(string version) =>
        Array.ConvertAll(
            version.Split('.'),
            static part => BigInteger.Parse("0" + string.Concat(part.TakeWhile(char.IsAsciiDigit)), CultureInfo.InvariantCulture)
        );
}
