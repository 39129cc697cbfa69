using System.Text.RegularExpressions;

namespace Zanth.Common;

// This part rates the devices of single makers.
partial class DevicePerformanceChecker
{
    const decimal UnknownMaliScore = 2;

    static readonly (string Name, DevicePerformanceLevel Level)[] chipLevels =
    [
        .. from name in (string[])["M1", "M2", "M3", "M4", "M5"] select (name, DevicePerformanceLevel.Ultra),
        ("A14", DevicePerformanceLevel.Middle),
        .. from name in (string[])["A15", "A16", "A17"] select (name, DevicePerformanceLevel.High),
        .. from name in (string[])["A18", "A19"] select (name, DevicePerformanceLevel.Ultra),
    ];

    /// <summary>Rates a device by its chip, or by its memory when the chip is unknown.</summary>
    [Unused]
    public DevicePerformanceLevel CheckDeviceLevelIOS()
    {
        string name = GpuName;
        int graphics = GraphicsMegabytes,
            system = memory ?? 0;
        Log.Info($"GameQuality.CheckDeviceLevelIOS: graphics memory size = {graphics}, system memory size = {system}, gpuName = {name}");
        foreach (var (chip, level) in chipLevels)
            if (name.Contains(chip))
                return level;
        return (graphics, system) switch
        {
            (< 1000, _) or (_, < 3500) => DevicePerformanceLevel.Low,
            (_, <= 4999) => DevicePerformanceLevel.Middle,
            (< 2000, _) => DevicePerformanceLevel.High,
            _ => DevicePerformanceLevel.Ultra,
        };
    }

    /// <summary>Returns the score of the first known GPU whose name is part of this one.</summary>
    [Unused]
    public decimal GetMaliGPUScore(string name)
    {
        foreach (var (known, score) in mGPUScores)
            if (name.Contains(known))
                return score;
        return name.Contains("MALI") ? UnknownMaliScore : UnknownGPUScore;
    }

    public bool IsHuaweiDevice() => Model.ToUpperInvariant() is var model && (model.Contains("HUAWEI") || model.Contains("HONOR"));

    [Unused]
    public decimal GetChipsetBonus() => IsHuaweiDevice() ? 1.1m : 1;

    /// <summary>Returns the first three capital letters in a row, which name the model, or "" when there are none.</summary>
    [Unused]
    public string ExtractModelCode(string modelNumber) => ModelCode().Match(modelNumber).Value;

    [GeneratedRegex("[A-Z]{3}")]
    private static partial Regex ModelCode();
}
