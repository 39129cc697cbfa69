namespace HostGameFramework.Runtime;

/// <summary>An image or an image bundle has been downloaded.</summary>
public sealed record ResDownloadEndEvent(string url);

/// <summary>The progress of a game mode's downloads.</summary>
public sealed record ResourceDownloadingEvent(
    int downloadMultiCurrCount,
    int downloadMultiNeedCount,
    ulong downloadMultiCurrSize,
    ulong downloadMultiTotalSize
);

public sealed record ResourceDownloadCompleteEvent;

public sealed record ResourceDownloadErrorEvent(string errorCode);

/// <summary>A download of the bundle queue has succeeded or failed.</summary>
public sealed record AssetsBundleDownloadEndEvent(string abName, string url, bool succeed);
