namespace Zanth.Common;

/// <summary>How strong a machine is.</summary>
public enum DevicePerformanceLevel
{
    Lowest,
    Low,
    Middle,
    High,
    Ultra,
}
