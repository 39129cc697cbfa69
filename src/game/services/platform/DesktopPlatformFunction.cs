namespace Zanth.Common;

/// <summary>A desktop keeps neither a notification permission nor the reason of an exit for a program, so this class keeps them itself.</summary>
public sealed class DesktopPlatformFunction : IPlatformFunction
{
    /// <summary>The preference that a developer command sets to refuse notifications.</summary>
    public const string NotificationsOffKey = "Platform.NotificationsOff";

    /// <summary>A crash leaves this file for the next start, since the preferences cannot be saved safely at that moment.</summary>
    readonly string crashMarker = Path.Combine(Engine.Folders.Data, "crashed");

    public DesktopPlatformFunction() => AppDomain.CurrentDomain.UnhandledException += OnCrash;

    public int GetSystemVersion() => Environment.OSVersion.Version.Major;

    public void MoveTaskToBack() => Engine.Device.MinimizeWindow();

    public bool CheckNotificationPermission() => Engine.Preferences.GetInt(NotificationsOffKey) == 0;

    /// <summary>There is no page of the system to open, so the player's wish to go there grants the permission.</summary>
    public void OpenNotificationSettings() => Engine.Preferences.Delete(NotificationsOffKey);

    public void OpenAppDetailSettings() => Engine.Device.OpenFilePermissions();

    public int GetApplicationExitReason()
    {
        if (!File.Exists(crashMarker))
            return -1;
        File.Delete(crashMarker);
        return ApplicationExitReasonTAEvent.REASON_CRASH;
    }

    void OnCrash(object sender, UnhandledExceptionEventArgs e) => Guard.Run("Noting the crash", () => File.WriteAllText(crashMarker, ""));

    public void Dispose() => AppDomain.CurrentDomain.UnhandledException -= OnCrash;
}
