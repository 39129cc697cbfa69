namespace Zanth.Common;

/// <summary>The description of the device and the build that is attached to reports.</summary>
public sealed class DeviceInfo
{
    public string operatingSystem = "",
        processorType = "";

    /// <summary>The CPU frequency, in megahertz.</summary>
    public int processorFrequency = -1;
    public int processorCount;

    /// <summary>The size of the RAM, in megabytes.</summary>
    public int systemMemorySize;
    public string deviceName = "",
        deviceModel = "";
    public int graphicsMemorySize;
    public string? platform,
        version,
        packageName;
    public int OSVersion;

    /// <summary>The screen size, formatted as "(1080,1920)".</summary>
    public string? screenSize;
    public string? language,
        registerTime;
    public int curtruckindex,
        levelcount,
        wrenchcount;
}
