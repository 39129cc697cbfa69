/*
 * Holds the analytics events about the device, the way the last run ended and a received push
 * message. The caller sets the fields and then tracks the event.
 */
namespace Sdk.ThinkingAnalytics;

public sealed class DeviceInfoTAEvent() : AbstractTAEvent("deviceInfo_2")
{
    public string? graphicsDeviceType,
        platform,
        deviceModel,
        operatingSystem,
        performanceLevel;

    /// <summary>"True" or "False".</summary>
    public string? supportAstc,
        supportETC2,
        requiresSrgbBlitToBackbuffer;
    public int systemBit,
        refreshRate;
    public bool supportMSAA2x,
        supportMSAA4x;
}

/// <summary>Tracked at the start when the last run has ended abnormally.</summary>
public sealed class ApplicationExitReasonTAEvent() : AbstractTAEvent("application_exit_reason")
{
    /// <summary>
    /// The names and numbers match those of Android's ApplicationExitInfo, so a code from the
    /// system fits without translation. Do not renumber them.
    /// </summary>
    public const int REASON_UNKNOWN = 0,
        REASON_EXIT_SELF = 1,
        REASON_SIGNALED = 2,
        REASON_LOW_MEMORY = 3,
        REASON_CRASH = 4,
        REASON_CRASH_NATIVE = 5,
        REASON_ANR = 6,
        REASON_INITIALIZATION_FAILURE = 7,
        REASON_PERMISSION_CHANGE = 8,
        REASON_EXCESSIVE_RESOURCE_USAGE = 9,
        REASON_USER_REQUESTED = 10,
        REASON_USER_STOPPED = 11,
        REASON_DEPENDENCY_DIED = 12,
        REASON_OTHER = 13,
        REASON_FREEZER = 14,
        REASON_PACKAGE_STATE_CHANGE = 15,
        REASON_PACKAGE_UPDATED = 16;

    /// <summary>
    /// One of the constants above. Left unset it reads as REASON_UNKNOWN, which is 0.
    /// </summary>
    public int reason;
}

/// <summary>
/// FireBaseSDK.OnMessageReceived fills this from a push message. There notifytype is 0 when the
/// message has no such entry or its value is not a whole number.
/// </summary>
public sealed class PushMessageTAEvent() : AbstractTAEvent("pushstart")
{
    public string? notifytemplate,
        notifytitle;
    public int notifytype;
}
