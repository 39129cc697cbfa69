namespace Zanth;

/// <summary>A part of a vehicle that steps fit, take off or paint.</summary>
public sealed class TruckPartConfigData
{
    public string modelId = "";

    /// <summary>The parts that are shown and hidden together with this one.</summary>
    public List<string> childModel = [];

    /// <summary>Pairs of a chosen colour and the one that this part takes for it.</summary>
    public List<List<string>> colorMap = [];
    public string iconName = "";

    /// <summary>The names of the vehicle's clips that remove, install and paint the part.</summary>
    public string uninstallAni = "",
        installAni = "",
        paintAni = "";
}
