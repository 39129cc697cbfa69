using System.Runtime.InteropServices;
using static Sdk.ThinkingAnalytics.ApplicationExitReasonTAEvent;

namespace Sdk.ThinkingAnalytics;

// This part reports what the computer can draw, and why the last run ended.

partial class ThinkingAnalyticsSdk
{
    public const string DeviceReportKey = "ReportDeviceInfo_3";

    /// <summary>Reports the device once for each installation. A report that fails is not tried again.</summary>
    public void ReportDeviceInfo(bool force)
    {
        if (!force && GameStorageTool.LoadInt(DeviceReportKey, 0) != 0)
            return;
        GameStorageTool.SaveInt(DeviceReportKey, 1);
        try
        {
            DescribeDevice().Track();
        }
        catch (Exception e)
        {
            Log.Error($"ReportDeviceInfo message = {e.Message}");
        }
    }

    static DeviceInfoTAEvent DescribeDevice()
    {
        var device = Engine.Device;
        var quality = GameQuality.InstanceZanth;
        return new()
        {
            graphicsDeviceType = $"{device.GraphicsInterface}",
            platform = RuntimeInformation.RuntimeIdentifier,
            // A computer's name often names its owner, so its CPU and GPU stand for its model.
            deviceModel = $"{device.Processor} {device.GpuName}".Trim(),
            operatingSystem = device.System,
            systemBit = nint.Size * 8,
            performanceLevel = $"{quality.GetDevicePerformanceLevel()}",
            // The renderer uses no compressed texture formats, and draws straight into the back buffer.
            supportAstc = bool.FalseString,
            supportETC2 = bool.FalseString,
            requiresSrgbBlitToBackbuffer = bool.FalseString,
            refreshRate = device.RefreshRate,
            supportMSAA2x = quality.GetSupportedMSAASampleCount(2) > 1,
            supportMSAA4x = quality.GetSupportedMSAASampleCount(4) > 3,
        };
    }

    static void ReportApplicationExitInfo()
    {
        int reason = Platform.Instance.GetGetApplicationExitReason();
        if (reason is not (<= REASON_UNKNOWN or REASON_SIGNALED or REASON_USER_REQUESTED or REASON_USER_STOPPED or REASON_OTHER))
            new ApplicationExitReasonTAEvent { reason = reason }.Track();
    }
}
