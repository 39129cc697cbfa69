namespace HostGameFramework.Runtime;

/// <summary>A picture or a bundle of pictures has come.</summary>
public sealed record ResDownloadEndEvent(string url);

/// <summary>How far the files of a game mode are.</summary>
public sealed record ResourceDownloadingEvent(
    int downloadMultiCurrCount,
    int downloadMultiNeedCount,
    ulong downloadMultiCurrSize,
    ulong downloadMultiTotalSize
);

public sealed record ResourceDownloadCompleteEvent;

public sealed record ResourceDownloadErrorEvent;

/// <summary>One bundle of the queue has come, or has not.</summary>
public sealed record AssetsBundleDownloadEndEvent(string abName, string url, bool succeed);
