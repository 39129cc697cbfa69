using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Sdk.ThinkingAnalytics;
using Zanth.Utils;

namespace Zanth.Common;

/// <summary>The game's access to the device, the operating system and server reports.</summary>
public sealed partial class Platform : MonoSingleton<Platform>
{
    // ---- the device ----

    public string DeviceId => Engine.Device.Id;

    /// <summary>Returns the A/B test plan, 1 or 2, from the last character of the device id.</summary>
    public int GetDevicePlan() => PlanOf(1);

    public int GetDevicePlan2() => PlanOf(2);

    int PlanOf(int fromEnd) => DeviceId is var id && id.Length >= fromEnd && id[^fromEnd] % 2 == 1 ? 2 : 1;

    /// <summary>Returns a stable user group from 1 to 12, hashed from the device id.</summary>
    public int GetUserGroupIndex(string deviceId = "") =>
        (int)(
            Math.Abs(
                (long)BinaryPrimitives.ReadInt32LittleEndian(MD5.HashData(Encoding.UTF8.GetBytes(deviceId == "" ? DeviceId : deviceId)))
            ) % 12
        ) + 1;

    /// <summary>Describes the device for reports. The computer's name is left out because it often names its owner.</summary>
    public DeviceInfo GetSaveDeviceInfo() =>
        new()
        {
            operatingSystem = Engine.Device.System,
            processorType = System.Runtime.InteropServices.RuntimeInformation.ProcessArchitecture.ToString(),
            processorFrequency = Engine.Device.ProcessorMegahertz,
            processorCount = Engine.Device.ProcessorCount,
            systemMemorySize = Engine.Device.MemoryMegabytes,
            version = AppConfig_Zanth.ClientVersion,
            packageName = AppConfig_Zanth.AppId,
            screenSize = $"({Engine.Screen.Width:0},{Engine.Screen.Height:0})",
            language = Engine.Device.Language,
        };

    public string GetSaveDeviceInfoJson() => JsonUtils_Zanth.ToJson_Zanth(GetSaveDeviceInfo());

    /// <summary>Returns the two-letter country code, or an empty string when the system has none.</summary>
    public string GetSystemCountry() => Engine.Device.Region;

    /// <summary>Returns 0 when offline and 2 when online. Desktops never report 1, a metered connection.</summary>
    public int GetNetState() =>
        Uri.TryCreate(ServerDef_Zanth.GetServerHost(), UriKind.Absolute, out var server) && (server.IsLoopback || Engine.Device.IsOnline)
            ? 2
            : 0;

    /// <summary>Opens the store page where newer versions are offered.</summary>
    public void OpenAppStore(string appId)
    {
        if (!Engine.Device.OpenUrl(ServerDef_Zanth.StoreUrl))
            CommonTipPanel.ShowTip("coming_soon");
    }

    /// <summary>Returns the install attribution id, which is always empty on desktops.</summary>
    public string GetAdjustId() => "";

    /// <summary>Ends the program as if the player had closed its window.</summary>
    public void Quit() => GameLoop.RequestQuit();

    // ---- reports ----

    public void OnAFReportEvent(AFReportEvent reportEvent) =>
        ThinkingAnalyticsSdk.Instance?.Track("attribution", new() { ["name"] = reportEvent.ToString() });

    public void ReportPurchase(float price, string currencyCode) =>
        ThinkingAnalyticsSdk.Instance?.Track(
            "attribution",
            new()
            {
                ["name"] = nameof(AFReportEvent.IAP),
                ["revenue"] = price,
                ["currency"] = currencyCode,
            }
        );

    public void OnReportEvent<T>(ReportEvent eventType, T data) =>
        OnReportEvent(eventType, ReportKey.json, JsonUtils_Zanth.ToJson_Zanth(data));

    public void OnReportEvent(
        ReportEvent eventType,
        ReportKey parsemKey,
        string parsemValue,
        string extra1 = "",
        string extra2 = "",
        string extra3 = ""
    ) =>
        GameArchitecture.Interface.SendEvent(
            new WebPostReportEvent(eventType.ToString(), TextOf(parsemKey), parsemValue, extra1, extra2, extra3)
        );

    static string TextOf(ReportKey key) => key == ReportKey.unkown ? "" : key.ToString();

    public void OnUserOperationReportEvent(
        ReportEvent eventType,
        ReportKey parsemKey,
        string parsemValue,
        string extra1 = "",
        string extra2 = "",
        string extra3 = ""
    ) =>
        GameArchitecture.Interface.SendEvent(
            new WebPostReportOperationEvent(eventType.ToString(), TextOf(parsemKey), parsemValue, extra1, extra2, extra3)
        );
}
