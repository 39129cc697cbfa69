namespace Zanth;

/// <summary>A part of a vehicle that steps fit, take off or paint.</summary>
public sealed class TruckPartConfigData
{
    public string modelId = "";

    /// <summary>They come and go with it.</summary>
    public List<string> childModel = [];

    /// <summary>Pairs of a chosen colour and the one that this part takes for it.</summary>
    public List<List<string>> colorMap = [];
    public string iconName = "";

    /// <summary>Clips of the vehicle.</summary>
    public string uninstallAni = "",
        installAni = "",
        paintAni = "";
}
