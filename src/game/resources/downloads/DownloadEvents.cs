namespace HostGameFramework.Runtime;

/// <summary>An image or an image bundle has been downloaded.</summary>
public sealed record ResDownloadEndEvent(string url);

/// <summary>The progress of a game mode's downloads.</summary>
/// <param name="bundles">The names of all files of the batch. A panel knows by them which of several downloads it waits for.</param>
public sealed record ResourceDownloadingEvent(
    IEnumerable<string> bundles,
    int downloadMultiCurrCount,
    int downloadMultiNeedCount,
    ulong downloadMultiCurrSize,
    ulong downloadMultiTotalSize
);

public sealed record ResourceDownloadCompleteEvent(IEnumerable<string> bundles);

public sealed record ResourceDownloadErrorEvent(IEnumerable<string> bundles, string errorCode);

/// <summary>A download of the bundle queue has succeeded or failed.</summary>
public sealed record AssetsBundleDownloadEndEvent(string abName, string url, bool succeed);
