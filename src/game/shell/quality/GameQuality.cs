namespace Zanth.Common;

/// <summary>How strong a machine is.</summary>
public enum DevicePerformanceLevel { Lowest, Low, Middle, High, Ultra }

/// <summary>What the picture may cost.</summary>
public sealed class GameQuality : MonoSingleton_Zanth<GameQuality>
{
    /// <summary>Desktops count as the strongest.</summary>
    public DevicePerformanceLevel GetDevicePerformanceLevel() => DevicePerformanceLevel.Ultra;

    public void Init() { }
    public void Set2DRender() { }
    public void Set3DRender() { }
}
