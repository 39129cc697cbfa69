namespace AssetBundles.Runtime.Downloader;

/// <summary>Describes one file to download.</summary>
public sealed class BundleInfo
{
    public string version = "";
    public string url = "";
    public string md5 = "";

    /// <summary>The file's size in bytes, or 0 when it is unknown.</summary>
    public ulong size;

    /// <summary>The file's path relative to both savePath and tempSavePath. It may contain folders.</summary>
    public string fileName = "";
    public string savePath = "";
    public string tempSavePath = "";

    /// <summary>The error, which is set when the download has failed.</summary>
    public string? errorCode;

    /// <summary>Describes a bundle of the configuration, to be downloaded into the folder of the bundles.</summary>
    public static BundleInfo Of(string name, AbConfigData bundle) =>
        new()
        {
            url = bundle.Url,
            md5 = bundle.md5 ?? "",
            size = (ulong)Math.Max(0, bundle.byteSize),
            fileName = name,
            savePath = AssetBundleUtility.GetPersistentDataPath(),
            tempSavePath = FileFunc.instance.GetPersistentPath("temp"),
        };

    /// <summary>How the error of a download begins that the disk has no room for.</summary>
    internal const string NoRoom = "no room";

    /// <summary>Whether the error means that the disk has no room for the file.</summary>
    public static bool IsDiskError(string errorCode) => errorCode.StartsWith("errorCode:" + NoRoom);

    /// <summary>Whether the error means that the connection failed or stalled.</summary>
    public static bool IsConnectionError(string errorCode) =>
        errorCode.EndsWith($"result:{TransferResult.ConnectionError}") || errorCode.EndsWith($"result:{TransferResult.InProgress}");

    public string GetFileFullPath() => SafePath.Join(savePath, fileName);

    /// <summary>The folder in which an archive would be unpacked.</summary>
    [Unused]
    public string GetTempUnzipFileSavePath() => SafePath.Join(savePath, "__temp");

    public string GetDownloadingTempFullPath() => SafePath.Join(tempSavePath, fileName + ".temp");
}
