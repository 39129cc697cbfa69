namespace AssetBundles.Runtime.Downloader;

/// <summary>One file to fetch.</summary>
public sealed class BundleInfo
{
    public string version = "";
    public string url = "";
    public string md5 = "";

    /// <summary>In bytes; 0 when it is not known.</summary>
    public ulong size;

    /// <summary>Below both folders; it may hold folders of its own.</summary>
    public string fileName = "";
    public string savePath = "";
    public string tempSavePath = "";

    /// <summary>Set when the download has failed.</summary>
    public string? errorCode;

    /// <summary>No answer came, or it stopped coming.</summary>
    public static bool BlamesConnection(string errorCode) =>
        errorCode.EndsWith($"result:{TransferResult.ConnectionError}") || errorCode.EndsWith($"result:{TransferResult.InProgress}");

    public string GetFileFullPath() => InnerPath.Join(savePath, fileName);

    public string GetDownloadingTempFullPath() => InnerPath.Join(tempSavePath, fileName + ".temp");
}
