/*
 * Adds a memory score of at most 2, a GPU score of at most 5 and a CPU score of at most 3, and
 * turns the sum into a level. CheckDeviceLevel looks in the fixed model table first, and a match
 * there skips the scoring. Memory, frequency and core count are read once, when the object is
 * created; the other values are read at each use. Device readings go through ReadDevice, which
 * replaces a failed one with a fallback.
 */
namespace Zanth.Common;

/// <summary>Rates a phone's performance with up to ten points for its memory, GPU and CPU.</summary>
public sealed partial class DevicePerformanceChecker
{
    const int CPU_FREQ_HIGH = 2500,
        CPU_FREQ_MEDIUM = 1800; // MHz

    // These values are null when the device does not report them.
    readonly int? memory = ReadDevice<int?>(
        static phone => phone.MemoryMegabytes,
        null,
        "DevicePerformanceChecker >>> 获取内存错误  message="
    );
    readonly int? frequency = ReadDevice<int?>(
        static phone => phone.ProcessorMegahertz,
        null,
        "DevicePerformanceChecker >>> 获取CPU频率错误  message="
    );
    readonly int? count = ReadDevice<int?>(
        static phone => phone.ProcessorCount,
        null,
        "DevicePerformanceChecker >>> 获取CPU核心数错误  message="
    );

    /// <summary>
    /// Put in capitals to suit the score table, since Contains is case-sensitive.
    /// </summary>
    static string GpuName =>
        ReadDevice(static phone => phone.GpuName, "", "DevicePerformanceChecker >>> 获取GPU名错误 message=").ToUpperInvariant();

    static int GraphicsMegabytes =>
        ReadDevice(static phone => phone.GraphicsMegabytes, 0, "DevicePerformanceChecker 获取图形内存大小错误 message=");

    static string Model => ReadDevice(static phone => phone.Model, "", "DevicePerformanceChecker >>> 获取设备型号错误  message=");

    /// <summary>
    /// Takes a delegate so that the reading happens inside the try: an exception is logged and
    /// costs one value, not the whole rating. It is static because field initializers call it.
    /// </summary>
    static T ReadDevice<T>(Func<IDevice, T> read, T fallback, string errorPrefix)
    {
        try
        {
            return read(Engine.Device);
        }
        catch (Exception e)
        {
            Log.Error(errorPrefix + e.Message);
            return fallback;
        }
    }

    /// <summary>
    /// The caps at the end override the score: 2500 MB with full GPU and CPU points gives .25 + 5 +
    /// 3 = 8.25, which is High, yet the result is Low. Comparing null with a number is false, so an
    /// unreported value triggers no cap. Lowest comes only from the memory cap.
    /// </summary>
    public DevicePerformanceLevel CheckDeviceLevel()
    {
        // "HUAWEI Yale-L61A" becomes "Yale-L61A", the form of the table's keys.
        string model = Model.Replace("HUAWEI", "").Trim();
        if (mDeviceWhitelist.TryGetValue(model, out var known))
        {
            Log.Info($"DevicePerformanceChecker deviceModel {model} whitelistedLevel {known}");
            return known;
        }
        decimal score = EvaluateMemory() + EvaluateGPU() + EvaluateCPU();
        var level = score switch
        {
            >= 9 => DevicePerformanceLevel.Ultra,
            >= 7.5m => DevicePerformanceLevel.High,
            >= 5 => DevicePerformanceLevel.Middle,
            _ => DevicePerformanceLevel.Low,
        };
        Log.Info($"DevicePerformanceChecker deviceModel {model} score {score} devicePerformanceLevel {level}");

        // Too little memory or too weak a CPU caps the level, whatever the score.
        return memory < 2000 ? Cap("sysMemory < 2000 Lowest", DevicePerformanceLevel.Lowest)
            : memory < 3000 ? Cap("sysMemory < 3000 Low")
            : frequency < CPU_FREQ_MEDIUM ? Cap("cpuFreq < CPU_FREQ_MEDIUM Low")
            : count < 4 ? Cap("cpuCount <= 4 Low")
            : level;

        static DevicePerformanceLevel Cap(string why, DevicePerformanceLevel level = DevicePerformanceLevel.Low)
        {
            Log.Info("DevicePerformanceChecker " + why);
            return level;
        }
    }

    /// <summary>
    /// An unreported size matches none of the ranges and scores .25, like the smallest memory.
    /// </summary>
    public decimal EvaluateMemory()
    {
        decimal score = memory switch
        {
            >= 8192 => 2,
            > 6143 => 1.5m,
            > 4095 => 1,
            >= 3072 => .5m,
            _ => .25m,
        };
        Log.Info($"DevicePerformanceChecker memorySize {memory} memoryScore {score}");
        return score;
    }

    public decimal EvaluateGPU()
    {
        string name = GpuName;
        // Turns "ADRENO (TM) 650" into "ADRENO 650", without which no numbered Adreno row would
        // match.
        if (name.Contains("ADRENO"))
            name = name.Replace(" (TM)", "");
        int size = GraphicsMegabytes;
        var graphicsApi = ReadDevice<GraphicsInterface?>(
            static phone => phone.GraphicsInterface,
            null,
            "DevicePerformanceChecker >>> 获取图形API加成错误  message="
        );

        // The longest matching name is the most specific one.
        decimal score =
            mGPUScores
                .Where(row => name.Contains(row.Name))
                .OrderByDescending(static row => row.Name.Length)
                .Select(static row => (decimal?)row.Score)
                .FirstOrDefault()
            ?? size switch
            {
                <= 0 => UnknownGPUScore,
                > 4095 => 3.5m,
                > 2047 => 2.8m,
                < 1024 => 1,
                _ => 1.5m,
            };
        // The bonus comes before the limit: 4.5 with Vulkan is 5.4 and becomes 5. An unreported
        // interface earns no bonus.
        score = Math.Min(
            5,
            score
                * graphicsApi switch
                {
                    GraphicsInterface.OpenGLES3 => 1.1m,
                    GraphicsInterface.Metal or GraphicsInterface.Vulkan => 1.2m,
                    _ => 1,
                }
        );
        Log.Info($"DevicePerformanceChecker gpuName {name} graphicsDeviceType {graphicsApi} graphicsMemorySize {size} gpuScore {score}");
        return score;
    }

    /// <summary>
    /// Eight cores at 2400 MHz on ARM64 score .8 + 1.2 + .4 = 2.4. Unreported values fall into the
    /// lowest class. ARM64 is tested before ARM because its name contains both.
    /// </summary>
    public decimal EvaluateCPU()
    {
        string kind = ReadDevice(static phone => phone.Processor, "", "DevicePerformanceChecker >>> 获取处理器架构评错误  message=")
            .ToUpperInvariant();
        decimal score = Math.Min(
            3,
            count switch
            {
                > 7 => .8m,
                > 5 => .6m,
                > 3 => .4m,
                _ => .2m,
            }
                + frequency switch
                {
                    >= CPU_FREQ_HIGH => 1.8m,
                    >= CPU_FREQ_MEDIUM => 1.2m,
                    _ => .8m,
                }
                + (
                    kind.Contains("ARM64") || kind.Contains("ARM-V8") ? .4m
                    : kind.Contains("ARM") ? .2m
                    : 0
                )
        );
        Log.Info($"DevicePerformanceChecker cpuCount {count} cpuFreq {frequency} processorType {kind} cpuScore {score}");
        return score;
    }
}
