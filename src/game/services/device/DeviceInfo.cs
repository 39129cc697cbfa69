namespace Zanth.Common;

/// <summary>The machine and the build, as reports bring them along.</summary>
public sealed class DeviceInfo
{
    public string operatingSystem = "",
        processorType = "";

    /// <summary>In megahertz.</summary>
    public int processorFrequency = -1;
    public int processorCount;

    /// <summary>In megabytes.</summary>
    public int systemMemorySize;
    public string deviceName = "",
        deviceModel = "";
    public int graphicsMemorySize;
    public string? platform,
        version,
        packageName;
    public int OSVersion;

    /// <summary>"(1080,1920)"</summary>
    public string? screenSize;
    public string? language,
        registerTime;
    public int curtruckindex,
        levelcount,
        wrenchcount;
}
