/*
 * Holds the lookup data for the ratings: GPU scores by name and fixed levels by device model. GPU
 * names are in capitals because the code compares them, case-sensitively, with a name it has put
 * in capitals. EvaluateGPU takes the longest match, so "MALI-G57 MC2" scores 1.5 although
 * "MALI-G57" matches too, while GetMaliGPUScore stops at the first match, so the order of rows
 * matters there. Model keys ignore case and omit "HUAWEI", which CheckDeviceLevel strips before
 * its lookup.
 */
namespace Zanth.Common;

partial class DevicePerformanceChecker
{
    /// <summary>
    /// EvaluateGPU uses this only when no row matches and the graphics memory is zero or less;
    /// otherwise an unmatched GPU is scored by its memory size.
    /// </summary>
    const decimal UnknownGPUScore = 2.25m;

    /// <summary>The scores of GPUs, matched by a substring of their names.</summary>
    static readonly (string Name, decimal Score)[] mGPUScores =
    [
        ("IMMORTALIS-G715", 4.5m),
        ("MALI-G725", 5),
        ("MALI-G720", 5),
        ("MALI-G625", 4),
        ("MALI-G615", 4),
        ("MALI-G610", 3.5m),
        ("MALI-G510", 3),
        ("MALI-G57", 3),
        ("MALI-G68", 3),
        ("MALI-G52", 2),
        ("MALI-G57 MC2", 1.5m),
        ("MALI-G52 MC2", 1),
        ("MALI-G52 2EE", .5m),
        ("MALI-G715", 4),
        ("MALI-G710", 4),
        ("MALI-G78", 3.5m),
        ("MALI-G77", 3),
        ("MALI-G76", 3),
        ("MALI-G72", 2.5m),
        ("MALI-G71", 2),
        ("MALI-G51", 1),
        ("MALI-T880", 1.6m),
        ("MALI-T860", 1.5m),
        ("MALI-T830", 1.4m),
        ("MALI-T820", 1.3m),
        ("MALI-T800", 1.2m),
        ("MALI-T760", 1.1m),
        ("MALI-T720", 1),
        ("ADRENO 830", 5),
        ("ADRENO 750", 5),
        ("ADRENO 740", 4.5m),
        ("ADRENO 730", 4),
        ("ADRENO 725", 3.5m),
        ("ADRENO 720", 3),
        ("ADRENO 690", 2.8m),
        ("ADRENO 660", 2.8m),
        ("ADRENO 650", 2.8m),
        ("ADRENO 640", 2.8m),
        ("ADRENO 630", 2.3m),
        ("ADRENO 620", 2.3m),
        ("ADRENO 618", 2.3m),
        ("ADRENO 616", 2),
        ("ADRENO 615", 2),
        ("ADRENO 540", 1.5m),
        ("ADRENO 530", 1.5m),
        ("ADRENO 512", 1.5m),
        ("ADRENO 510", 1),
        ("ADRENO 506", 1),
        ("APPLE GPU 16-CORE", 5),
        ("APPLE GPU 14-CORE", 4.5m),
        ("APPLE GPU 12-CORE", 4),
        ("APPLE GPU 10-CORE", 4),
        ("APPLE GPU 8-CORE", 3.5m),
        ("APPLE GPU 6-CORE", 3),
        ("APPLE GPU", 2.5m),
    ];

    /// <summary>Fixed levels for device models that are slower than their specifications suggest.</summary>
    static readonly Dictionary<string, DevicePerformanceLevel> mDeviceWhitelist = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Yale-L61A"] = DevicePerformanceLevel.Low,
        ["Yale-L61D"] = DevicePerformanceLevel.Low,
        ["Yale-L71A"] = DevicePerformanceLevel.Low,
        ["BAL-AL00"] = DevicePerformanceLevel.Low,
    };
}
