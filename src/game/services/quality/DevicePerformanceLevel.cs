namespace Zanth.Common;

/// <summary>The performance class of a device.</summary>
public enum DevicePerformanceLevel
{
    Lowest,
    Low,
    Middle,
    High,
    Ultra,
}
