using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Text;

namespace Zanth.Common;

/// <summary>The game's access to the device, the operating system and server reports.</summary>
public sealed partial class Platform : MonoSingleton<Platform>, ICanGetModel, ICanSendEvent
{
    IPlatformFunction? system;

    IPlatformFunction PlatformFunction => system ??= new DesktopPlatformFunction();

    protected override void OnDestroy() => system?.Dispose();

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
            graphicsMemorySize = Engine.Device.GraphicsMegabytes,
            OSVersion = GetDeviceSystemVersion(),
            version = AppConfig_Zanth.ClientVersion,
            packageName = AppConfig_Zanth.AppId,
            screenSize = $"({Engine.Screen.Width:0},{Engine.Screen.Height:0})",
            language = GetSystemLanguageName(),
        };

    public string GetSaveDeviceInfoJson() => JsonUtils_Zanth.ToJson_Zanth(GetSaveDeviceInfo());

    public int GetDeviceSystemVersion() => PlatformFunction.GetSystemVersion();

    public int GetVersionCode() => TruckAppUpdateManager.VersionCodeStrToInt(AppConfig_Zanth.ClientVersion);

    /// <summary>Returns the system's language code without its region, such as "pt".</summary>
    public string GetSystemLanguageName() => Engine.Device.Language.Split('-')[0];

    /// <summary>Returns the two-letter country code, or an empty string when the system has none.</summary>
    public string GetSystemCountry() => Engine.Device.Region;

    /// <summary>Returns the height that the interface keeps free at the top of the screen, in layout units.</summary>
    public float GetSafeAreaMaxY() => Engine.Screen.SafeArea.Top;

    public float GetSafeAreaBottomMargin() => Engine.Screen.SafeArea.Bottom;

    /// <summary>What a developer has put in the place of the real network state, or null.</summary>
    [Runtime]
    public int? SimulatedNetState { get; set; }

    /// <summary>Returns 0 when offline and 2 when online. Desktops never report 1, a metered connection.</summary>
    public int GetNetState() => SimulatedNetState ?? RealNetState;

    static int RealNetState =>
        Uri.TryCreate(ServerDef_Zanth.GetServerHost(), UriKind.Absolute, out var server) && (server.IsLoopback || Engine.Device.IsOnline)
            ? 2
            : 0;

    /// <summary>Opens the store page where newer versions are offered. The tip lies above the question at the start.</summary>
    public void OpenAppStore(string appId)
    {
        if (!Engine.Device.OpenUrl(ServerDef_Zanth.StoreUrl))
            CommonTipPanel.ShowTip("update_ask", UILevel.Privacy);
    }

    [Unused]
    public void MoveTaskToBack() => Call(PlatformFunction.MoveTaskToBack);

    public bool CheckNotificationPermission() => Ask(PlatformFunction.CheckNotificationPermission, onFailure: true);

    public void OpenNotificationSettings() => Call(PlatformFunction.OpenNotificationSettings);

    public void OpenAppDetailSettings() => Call(PlatformFunction.OpenAppDetailSettings);

    public int GetGetApplicationExitReason() => Ask(PlatformFunction.GetApplicationExitReason, onFailure: -1);

    /// <summary>Calls the system or a service. Its failure is logged, and the game goes on.</summary>
    static void Call(Action call, [CallerMemberName] string caller = "") => Guard.Run($"Platform.{caller}", call);

    static T Ask<T>(Func<T> question, T onFailure, [CallerMemberName] string caller = "")
    {
        var answer = onFailure;
        Call(() => answer = question(), caller);
        return answer;
    }

    /// <summary>Ends the program as if the player had closed its window.</summary>
    public void Quit() => GameLoop.RequestQuit();

    // ---- reports ----

    /// <param name="IsSendToSdk">Whether the report is also logged as an app event.</param>
    public void OnReportEvent<T>(ReportEvent eventType, T data, bool IsSendToSdk = false) =>
        OnReportEvent(eventType, ReportKey.json, JsonUtils_Zanth.ToJson_Zanth(data), IsSendToSdk: IsSendToSdk);

    /// <param name="IsSendToSdk">Whether the report is also logged as an app event, without its extras.</param>
    public void OnReportEvent(
        ReportEvent eventType,
        ReportKey parsemKey,
        string parsemValue,
        string extra1 = "",
        string extra2 = "",
        string extra3 = "",
        bool IsSendToSdk = false
    )
    {
        string key = TextOf(parsemKey);
        Log.Info($"WB Report: {eventType}, {key}, {parsemValue}");
        this.SendEvent(new WebPostReportEvent(eventType.ToString(), key, parsemValue, extra1, extra2, extra3));
        if (IsSendToSdk)
            FireBaseSDK.InstanceZanth.FireBaseReport(eventType.ToString(), key, parsemValue);
    }

    [Unused]
    public void ReportFireBaseException(Exception exception) => FireBaseSDK.InstanceZanth.FireBaseReportException(exception);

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
